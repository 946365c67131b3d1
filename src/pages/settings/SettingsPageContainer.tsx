import React from 'react';
import {SettingsPage} from './SettingsPage';
import {signOutAndLeave} from './useLogoutTip';
import {useSettings} from './useSettings';

export const SettingsPageContainer = ({onLogoClicked}: {onLogoClicked: () => void}) => (
  <SettingsPage {...useSettings(signOutAndLeave)} onLogoClicked={onLogoClicked} />
);
