// Empty until its content stands.
export {EmptyPage as KidsView} from '#/Navigator/EmptyPage';
