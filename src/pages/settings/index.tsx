// Empty until its content stands.
export {EmptyPage as Settings} from '#/Navigator/EmptyPage';
