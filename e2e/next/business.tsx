// A later version of the business package, for the backend to publish.
import '../../src/index';
import {loadedBusiness, registerBusiness} from '../../common/packages';
import {withRibbon} from './withRibbon';

const business = loadedBusiness();
registerBusiness({...business, App: withRibbon(business.App, 'right', '新版本 New version')});
