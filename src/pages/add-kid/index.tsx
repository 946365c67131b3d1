// Empty until its content stands.
export {EmptyPage as AddKid} from '#/Navigator/EmptyPage';
