export {LandscapeSlideFadeImage as default} from './SlideFadeImage';
