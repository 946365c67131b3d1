import {CocosLoadingStyle} from '#/data/DataType';
import {ApolloManager} from '#/managers/ApolloManager';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';

/** All modules that the server recommends, by name. The name is also the loading style of their game. */
export const modules = {
  [CocosLoadingStyle.AIOral]: {
    picture: pictures.ai_oral,
    title: () => byLang('口算加练', 'Quick sums'),
    text: () => byLang('每天几题，越算越快', 'A few a day make you fast'),
  },
  [CocosLoadingStyle.AIStrengthen]: {
    picture: pictures.ai_strengthen,
    title: () => byLang('强化薄弱项', 'Getting stronger'),
    text: () => byLang('再练一练最近出错的题', 'Another go at what was tricky'),
  },
  [CocosLoadingStyle.AIReview]: {
    picture: pictures.ai_review,
    title: () => byLang('复习巩固', 'Remember this?'),
    text: () => byLang('看看学过的还记得吗', 'A look back at what you know'),
  },
};

/** Resolves to undefined if the server recommends none, or an unknown one. Rejects without an answer. */
export async function fetchModule() {
  const data = await ApolloManager.getInstance().recommendModule();
  if (!data) throw new Error('The reply has no data');
  const module = data.recommendModule;
  return module && Object.hasOwn(modules, module.module_name) ? module : undefined;
}
