import {ResType} from '../../src/data/Enumerations/resources';
import {type AppVersion, appVersions} from '../handlers/app';
import {contentVariants, type ContentVariant, trees} from '../handlers/packs';
import {splashVariants, type SplashVariant} from '../handlers/splash';
import {packages, publish as publishPackage, variants} from '../update';
import {lever} from './lever';

type AppPublication = {thing: (typeof packages)[number]; variant: (typeof variants)[number]};
type ContentPublication = {thing: string; variant: ContentVariant};
type SplashPublication = {thing: 'splash'; variant: SplashVariant};
type VersionPublication = {thing: 'app_version'; variant: AppVersion};
type Publication = AppPublication | ContentPublication | SplashPublication | VersionPublication;
const isOfApp = (sent: Publication): sent is AppPublication => packages.some(name => name === sent.thing);
const isVersion = (sent: Publication): sent is VersionPublication => sent.thing === 'app_version';
const isSplash = (sent: Publication): sent is SplashPublication => sent.thing === 'splash';

const form = {
  type: 'object',
  required: ['thing', 'variant'],
  anyOf: [
    {properties: {thing: {enum: packages}, variant: {enum: variants}}},
    {properties: {thing: {const: 'app_version'}, variant: {enum: appVersions}}},
    {properties: {thing: {const: 'splash'}, variant: {enum: splashVariants}}},
    {properties: {thing: {enum: [...trees, ResType.tab_order]}, variant: {enum: contentVariants}}},
    {properties: {thing: {type: 'string', pattern: '^-?\\d+$'}, variant: {enum: contentVariants}}},
  ],
};

/** Offers another version of a script package, a pack, a data tree or the splash, or names one for the app stores. */
export const publish = lever<Publication>(form, (store, sent) => {
  const {world} = store;
  if (isOfApp(sent)) publishPackage(store, sent.thing, sent.variant);
  else if (isVersion(sent)) world.app_version = sent.variant;
  else if (isSplash(sent)) world.splash = {variant: sent.variant};
  else world.content = {...world.content, [sent.thing]: {variant: sent.variant}};
});
