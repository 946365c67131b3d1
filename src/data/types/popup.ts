import type {ImageSourcePropType, ImageStyle, ViewStyle} from 'react-native';
import type {
  BannerPosition,
  CommonPopUpSubType,
  CommonPopUpType,
  CommonRewardBtnType,
  MessageButtonType,
  PushMessageType,
} from '../DataType';
import type {ById} from './ById';
import type {RewardPopData} from './challenges';

/** Look of a view as the server describes it: numbers are design lengths. */
export type StyleMap = Record<string, unknown>;

export interface PopupButton {
  button_type: MessageButtonType;
  button_text?: string;
  color?: string;
  text_color?: string;
  url_scheme?: string;
  style?: StyleMap;
}

export interface PopupNode {
  /** "IMAGE", "TEXT…", "TEXT-COUNTDOWN-" and milliseconds; in update notices "CONTAINER" and "SCROLLVIEW". */
  type: string;
  style?: StyleMap;
  text?: string;
  url?: string;
  source?: {uri: string};
  textStyle?: StyleMap;
  children?: {style?: StyleMap; text: string}[];
}

export interface PopupExtra {
  /** "pages-" and a JSON list of routes holds the popup back until one of them shows. */
  popup_subtype?: string;
  custom_config?: {default?: {scale_config?: number}; hd?: {scale_config?: number}};
  rootContainerStyle?: StyleMap;
  containerStyle?: StyleMap;
  image?: {style?: StyleMap};
  nodes?: PopupNode[];
  /** Click area: "left,bottom,width,height". */
  rect?: string;
  button_list?: PopupButton[];
  title?: string;
  content?: string;
}

/** A popup of the server. */
export interface PopupRecord {
  id: number | string;
  image: string;
  popup_type: CommonPopUpType;
  popup_priority: number;
  extra?: PopupExtra;
  /** Added by the queue. */
  imageSource?: string;
}

/** A newer version of the app, from the server's popups or from the settings page. */
export type UpdateNotice = Pick<PopupRecord, 'image' | 'popup_type' | 'extra' | 'imageSource'> & {
  id?: PopupRecord['id'];
};

interface LessonIds {
  course_id: number;
  lesson_id: number;
}

interface CommonPopButton {
  name: string;
  action?: () => void;
  style?: ViewStyle;
}

/** The `data` of each kind of popup. Kinds that aren't listed need none. */
export interface PopupData extends Record<CommonPopUpType, object> {
  NetworkError: {retry?: () => void; goBack?: () => void};
  CommonPop: {title?: string; content?: string; buttons: (CommonPopButton | null)[]};
  /** The first two buttons count. */
  RestorePop: {content?: string; buttons: (Pick<CommonPopButton, 'action'> | null)[]};
  /** `isRegister` false: the guest has just registered. */
  VideoRegister: {isLandscape: boolean; isRegister: boolean};
  Questionnaire: LessonIds;
  ParticipateQsnnaire: LessonIds;
  ChapterTest: {callback?: () => void};
  ChooseChapter: {chapters: {title: string; node_id: number}[]; activeIdx: number; callback: (index: number) => void};
  ContentIsMaking: {gradeIndex?: number};
  force_update: UpdateNotice;
  not_force_update: UpdateNotice;
  UpdateProgress: {apkUrl: string; isForceUpdate: boolean};
  UnlockGameNewMode: {gameId: string; modeName: string; callback?: () => void};
  SignRewardAnim: {isChristmasGift: boolean; rewardCoins: number; rewardDay: number};
  CommonRewardAnim: {
    title: string;
    subtitle: string;
    /** A text is the picture's address. */
    img: string | ImageSourcePropType;
    imgStyle?: ImageStyle;
    btnText: string;
    btnType: CommonRewardBtnType;
    cb?: () => void;
  };
  /** `dressId` "" stands for a reward of coins. */
  DressRewardAnim: {dressId: string; coins: number; callback?: () => void};
  ChallengeRewardPop: RewardPopData;
  OpenFreeTrialReport: {lessonIds: number[]};
  Activity: PopupRecord;
  SummerArenaTeammateNotification: Partial<TeammateNotice> & {onShow?: () => void};
}

export interface PopupQueueItem<Type extends CommonPopUpType = CommonPopUpType> {
  popup_id: string;
  priority: number;
  type: Type;
  subtype?: CommonPopUpSubType | string;
  data: PopupData[Type];
  /** The screen that it waits for; "" before the first one has opened. */
  screen?: string;
  /** The popup is dropped when the route with this key closes, even while waiting. By default, the route below it. */
  owner?: string;
}

/** What every popup view gets. */
export interface PopupViewProps<Type extends CommonPopUpType> {
  /** Closes this popup; the next one may follow. */
  hide: () => void;
  /** Closes the whole layer. Waiting popups stay in the queue. */
  hideRootPop: () => void;
  /** Closes the layer and opens the login flow. */
  jump2Login: () => void;
  data: PopupData[Type];
}

export interface Banner {
  id: number;
  image: string;
  banner_type?: string;
  url: string;
  position: BannerPosition;
}

export interface BottomBanner {
  id: number;
  image: string;
  url: string;
}

interface MarketingLook {
  url: string;
  containerStyle: StyleMap;
  style: StyleMap;
  content: {type: 'LOTTIE' | 'IMAGE'; source?: {uri: string}};
}

/** A picture or animation that floats over the home. */
export interface MarketingEntry extends MarketingLook {
  id: number | string;
  /** What differs by layout. */
  custom_config?: {hd?: Partial<MarketingLook>; default?: Partial<MarketingLook>};
}

export interface PushMessage {
  message_type: PushMessageType;
  push_time: number | string;
  pic_path?: string;
  title?: string;
  content?: string;
  jump_url_scheme?: string;
  jump_text?: string;
  jump_color?: string;
  /** Only on messages about an activity: whether it still runs. */
  is_activity?: boolean;
}

/** Flags behind red dots and guides. */
export interface AppAlert {
  is_signup: boolean;
  is_show_extend_course_guide: boolean;
  /** The Discover tab has something new. */
  is_discover: boolean;
}

/** The English build's invitation to user research. */
export interface ResearchInfo {
  is_researched: boolean;
  is_rewarded: boolean;
  popup_id: number;
  popup_image: string;
  banner_id: number;
  banner_image: string;
}

export interface Greeting {
  id: number;
  choice_index?: number;
}

interface GreetingMotion {
  name: string;
  /** "folder/file.mp3" in the pack. */
  audio?: string;
}

export interface GreetingAction extends GreetingMotion {
  description: string;
  /** Button while pressed, and at rest. */
  image: string;
  image1: string;
}

export interface GreetingAnimation {
  name: string;
  /** Key of the character. */
  model: string;
  actions: GreetingAction[];
  /** One or two: the last one loops. */
  intro: GreetingMotion[];
}

export interface GreetingAnimations {
  animations: ById<GreetingAnimation>;
}

export interface TeammateNotice {
  srcUid: number;
  srcSubid: number;
  srcNickname: string;
  srcHeadimgurl: string;
  messageType: number;
  messageText?: string;
  iconUrl?: string;
  pageUrl?: string;
}
