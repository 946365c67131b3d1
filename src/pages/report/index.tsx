// Empty until its content stands.
export {EmptyPage as Report} from '#/Navigator/EmptyPage';
