import type {AcquiredMethod, DecorationItemState, DressType, FurnitureType} from '../DataType';
import type {DressPart} from '../Enumerations';
import type {ResourceImageRef} from './resources';

export interface DressItem {
  /** part × 1000 + number */
  id: number;
  cost: number;
  state: DecorationItemState;
  /** 0 for outfits on sale. */
  type: DressType | 0;
  part: DressPart;
  /** The kid has looked at this reward. */
  is_alerted?: boolean;
  available_user?: unknown;
  acquired_method?: AcquiredMethod | string;
  acquired_timestamp?: number;
}

/** What the resource list tells of an outfit. */
export interface DressResource {
  dress_id: number;
  type: DressPart;
  /** The server's records can lack it, or lists of it. */
  img: {
    /** One a layer of the animation, in layer order. */
    dress: ResourceImageRef[];
    avatar: ResourceImageRef[];
    exchange: ResourceImageRef[];
    preview: ResourceImageRef[];
  };
}

/** What the resource list tells of a piece of furniture. */
export interface FurnitureResource {
  furniture_id: number;
  type: FurnitureType;
  cost: number;
  /** For sale, not only for those who own it. */
  is_show: boolean;
  img: {display: ResourceImageRef[]; preview: ResourceImageRef[]};
}

export interface FurniturePurchase {
  state: DecorationItemState;
  is_alerted: boolean;
  acquired_timestamp: number;
  acquired_method: AcquiredMethod | string;
}

export interface FurnitureItem {
  id: number;
  version: number;
  data: FurnitureResource & Partial<FurniturePurchase>;
}
