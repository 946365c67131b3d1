// Empty until its content stands.
export {EmptyPage as PersonalInfoPageContainer} from '#/Navigator/EmptyPage';
