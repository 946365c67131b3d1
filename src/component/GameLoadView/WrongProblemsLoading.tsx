import type {CocosLoadingStyle} from '#/data/DataType';

interface Props {
  loadingType: CocosLoadingStyle;
  isLandscape: boolean;
}

export function WrongProblemsLoading(_props: Props) {
  return null;
}
