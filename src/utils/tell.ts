import {Log} from './LogUtils';

/** For lists of callers: one whose callback throws must not keep the news from the others. */
export function tell<News extends unknown[]>(callback: ((...news: News) => void) | undefined, ...news: News) {
  try {
    callback?.(...news);
  } catch (error) {
    Log.e('A callback failed : ', error);
  }
}
