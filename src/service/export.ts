export {AnalyticsModule} from './AnalyticsModule';
export {DataDB} from './DataDB';
export {FunService} from './FunService';
export {ZorNativeModule} from './ZorNativeModule';
export * as HttpService from './HttpService';
export * as index from './index';
