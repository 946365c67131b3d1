import React, {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {platform} from '../../../common/platform';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {STORE_JPUSH_REGISTRATION_ID} from '#/common/StorageKeys';
import {colors} from '#/common/theme';
import {H13, H16} from '#/component';
import {NavHeader} from '#/component/NavHeader';
import {PageContent} from '#/component/PageContent';
import {TouchableScale} from '#/component/TouchableScale';
import {Env} from '#/data/Enumerations';
import {testRoutes, type RouteName} from '#/data/routes';
import {AppPerformanceManager} from '#/managers/AppPerformanceManager';
import {EnvManager} from '#/managers/env/EnvManager';
import {wipeAndExit} from '#/managers/env/wipeAndExit';
import {openPracticeGame} from '#/managers/PackageManager/practiceGame';
import {PageRoot} from '#/pages/PageRoot';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {ZorNativeModule} from '#/service/ZorNativeModule';
import {byLang} from '#/utils';
import {ArchiveModule} from '#/utils/ArchiveModule';
import {logFailure} from '#/utils/logFailure';
import {readyNavigator} from '#/utils/NavigationUtils';
import './DebugPolyfill';

const unknown = {
  registrationId: '',
  isReleaseEnv: true,
  distinctId: '',
  anonymousId: '',
  webDavUrl: '',
  appIdentifier: '',
};

/** Loads the ids of the device in push and analytics, and the server environment. */
function useFacts() {
  const [facts, setFacts] = useState(unknown);
  useEffect(() => {
    const read = async () => {
      const registrationId = ZorNativeModule.getItem(STORE_JPUSH_REGISTRATION_ID);
      const isReleaseEnv = EnvManager.getInstance().getEnvType() === Env.release;
      const distinctId = (await AnalyticsModule.getDistinctId()) ?? '';
      const anonymousId = (await AnalyticsModule.getAnonymousId()) ?? '';
      setFacts(known => ({...known, registrationId, isReleaseEnv, distinctId, anonymousId}));
      if (platform.name !== 'harmony') return;
      const appIdentifier = (await ArchiveModule.getAppIdentifier?.()) ?? '';
      setFacts(known => ({...known, appIdentifier}));
    };
    const timer = setTimeout(() => void logFailure('Reading the identifiers', read));
    return () => clearTimeout(timer);
  }, []);
  return facts;
}

const testPages = testRoutes.filter(name => name !== 'debug');
const open = (name: RouteName) => readyNavigator()?.dispatch({type: 'NAVIGATE', payload: {name}});

const entries = (): [label: string, press: () => void][] => [
  [byLang('清理数据并重启', 'Clear data and restart'), () => wipeAndExit('reboot')],
  [byLang('画板测试', 'Drawing test'), () => openPracticeGame({showTestDrawView: []})],
  [
    byLang('课节 1 的视频奖励 (finish-video)', 'Reward for the video of lesson 1 (finish-video)'),
    () => readyNavigator()?.navigate('finish-video', {lessonId: 1, sectionId: 0, star: 3}),
  ],
  [byLang('内存采样', 'Sample memory'), () => void AppPerformanceManager.getInstance().getMemoryUsage()],
  ...testPages.map((name): [string, () => void] => [name, () => open(name)]),
];

/** For testers: the ids of the device, and links to all test pages. */
export function DebugPage() {
  const facts = useFacts();
  const styles = useStyleSheet(makeStyles);
  return (
    <PageRoot
      titleBar={<NavHeader docFlow tintColor="black" title={byLang('开发者', 'Developer')} />}
      style={styles.page}
    >
      <PageContent contentContainerStyle={styles.column}>
        <View>
          {Object.entries(facts).map(([name, value]) => (
            <H13 key={name} selectable>{`${name}: ${value}`}</H13>
          ))}
        </View>
        {entries().map(([label, press]) => (
          <TouchableScale key={label} style={styles.entry} onPress={press}>
            <H16>{label}</H16>
          </TouchableScale>
        ))}
      </PageContent>
    </PageRoot>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {backgroundColor: colors.cloud},
    column: {gap: scaleSize(8), padding: scaleSize(16)},
    entry: {padding: scaleSize(12), borderRadius: scaleSize(8), backgroundColor: colors.white},
  });
