import React, {useState} from 'react';
import {Image, ScrollView, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {useObserved} from '#/common/observable';
import {scaleSize_portrait as s, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {useBanners} from '#/component/Banners';
import {BottomSafeSub} from '#/component/BottomSafeSub';
import {BottomTabBarSub} from '#/component/BottomTabBarSub';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {NavHeader} from '#/component/NavHeader';
import {isGuideShown} from '#/component/ParentClassGuide';
import {BannerPosition} from '#/data/DataType';
import {useIsTab} from '#/hooks/useIsTab';
import {useReadOnFocus} from '#/hooks/useReadOnFocus';
import {PageRoot} from '#/pages/PageRoot';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {goToLinkCustomer, readyNavigator} from '#/utils/NavigationUtils';
import {jump2ReportList, jumpToQuestionnaire, onJump2Settings} from './actions';
import {inviteRow, useGiftRows} from './useRows';
import {ButtonRow, type ButtonRowItem} from './views/ButtonRow';
import {NickName} from './views/NickName';

/** The sky does not scroll with the page; the background below it is plain. */
function Background() {
  const {width, height} = useDimensions();
  const size = {width, height: (width * 2436) / 1125};
  const ground = {top: height / 2, width, height: height / 2};
  return (
    <>
      <Image source={pictures.my_sky.source} style={[styles.sky, size]} />
      <View style={[styles.ground, ground]} />
    </>
  );
}

const knowsSettings = () => LocalStorageHelper.finishedSettingsHint;

function useRows(): ButtonRowItem[][] {
  const hasNewMessages = useAppSelector(({user}) => user.hasNewUnreadPushMsg);
  const questionnaires = useBanners(BannerPosition.Questionnaire);
  const [isQuestionnaireNew, setQuestionnaireNew] = useState(true);
  const isHintSeen = useReadOnFocus(knowsSettings);
  // On a small phone it would lie over the hint.
  const hasGuide = useObserved(isGuideShown);
  const gifts = useGiftRows();
  const questionnaire = {
    imgSrc: pictures.my_questionnaire,
    text: byLang('家长问卷', 'Parent survey'),
    onPress: () => jumpToQuestionnaire(questionnaires, () => setQuestionnaireNew(false)),
  };
  return [
    [
      {imgSrc: pictures.my_report, text: Strings.growing_my_report, onPress: jump2ReportList},
      {
        imgSrc: pictures.my_messages,
        text: Strings.my_message,
        isShowDot: hasNewMessages,
        onPress: () => readyNavigator()?.navigate('MyMessage'),
      },
    ],
    gifts,
    [inviteRow(), ...(questionnaires.length > 0 && isQuestionnaireNew ? [questionnaire] : [])],
    [
      {imgSrc: pictures.my_contact, text: Strings.contact_us, onPress: () => goToLinkCustomer()},
      {
        imgSrc: pictures.my_settings,
        text: Strings.settings,
        noteIcon: isHintSeen || hasGuide ? undefined : byLang(pictures.my_setting_hint_zh, pictures.my_setting_hint_en),
        onPress: onJump2Settings,
      },
    ],
  ];
}

export function MyPageView() {
  const sheet = useStyleSheet(makeStyles);
  const {top} = useSafeAreaInsets();
  const isTab = useIsTab();
  return (
    <PageRoot titleBar={null} background={<Background />} style={styles.page}>
      <FocusAwareStatusBar barStyle="light-content" />
      {!isTab && <NavHeader docFlow tintColor="white" />}
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={{paddingTop: isTab ? top + s(24) : 0}}>
        <NickName />
        <View style={sheet.rows}>
          {useRows().map(group =>
            group.map((row, place) => (
              <ButtonRow key={row.text} {...row} marginBottom={place === group.length - 1 ? 10 : 0} />
            )),
          )}
        </View>
        {isTab ? <BottomTabBarSub /> : <BottomSafeSub />}
      </ScrollView>
    </PageRoot>
  );
}

const styles = StyleSheet.create({
  page: {backgroundColor: '#f8f8f8'},
  sky: {position: 'absolute', top: 0},
  ground: {position: 'absolute', backgroundColor: '#f8f8f8'},
});
const makeStyles = () => StyleSheet.create({rows: {paddingTop: s(18), paddingHorizontal: s(16)}});
