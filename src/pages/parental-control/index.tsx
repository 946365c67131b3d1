// Empty until its content stands.
export {EmptyPage as ParentalControl} from '#/Navigator/EmptyPage';
