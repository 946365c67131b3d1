// Loads every manager that signs up with the lifecycle bus, before the first phase is sent. Handlers of one phase and
// priority start in this order.
import './TaskManager';
import './env/EnvManager';
import './ResManager';
import './KnowledgeManager';
import './ActionLogManager';
import './PackageManager';
import './BannerManager';
import './UserExpGroupManager';
import './OverlayManager';
import './SignViewManager';
import './BeginnerQuestionsManager';
import './AppStateManager';
import './MiniCourseManager';
import './AppSwitchManager';
import './GraphqlAppResourceManager';
import './ResourceManager';
import './ResourceInfoListManager';
import './DnsManager';
import './RewardSystemManager';
import './GreetPopupListManager';
import './RootPopUpManager';
import './EncourageManager';
import './NotificationManager';
import './appAlert';
import './SplashManager';
