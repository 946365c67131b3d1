// Empty until its content stands.
export {EmptyPage as AccountCancellation} from '#/Navigator/EmptyPage';
