// Empty until its content stands.
export {EmptyPage as ContactUsWebPage} from '#/Navigator/EmptyPage';
