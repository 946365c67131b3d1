export {TourOverlay as Modal} from './TourOverlay';
