// Empty until its content stands.
export {EmptyPage as LogoutPage} from '#/Navigator/EmptyPage';
