// These register with the lifecycle bus when they load. Bare imports, so that this happens at once.
import './PermissionService';
import './SoundService';
import './LogService';
import './ScreenShotService';
import './OneLoginService';
import '#/flows/networkState';
import './UrlNavigationService';
import './WeChatService';
import './AnalyticsModule/firstReports';
// Registers its sender with `AnalyticsModule`.
import './FunService';

export * from './HttpService';
