import type {OralCalcPosterData, PosterProps} from '#/data/types/sharing';

export function OralCalcPoster(_props: PosterProps<OralCalcPosterData>) {
  return null;
}
