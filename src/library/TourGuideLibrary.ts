// Guided tours: zones mark views as steps, a controller starts their tour, and the provider around both shows it.
export {Tooltip, type TooltipProps} from './Tooltip';
export {TourGuideContext, type ITourGuideContext} from './TourGuideContext';
export {TourGuideProvider, type TourGuideProviderProps} from './TourGuideProvider';
export {TourGuideZone, type TourGuideZoneProps} from './TourGuideZone';
export {TourGuideZoneByPosition, type TourGuideZoneByPositionProps} from './TourGuideZoneByPosition';
export {useTourGuideController} from './useTourGuideController';
