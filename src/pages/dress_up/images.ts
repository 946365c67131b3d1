import {pictures} from '#/resource/generated';

/** The wardrobe's own pictures, with their sizes in design units. */
export const images = {
  BG_STAR: pictures.dress_sky,
  BOTTOM_DODUVA: pictures.dress_hills,
  NET_BASE: pictures.dress_glow,
  CANCEL1: pictures.dress_cancel1,
  CONFIRM1: pictures.dress_confirm1,
  CANCEL2: pictures.dress_cancel2,
  CONFIRM2: pictures.dress_confirm2,
  TIPS_BG: pictures.dress_tips,
  PAGES: {Furniture: pictures.dress_page_room, Outfits: pictures.dress_page_outfits},
  /** By the tab's key. */
  TABS: {
    11000: pictures.furniture_tab_wall,
    12000: pictures.furniture_tab_floor,
    13000: pictures.furniture_tab_window,
    14000: pictures.furniture_tab_picture,
    15000: pictures.furniture_tab_carpet,
    16000: pictures.furniture_tab_cupboard,
    17000: pictures.furniture_tab_sofa,
    18000: pictures.furniture_tab_lamp,
    19000: pictures.furniture_tab_toy,
    1000: pictures.outfit_tab_cloth,
    2000: pictures.outfit_tab_cap,
    3000: pictures.outfit_tab_earphone,
    4000: pictures.outfit_tab_glass,
    5000: pictures.outfit_tab_shoe,
    6000: pictures.outfit_tab_handpiece,
    7000: pictures.outfit_tab_shoulder_bag,
  } as Record<string, (typeof pictures)[keyof typeof pictures] | undefined>,
};
