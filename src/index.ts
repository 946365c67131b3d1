// Entry of the business package.
import '#/managers';
import '#/service';
import {registerBusiness} from '../common/packages';
import {App} from '#/App';
import {calcAppSize} from '#/common/ScreenUtils';
import {DataDB} from '#/service/DataDB';

const {checkHdMode, setHdMode} = DataDB;
registerBusiness({App, checkHdMode, setHdMode, calcAppSize});
