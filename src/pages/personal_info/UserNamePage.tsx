// Empty until its content stands.
export {EmptyPage as UserNamePageContainer} from '#/Navigator/EmptyPage';
