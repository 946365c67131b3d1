// Empty until its content stands.
export {EmptyPage as PrivacySettingWebPage} from '#/Navigator/EmptyPage';
