import type {ErrorLike} from '@apollo/client';
import {StoreManager} from '#/managers/StoreManager';
import {OneLoginService} from '#/service/OneLoginService';
import {PermissionService} from '#/service/PermissionService';
import {UserData} from '#/service/UserData';
import {leaveToLoginStart, readyNavigator} from '#/utils/NavigationUtils';
import {errorCode, graphqlErrors} from './diagnostics';

/** Unknown token, expired token. */
const CODES = [1201, 1202];
const MESSAGES = ['invalid token', 'expired token'];

export function isTokenRefusal(error: ErrorLike) {
  const [first] = graphqlErrors(error);
  return first !== undefined && (CODES.includes(Number(errorCode(first))) || MESSAGES.includes(first.message));
}

/** Logs the user out after the server has refused their token. */
export async function handleInvalidToken() {
  if (!readyNavigator()) return;
  const isSignedOut = await UserData.logout();
  if (!StoreManager.getInstance().getUserToken()) void PermissionService.getInstance().registerAsGuest();
  if (!isSignedOut) return;
  OneLoginService.renewPreGetToken();
  leaveToLoginStart();
}
