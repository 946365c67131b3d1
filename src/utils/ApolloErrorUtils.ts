import {CombinedGraphQLErrors, LinkError} from '@apollo/client/errors';
import {ErrorCodes} from '#/common/ErrorCodes';
import {Strings} from '#/resource/Strings';

/** The server's code for a name that it refuses. */
const BAD_NAME = 1111;

/** Message and code of a failed server request, for any thrown value. */
export class ApolloErrorUtils {
  /** The text to show to the user. */
  static getErrorMessage(failure: unknown) {
    if (CombinedGraphQLErrors.is(failure)) {
      return ErrorCodes[ApolloErrorUtils.getErrorCode(failure)] ?? failure.errors[0]?.message ?? failure.message;
    }
    if (LinkError.is(failure)) return Strings.network_unavailable;
    return failure instanceof Error ? failure.message : 'Unknown error';
  }

  static isBadName = (failure: unknown) => ApolloErrorUtils.getErrorCode(failure) === BAD_NAME;

  /** The server's code; 0 when there is none. */
  static getErrorCode(failure: unknown) {
    const first = CombinedGraphQLErrors.is(failure) ? failure.errors[0] : undefined;
    return Number(first?.extensions?.code) || 0;
  }
}
