// Loads every manager that signs up with the lifecycle bus, before the first phase is sent. Handlers of one phase and
// priority start in this order.
import './TaskManager';
import './env/EnvManager';
import './ResManager';
import './KnowledgeManager';
import './ActionLogManager';
import './PackageManager';
import './BannerManager';
import './FunClassManager';
import './UserExpGroupManager';
import './AppStateManager';
import './NotificationManager';
import './MiniCourseManager';
import './AppSwitchManager';
import './OverlayManager';
import './GraphqlAppResourceManager';
import './ResourceManager';
import './DnsManager';
import './GreetPopupListManager';
import './EncourageManager';
import './ResourceInfoListManager';
import './RewardSystemManager';
import './RootPopUpManager';
import './SignViewManager';
import './SplashManager';
import './appAlert';
import './BeginnerQuestionsManager';
