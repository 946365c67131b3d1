// The designs of the rabbit's outfits. Each returns one layer for each picture of its part.
export * from './outfits/clothes';
export * from './outfits/extras';
export * from './outfits/hats';
export type {Layers} from './outfits/slots';
