import type {RouteParams} from '#/data/routes';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {readyNavigator} from '#/utils/NavigationUtils';

/**
 * What came of a request for an explanation. `late`: somebody else has logged in meanwhile. `unanswered`: the request
 * has got no reply from the server.
 */
export type ExplainResult = 'opened' | 'unsupported' | 'unanswered' | 'rejected' | 'late';

/** Asks the server for the page that explains the formula, and opens it. What else the user sees is up to the caller. */
export async function openFormulaExplain(
  text: string,
  open = (params: RouteParams['KeyboardWeb']) => readyNavigator()?.navigate('KeyboardWeb', params),
): Promise<ExplainResult> {
  const isSameUser = DataDB.userStamp();
  try {
    const {data} = await FunService.getInstance().getFormulaExplain(text);
    if (!isSameUser()) return 'late';
    if (!data) return 'unanswered';
    if (!data.h5Url) return 'unsupported';
    open({source: data.h5Url, hideNavHeader: true});
    return 'opened';
  } catch (error) {
    console.warn(`获取讲解失败：${(error as Error).message}`);
    return 'rejected';
  }
}
