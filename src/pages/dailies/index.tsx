/*
 * Shows one month of check-ins with its gifts, and lets the user switch months, read the rules and
 * open gifts. The chosen date drives the page: it is the key to the counts and gifts in the store,
 * selects the config and makes useMonth load that month. Loads run one after another, because the
 * order in which they finish matters to other views. A tap on a gift opens either the claim popup
 * or the details.
 */
import React, {useCallback, useEffect, useRef, useState} from 'react';
import {Image, ScrollView, StyleSheet, View, type ImageRequireSource} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {isHdMode, scaleSize, useHdMode, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {ResourceImage} from '#/component/DefaultImage';
import {NavHeader} from '#/component/NavHeader';
import {HBase} from '#/component/StyledText/HBase';
import type {GiftEntry, MonthConfig} from '#/data/types/dailies';
import {useToday} from '#/hooks/useToday';
import {useMonthConfig} from '#/managers/DailiesManager';
import {PageRoot} from '#/pages/PageRoot';
import {pictures} from '#/resource/generated';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {useDailiesStore} from '#/state/useDailiesStore';
import {byLang} from '#/utils';
import {Calendar} from './Calendar';
import {GiftDetailPopup} from './GiftDetailPopup';
import {GiftPopup} from './GiftPopup';
import {GiftTower, hintOf} from './GiftTower';
import {appDate, firstOf, isSameMonth, keyOf, monthName} from './month';
import {MonthList} from './MonthList';
import {RulesModal} from './RulesModal';

/**
 * One shared array, so a month without gifts passes the same reference at every render.
 */
const noGifts: GiftEntry[] = [];

/** Loads the month. Other views use the month loaded last, so leaving the page reloads the current one. */
function useMonth(date: Date) {
  // Tail of a queue: each load starts when the one before it is done. If March and then May are
  // chosen quickly, May is still loaded last.
  const loading = useRef(Promise.resolve());
  // The cleanup at unmount is created only once and would otherwise still see the first date.
  const displayed = useRef(date);
  useEffect(() => {
    // The list of months also shows last December, which is loaded separately because it belongs to another year.
    const now = appDate();
    // This effect has to stay above the next one. React runs effects in the order of their
    // declaration, so in January last December enters the queue first and the displayed month is
    // loaded after it.
    if (!now.getMonth()) loading.current = useDailiesStore.refresh(now.getFullYear() - 1, 11);
  }, []);
  useEffect(() => {
    displayed.current = date;
    // Months count from 0 here but from 1 in the store's keys: March is 2 for the refresh and 3 in
    // keyOf.
    const load = () => useDailiesStore.refresh(date.getFullYear(), date.getMonth());
    loading.current = loading.current.then(load);
  }, [date]);
  useEffect(
    () => () => {
      // Waits for the queue, since a load that is still running could otherwise finish later and
      // leave its own month as the last one. With the current month on display there is nothing to
      // restore.
      if (!isSameMonth(displayed.current, appDate())) void loading.current.then(() => useDailiesStore.refresh());
    },
    [],
  );
}

type HeaderButtonProps = {picture: {source: ImageRequireSource}; label: string; onPress(): void};
/**
 * The button shows just a picture, so the label is there for screen readers. The hit slop widens
 * the touch area beyond the small icon.
 */
function HeaderButton({picture, label, onPress}: HeaderButtonProps) {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale accessibilityLabel={label} activeScale={0.9} hitSlop={scaleSize(6)} onPress={onPress}>
      <Image source={picture.source} style={styles.headerButton} />
    </TouchableScale>
  );
}

/** The month's sticker, and how many of it the kid has. */
function Collected({config, checkIns}: {config?: MonthConfig; checkIns: number}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <>
      {config && <ResourceImage source={config.badge.active} style={styles.sticker} />}
      <HBase style={styles.collected}>
        {byLang(`${config?.title ?? ''}贴纸 `, `${config?.title ?? ''} stickers `)}
        <HBase style={styles.number}>{checkIns}</HBase>
      </HBase>
    </>
  );
}

function Months() {
  const isHd = useHdMode();
  const styles = useStyleSheet(makeStyles);
  const {bottom} = useSafeAreaInsets();
  const now = appDate();
  // Holds the first day of a month, as the list of months also delivers it. Choosing the displayed
  // month again brings a new Date object, so useMonth loads it once more.
  const [date, setDate] = useState(() => firstOf(now));
  const [isListOpen, setListOpen] = useState(false);
  const [areRulesOpen, setRulesOpen] = useState(false);
  // A gift that is still locked or already claimed; openGift sets either this or the blueprint
  // below, depending on the gift's state.
  const [detail, setDetail] = useState<GiftEntry>();
  const [acquireBlueprint, setAcquireBlueprint] = useState<GiftEntry>();
  const closeDetail = useCallback(() => setDetail(undefined), []);
  useMonth(date);

  const month = keyOf(date);
  const gifts = useDailiesStore(state => state.bluePrintMap[month]) ?? noGifts;
  const checkIns = useDailiesStore(state => state.checkInDays[month]) ?? 0;
  const config = useMonthConfig(date.getTime());
  // The last argument is true for a month other than the current one.
  const hint = hintOf(gifts, checkIns, !isSameMonth(date, now));

  function openGift(gift: GiftEntry) {
    const {id, giftType, isAcquired, isClaimed} = gift;
    const state = isClaimed ? '_claimed' : '_locked';
    const isReady = isAcquired && !isClaimed;
    // A gift ready to claim is logged without a suffix, a claimed one with _claimed and the others
    // with _locked.
    AnalyticsModule.appClick({
      $element_id: `dailies_screen_acquire_gift${isReady ? '' : state}`,
      $element_content: id,
      $element_type: giftType,
    });
    if (isReady) setAcquireBlueprint(gift);
    else setDetail(gift);
  }

  const night = isHd ? pictures.lesson_night_hd : pictures.lesson_night;
  const calendar = <Calendar date={date} now={now} config={config} />;
  const titleBar = (
    <NavHeader docFlow tintColor="white" title={monthName(date)}>
      <View style={styles.buttons}>
        <HeaderButton
          picture={pictures.dailies_rules}
          label={byLang('规则', 'Rules')}
          onPress={() => setRulesOpen(true)}
        />
        <HeaderButton
          picture={pictures.dailies_date}
          label={byLang('月份', 'Months')}
          onPress={() => setListOpen(true)}
        />
      </View>
    </NavHeader>
  );
  // In HD the calendar stands between two side columns and the hint is left to the tower;
  // otherwise the hint has its own line under the calendar. The tower's key is the month, so
  // another month mounts it anew. GiftPopup exists only while a gift is set and starts each time
  // with fresh state, whereas the other popups stay mounted.
  return (
    <PageRoot
      style={styles.page}
      background={<Image source={night.source} resizeMode="cover" style={styles.night} />}
      titleBar={titleBar}
    >
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.content, {paddingBottom: bottom + scaleSize(8)}]}
      >
        {isHd ? (
          <View style={styles.top}>
            <View style={styles.side}>
              <Collected config={config} checkIns={checkIns} />
            </View>
            {calendar}
            <View style={styles.side}>
              <Image source={pictures.strip_rabbit.source} style={styles.rabbit} />
            </View>
          </View>
        ) : (
          <>
            <View style={styles.summary}>
              <Collected config={config} checkIns={checkIns} />
            </View>
            {calendar}
            <HBase style={styles.hint}>{hint}</HBase>
          </>
        )}
        <GiftTower
          key={month}
          date={date}
          gifts={gifts}
          checkIns={checkIns}
          config={config}
          hint={hint}
          onPress={openGift}
        />
      </ScrollView>
      <MonthList
        visible={isListOpen}
        date={date}
        now={now}
        onClose={() => setListOpen(false)}
        onChoose={chosen => {
          // The new date triggers the load; the list does not close by itself.
          setDate(chosen);
          setListOpen(false);
        }}
      />
      <GiftDetailPopup gift={detail} monthConfig={config} onClose={closeDetail} />
      {acquireBlueprint && (
        <GiftPopup acquireBlueprint={acquireBlueprint} setAcquireBlueprint={setAcquireBlueprint} date={date} />
      )}
      <RulesModal visible={areRulesOpen} setVisible={setRulesOpen} />
    </PageRoot>
  );
}

/** The calendar of check-ins and the gifts that they unlock. Returns to the current month at midnight. */
export const DailiesPage = () => <Months key={useToday()} />;

/**
 * Shared by all components of the page. The content grows to the screen's height and spreads its
 * parts evenly, and scrolls when it is taller. Both side columns have the same width, which keeps
 * the calendar in the middle in HD.
 */
const makeStyles = () => {
  const isHd = isHdMode();
  return StyleSheet.create({
    page: {backgroundColor: colors.night},
    night: {...StyleSheet.absoluteFill, width: '100%', height: '100%', opacity: 0.35},
    buttons: {flexDirection: 'row', gap: scaleSize(12), marginRight: scaleSize(16)},
    headerButton: {width: scaleSize(28, 34), height: scaleSize(28, 34)},
    content: {flexGrow: 1, alignItems: 'center', justifyContent: 'space-evenly'},
    top: {flexDirection: 'row', alignItems: 'center'},
    side: {alignItems: 'center', width: scaleSize(240)},
    summary: {flexDirection: 'row', alignItems: 'center', gap: scaleSize(8)},
    sticker: {width: scaleSize(30, 110), height: scaleSize(30, 110)},
    collected: {
      marginTop: isHd ? scaleSize(10) : 0,
      fontSize: scaleSize(16, 20),
      lineHeight: scaleSize(28, 36),
      color: colors.white,
    },
    number: {fontSize: scaleSize(22, 30), lineHeight: scaleSize(28, 36), color: colors.yellow},
    rabbit: {width: scaleSize(150), height: scaleSize(187)},
    hint: {fontSize: scaleSize(15), lineHeight: scaleSize(22), textAlign: 'center', color: '#fff3a6'},
  });
};
