// Empty until its content stands.
export {EmptyPage as Growing} from '#/Navigator/EmptyPage';
