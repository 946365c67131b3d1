import {lecturesOf} from '../../content/data/lectures';
import {canExplain} from '../../src/common/rules/formula';
import type {Handler} from '../Context';
import {cdnBases} from '../files';

const pages = {zh: 'index', en: 'en'};

export const fields: Record<string, Handler> = {
  lecture({grade, category}: {grade: string; category: string}, context) {
    const {favourites = [], viewed = []} = context.session().kid;
    return lecturesOf(context.language, grade, category).map(({topic, texts}) => ({
      topic,
      texts: texts.map(text => ({text, is_view: viewed.includes(text), is_favorite: favourites.includes(text)})),
    }));
  },

  favorite_lecture: (_, context) => ({text_list: context.session().kid.favourites ?? []}),

  toggleFavoriteLecture({text}: {text: string}, context) {
    const {kid} = context.session();
    const others = (kid.favourites ?? []).filter(other => other !== text);
    const isFavorite = others.length === (kid.favourites ?? []).length;
    kid.favourites = isFavorite ? [...others, text] : others;
    return {is_favorite: isFavorite};
  },

  setViewLecture({text}: {text: string}, context) {
    const {kid} = context.session();
    kid.viewed = [...new Set([...(kid.viewed ?? []), text])];
    return {status: true};
  },
};

export const paths: Record<string, Handler> = {
  /** Without an address the app says that the formula is not supported. */
  get_formula_explain({formula}: {formula?: unknown}, {origin, language}) {
    if (typeof formula !== 'string' || !canExplain(formula)) return {};
    // The page's header stores this text as a favourite, so the same formula must always have the same text.
    const text = encodeURIComponent(formula.replace(/\s/g, ''));
    return {h5Url: `${origin}${cdnBases[0]}h5/explain/${pages[language]}.html?text=${text}`};
  },
};
