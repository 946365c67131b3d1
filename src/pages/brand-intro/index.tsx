// Empty until its content stands.
export {EmptyPage as BrandIntro} from '#/Navigator/EmptyPage';
