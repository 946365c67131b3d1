import type {RouteParams} from '#/data/routes';
import {toast} from '#/managers/ToastManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {byLang} from '#/utils';

/**
 * Result of a request for an explanation. `late`: the user has changed since the request. `unanswered`: the server has
 * sent no reply.
 */
type ExplainResult = 'opened' | 'unsupported' | 'unanswered' | 'rejected' | 'late';

/** Shows a toast that there is no explanation. */
export const tellUnsupported = () => toast(byLang('暂不支持该算式', 'This can’t be explained yet'));

/** Asks the server for the page that explains the formula, and hands it to `open`. */
export async function openFormulaExplain(
  text: string,
  open: (params: RouteParams['KeyboardWeb']) => void,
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
