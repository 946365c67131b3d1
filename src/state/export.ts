import * as CocosActions from './actions/CocosActions';
import * as DevicesActions from './actions/DevicesActions';
import * as GameActions from './actions/GameActions';
import * as UserActions from './actions/UserActions';

export {store as DataStore} from './DataStore';
export {RootReducer} from './RootReducer';
export {useDailiesStore} from './useDailiesStore';
export {CocosReducer} from './reducers/CocosReducer';
export {CommonReducer} from './reducers/CommonReducer';
export {DeviceReducer} from './reducers/DeviceReducer';
export {GameReducer} from './reducers/GameReducer';
export {MiniCourseReducer} from './reducers/MiniCourseReducer';
export {UserReducer} from './reducers/UserReducer';
export {CocosActions, DevicesActions, GameActions, UserActions};
