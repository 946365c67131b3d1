import {NetworkStatus} from '@apollo/client';

export const isWaiting = (status: NetworkStatus) =>
  status === NetworkStatus.loading || status === NetworkStatus.refetch;
