import {ApolloManager} from '#/managers/ApolloManager';
import {DataDB} from '#/service/DataDB';
import {onUserLeave} from '#/service/userChange';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {logFailure} from '#/utils/logFailure';

// The server keeps the favourites. All stars on screen follow the copy in the store.

/** Formulas whose toggle waits for its answer. */
const pending: string[] = [];
/** Formulas with two toggles at once, whose answers can arrive in another order than the server processed them. */
const contested = new Set<string>();
/** Number of finished toggles. A list requested before the latest one finished may be outdated. */
let answers = 0;
let running: Promise<string[] | null> | undefined;
onUserLeave(() => {
  running = undefined;
});

async function load() {
  const isSameUser = DataDB.userStamp();
  for (;;) {
    const before = answers;
    const texts = (await ApolloManager.getInstance().getFavoriteLectures())?.favorite_lecture?.text_list;
    if (!isSameUser()) return null;
    if (before === answers) {
      if (texts) store.dispatch(updateUser({favoriteTexts: texts, favoriteTextsLoaded: true}));
      return texts ?? null;
    }
  }
}

/** Replaces the copy with the server's list and returns it. Callers share one request; rejects if that fails. */
export function loadFavorites() {
  if (running) return running;
  const own = load().finally(() => {
    if (running === own) running = undefined;
  });
  running = own;
  return own;
}

function mark(text: string, isFavorite: boolean | null | undefined) {
  const {favoriteTexts} = store.getState().user;
  if (isFavorite) store.dispatch(updateUser({favoriteTexts: [...(favoriteTexts ?? []), text]}));
  else if (isFavorite === false && favoriteTexts)
    store.dispatch(updateUser({favoriteTexts: favoriteTexts.filter(other => other !== text)}));
}

/** Toggles the formula among the server's favourites. Returns the client's result. */
export async function toggleFavorite(text: string) {
  const isSameUser = DataDB.userStamp();
  if (pending.includes(text)) contested.add(text);
  pending.push(text);
  try {
    const answer = await ApolloManager.getInstance().toggleFavoriteLecture(text);
    if (isSameUser()) mark(text, answer.data?.toggleFavoriteLecture?.is_favorite);
    return answer;
  } finally {
    answers++;
    pending.splice(pending.indexOf(text), 1);
    if (!pending.includes(text) && contested.delete(text) && isSameUser()) {
      store.dispatch(updateUser({favoriteTextsLoaded: false}));
      void logFailure('Loading the favourites', loadFavorites);
    }
  }
}
