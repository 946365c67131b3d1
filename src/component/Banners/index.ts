export {Banners} from './Banners';
export {CommonBanner} from './CommonBanner';
export {useBanners} from './useBanners';
