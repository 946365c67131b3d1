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

/** An outfit in the resource list. */
export interface DressResource {
  dress_id: number;
  type: DressPart;
  /** Can be absent in the server's records, as can each of its lists. */
  img: {
    /** One per layer of the animation, in layer order. */
    dress: ResourceImageRef[];
    avatar: ResourceImageRef[];
    exchange: ResourceImageRef[];
    preview: ResourceImageRef[];
  };
}

/** A piece of furniture in the resource list. */
export interface FurnitureResource {
  furniture_id: number;
  type: FurnitureType;
  cost: number;
  /** For sale. Otherwise only kids who own it see it. */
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
