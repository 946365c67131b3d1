import type {ProblemSetPosterData, PosterProps} from '#/data/types/sharing';

export function ProblemSetPoster(_props: PosterProps<ProblemSetPosterData>) {
  return null;
}
