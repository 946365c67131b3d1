/*
 * Makes the table of named links for one build of the app. Targets with flat parameters become a
 * host and a query through hostLink; steps with nested data, conditions or several pages travel as
 * JSON through stack. Small builders supply the steps that several links share, and say picks
 * texts in the build's language. The panel's link field lists the names and finds a link by its
 * name, so the names matter as much as the links.
 */
import {settings} from '../../common/settings';
import {readyOffers} from '../../content/data/offers';
import {APP_SCHEME} from '../../src/common/Constants';
import {Host_Type, ProblemSetEntry} from '../../src/data/DataType';
import type {LinkStep} from '../../src/data/types/navigation';
import {landingPage} from '../../src/data/webPages';

/** A link is decoded once before it is read, so only "%" needs an escape. A "#" would end it: JSON can escape that. */
const stack = (steps: LinkStep | LinkStep[]) =>
  `${APP_SCHEME}://stack?para=${JSON.stringify(steps).replaceAll('%', '%25').replaceAll('#', '\\u0023')}`;

/**
 * Without data the property is undefined, and JSON.stringify leaves it out of the link.
 */
const dialog = (type: string, data?: object): LinkStep => ({host: Host_Type.APP_PAGE, page: 'dialog', type, data});
/**
 * Meant to be spread into a step beside its host and page, as the documents and the survey do.
 */
const webPage = (source: string, title: string) => ({source, title, docFlow: true});

/** The links that the panel offers, by name. Together they try every target and every provider. */
export function readyLinks(build: 'zh' | 'en'): Record<string, string> {
  const say = (zh: string, en: string) => (build === 'zh' ? zh : en);
  // For flat parameters; a step that holds an object or a list goes through stack.
  const hostLink = (host: Host_Type, query: string) => `${APP_SCHEME}://${host}?${query}`;
  // The underscores in the numbers below are only for reading: 21_010_101 arrives as
  // node_id=21010101.
  const exercise = (entry: ProblemSetEntry, nodeId: number) =>
    hostLink(Host_Type.EXERCISE, `entry=${entry}&node_id=${nodeId}`);
  // The file names say "cn" where the build is called "zh": the terms are terms_cn.html for the
  // Chinese build and terms_en.html for the English one.
  const documentPage = (name: string, title: string): LinkStep => ({
    host: Host_Type.APP_PAGE,
    page: 'CommonWeb',
    ...webPage(`${settings.cdn.default}static/docs/${name}_${say('cn', 'en')}.html`, title),
  });
  // Used in three links: first in "List of three", as the page carried by "WeChat, else a page",
  // and as the base of "For another account". A change here reaches all of them.
  const terms = documentPage('terms', say('用户协议', 'Terms of use'));
  const privacy = documentPage('privacy', say('隐私政策', 'Privacy policy'));
  // Serves alone as the link "QRCode" and as the last step of "List of three".
  const qrCode = dialog('QRCode', {
    text: say('扫码加入家长群', 'Scan to join the parents’ group'),
    qrCode: settings.share,
  });
  // Spread after the host in its link, so a host added here would replace the real one.
  const miniProgram = {userName: settings.weChat.parentMiniProgram, miniProgramType: 0, path: 'pages/report/index'};
  const survey = webPage(`https://${settings.surveyHost}/survey?lang=${build}`, say('家长问卷', 'Parent survey'));
  // Both tournament links differ only in their page and name the same challenge.
  const runningTournament = (page: string) =>
    stack({host: Host_Type.APP_PAGE, page, func_new_first_challenge_id: 'sum_race'});
  // From the first unit of L1 to the second.
  const parentSkip = {from_course_node_id: 2101, to_course_node_id: 2102, to_unit_test_lesson_id: 1085};
  // The first popup of the ready offers. A missing offer, a missing list and an empty list all end
  // in the fixed popup, so the link carries data in each case.
  const popup = readyOffers(build).usual?.popups?.[0] ?? {id: 1, popup_type: 'DemoCourse'};

  // Both builds must give the same names, because the link field lists them once, for the build at
  // that moment, and later looks them up in the table of the current build. "QRCode" is the name
  // chosen at the start. "Typed" must stay unused here: the field relies on finding no ready link
  // under it and then takes the tester's own text. The result is memoized per build, so it should
  // not depend on anything that changes while the page is open.
  return {
    QRCode: stack(qrCode),
    LoginWall: hostLink(Host_Type.APP_PAGE, 'page=dialog&type=LoginWall'),
    ConfirmParentSkip: stack(dialog('ConfirmParentSkip', parentSkip)),
    DiskSpaceWarn: hostLink(Host_Type.APP_PAGE, 'page=dialog&type=DiskSpaceWarn'),
    OfficialAccount: hostLink(Host_Type.APP_PAGE, 'page=dialog&type=OfficialAccount'),
    RecentStudyRule: hostLink(Host_Type.APP_PAGE, 'page=dialog&type=RecentStudyRule'),
    CourseTrialReportEntry: stack(dialog('CourseTrialReportEntry', {freeTrialLessonIds: [10021, 10022]})),
    'Survey behind its gate': stack({host: Host_Type.APP_PAGE, page: 'CommonWeb', ...survey, showVerify: true}),
    'Settings behind their gate': hostLink(Host_Type.APP_PAGE, 'page=Settings'),
    'Units of the level': hostLink(Host_Type.APP_PAGE, 'page=unit-list'),
    'Course home': hostLink(Host_Type.APP_PAGE, 'page=course-home'),
    'Course mall': hostLink(Host_Type.APP_PAGE, 'page=Course'),
    Wardrobe: hostLink(Host_Type.APP_PAGE, 'page=DressSystem'),
    'Wardrobe, shoes': hostLink(Host_Type.APP_PAGE, 'page=DressSystem&dressPageType=Outfits&productType=5'),
    Badges: hostLink(Host_Type.APP_PAGE, 'page=personal-badge'),
    Game: hostLink(Host_Type.GAME, 'game_key=nim&game_chapter=1'),
    'PK game': hostLink(Host_Type.PKGAME, 'game_key=nim&pkroom_id=1001'),
    'Practice set': exercise(ProblemSetEntry.FunPractice, 21_010_101),
    'Mental sums': exercise(ProblemSetEntry.OralCalculation, 1_000_101),
    'Listening sums': exercise(ProblemSetEntry.Tingsuan, 2_000_101),
    'Exercise that is gone': exercise(ProblemSetEntry.FunPractice, 1),
    'Study reports': hostLink(Host_Type.APP_PAGE, 'page=Report'),
    'Practice catalogue': hostLink(Host_Type.APP_PAGE, 'page=Catalog'),
    Explore: hostLink(Host_Type.APP_PAGE, 'page=Explore'),
    'Skill drills': hostLink(Host_Type.APP_PAGE, 'page=SpecializedPractice'),
    'Mini program': stack({host: Host_Type.MiniProgram, ...miniProgram, func_new_to_check_wx: true}),
    Popup: stack({host: Host_Type.Popup, data: popup}),
    'List of three': stack([terms, privacy, qrCode]),
    'Own page with the token': hostLink(Host_Type.WEBVIEW, `url=${landingPage('bridge-test')}&title=Bridge test`),
    'Customer contact': hostLink(Host_Type.Linking, `url=${settings.customerContact}`),
    'WeChat, else a page': stack({
      host: Host_Type.Linking,
      url: 'weixin://',
      func_new_to_check_wx_before_linking: terms,
    }),
    'For another account': stack({...terms, func_new_to_check_user_login: 'userCode_0000000000000000'}),
    'Fun-class videos': hostLink(Host_Type.APP_PAGE, 'page=FunClassList'),
    Tournament: runningTournament('ChallengeDetail'),
    'Tournament, the ranking alone': runningTournament('challenge-rank'),
    'Gift shop': hostLink(Host_Type.APP_PAGE, 'page=gift-redeem'),
    Messages: hostLink(Host_Type.APP_PAGE, 'page=MyMessage'),
    'Service account': hostLink(Host_Type.APP_PAGE, 'page=TxServiceAttention'),
    'Check-in calendar': hostLink(Host_Type.APP_PAGE, 'page=dailies'),
    Login: hostLink(Host_Type.APP_PAGE, 'page=login'),
    'Login by phone and code': hostLink(Host_Type.APP_PAGE, 'page=ManualLogin&loginType=phone'),
    'Login by e-mail and code': hostLink(Host_Type.APP_PAGE, 'page=ManualLogin&loginType=email'),
    'Login in place of the first': hostLink(
      Host_Type.APP_PAGE,
      'page=ManualLogin&loginType=phone&loginPage=LoginLaunch',
    ),
    Explanations: hostLink(Host_Type.APP_PAGE, 'page=intelligent-explanation'),
    'Search for explanations': hostLink(Host_Type.APP_PAGE, 'page=custom-intelligent-explanation'),
    'Age question': hostLink(Host_Type.APP_PAGE, 'page=what-is-your-age'),
  };
}
