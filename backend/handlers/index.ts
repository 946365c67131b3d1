import type {Handler} from '../Context';
import * as account from './account';
import * as app from './app';
import * as assessment from './assessment';
import * as badges from './badges';
import * as banners from './banners';
import * as campaign from './campaign';
import * as challenges from './challenges';
import * as checkIns from './checkIns';
import * as coins from './coins';
import * as config from './config';
import * as courseReport from './courseReport';
import * as courses from './courses';
import * as gifts from './gifts';
import * as greetings from './greetings';
import * as items from './items';
import * as family from './family';
import * as encouragement from './encouragement';
import * as lectures from './lectures';
import * as lessonReports from './lessonReports';
import * as messages from './messages';
import * as onboarding from './onboarding';
import * as packs from './packs';
import * as passwordReset from './passwordReset';
import * as phoneLogin from './phoneLogin';
import * as popups from './popups';
import * as practice from './practice';
import * as practiceReports from './practiceReports';
import * as recommendation from './recommendation';
import * as records from './records';
import * as research from './research';
import * as sessions from './sessions';
import * as signIn from './signIn';
import * as splash from './splash';
import * as study from './study';
import * as studyReports from './studyReports';
import * as summerArena from './summerArena';
import * as videoLists from './videoLists';
import * as videos from './videos';
import * as wardrobe from './wardrobe';
import * as wrongProblems from './wrongProblems';

/** Root fields of queries and mutations, with the arguments of the schema. A field without an entry returns null. */
export const fields: Record<string, Handler> = {
  ...account.fields,
  ...assessment.fields,
  ...badges.fields,
  ...banners.fields,
  ...campaign.fields,
  ...checkIns.fields,
  ...coins.fields,
  ...config.fields,
  ...courseReport.fields,
  ...courses.fields,
  ...greetings.fields,
  ...items.fields,
  ...encouragement.fields,
  ...family.fields,
  ...lectures.fields,
  ...lessonReports.fields,
  ...messages.fields,
  ...onboarding.fields,
  ...packs.fields,
  ...passwordReset.fields,
  ...phoneLogin.fields,
  ...popups.fields,
  ...practice.fields,
  ...practiceReports.fields,
  ...recommendation.fields,
  ...records.fields,
  ...sessions.fields,
  ...splash.fields,
  ...study.fields,
  ...studyReports.fields,
  ...summerArena.fields,
  ...wardrobe.fields,
  ...wrongProblems.fields,
};

/** POST paths below an API base; each checks the body that it gets. */
export const paths: Record<string, Handler> = {
  ...account.paths,
  ...app.paths,
  ...campaign.paths,
  ...challenges.paths,
  ...coins.paths,
  ...config.paths,
  ...family.paths,
  ...passwordReset.paths,
  ...lectures.paths,
  ...phoneLogin.paths,
  ...messages.paths,
  ...onboarding.paths,
  ...gifts.paths,
  ...practice.paths,
  ...records.paths,
  ...research.paths,
  ...signIn.paths,
  ...videoLists.paths,
  ...videos.paths,
  ...wardrobe.paths,
};
