// Empty until its content stands.
export {EmptyPage as UserResearch} from '#/Navigator/EmptyPage';
