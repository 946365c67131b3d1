// Empty until its content stands.
export {EmptyPage as DeleteKids} from '#/Navigator/EmptyPage';
