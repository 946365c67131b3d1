export {CocosRotate} from '#/common/screenRecords';
export {CocosPage} from './CocosPage';
export {CocosPageLoading, CocosPageLoading as CocosLoadingLayer} from './CocosPageLoading';
export {CocosPageOverlay} from './CocosPageOverlay';
export {TimeLimit} from './TimeLimit';
export {ToastLoadingProgress} from './ToastLoadingProgress';
