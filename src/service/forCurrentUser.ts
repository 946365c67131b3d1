import {DataDB} from '#/service/DataDB';

/**
 * Resolves with undefined if the user has changed, even if the request fails: a sign-out makes the server refuse the
 * token of pending requests.
 */
export async function forCurrentUser<Reply>(request: () => Promise<Reply>) {
  const isSameUser = DataDB.userStamp();
  try {
    const reply = await request();
    return isSameUser() ? reply : undefined;
  } catch (error) {
    if (isSameUser()) throw error;
    return undefined;
  }
}
