import type {Host_Type} from '../DataType';

/** Properties that a page view or a tap adds to its analytics event. */
export type AnalyticsProperties = Record<string, unknown>;

export type Presentation =
  | 'push'
  | 'fullScreenModal'
  | 'containedTransparentModal'
  | 'transparentModal'
  | 'containedModal';

export type Orientation = 'portrait_up' | 'landscape' | 'landscape_left' | 'landscape_right';

/** Set by a page that handles the back key itself. Returns true when it has. */
export interface BackKeyParams {
  onBack?: () => boolean;
}

/** The parameters of the common web page. */
export interface WebPageParams {
  source: string;
  title?: string;
  bgcolor?: string;
  tintColor?: string;
  /** Whether the header has its own room above the page, or covers it. */
  docFlow?: boolean;
  isFullScreen?: boolean;
  presentation?: Presentation;
  orientation?: Orientation;
  isLandscape?: boolean;
  /** Design width of the page in landscape. */
  landscapeWidth?: number;
  /** Fills the landscape window. */
  isDialogHD?: boolean;
  overFullScreen?: boolean;
  gestureEnabled?: boolean;
  /** Number of screens that "back" closes when the page has no history of its own; 1 when absent. */
  popPages?: number;
  sensorsdataparams?: AnalyticsProperties;
}

/** One step of a deep link. Its other fields are the target's parameters; keys "func_new_…" request look-ups. */
export interface LinkStep {
  host: Host_Type;
  page?: string;
  [parameter: string]: unknown;
}
