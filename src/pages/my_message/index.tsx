// Empty until its content stands.
export {EmptyPage as MyMessagePage} from '#/Navigator/EmptyPage';
