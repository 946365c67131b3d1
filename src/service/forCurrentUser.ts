import {DataDB} from '#/service/DataDB';

/** Gives nothing once the user has left: a sign-out makes the server refuse the token of requests under way. */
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
