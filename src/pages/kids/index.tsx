import React, {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {delay} from 'es-toolkit/promise';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {Glyph} from '#/component/Glyph';
import {Loading} from '#/component/Loading';
import {Meadow} from '#/component/Meadow';
import {NavHeader} from '#/component/NavHeader';
import {NetworkRequestWrapper} from '#/component/NetworkRequestWrapper';
import {PageContent} from '#/component/PageContent';
import {HBase} from '#/component/StyledText/HBase';
import type {KidEntry} from '#/data/types/account';
import {useBackKey} from '#/hooks/useBackKey';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {LeavePop} from '#/pages/grade/views/LeavePop';
import {PageRoot} from '#/pages/PageRoot';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {readyNavigator} from '#/utils/NavigationUtils';
import {KidLine} from './KidLine';
import {useKids} from './useKids';
import {useKidSwitch} from './useKidSwitch';

/** How long a switch waits for the updated list, in ms. */
const TIMEOUT = 1000;

const openEditor = ({subid, isSelected}: KidEntry) =>
  isSelected ? readyNavigator()?.navigate('personal-info') : readyNavigator()?.navigate('add-kid', {id: subid});

/** Without a grade, `getGradeLabel` returns the current kid's, which may be newer than the list. */
const gradeOf = ({isSelected, user_info: {child_grade}}: KidEntry) =>
  isSelected || child_grade
    ? KnowledgeManager.getInstance().getGradeLabel(isSelected ? undefined : child_grade)
    : undefined;

/** The account's kids. A tap on another kid switches to it. */
export function KidsView() {
  const {isSwitching, switchTo} = useKidSwitch();
  const {kids, ...request} = useKids();
  const [choice, setChoice] = useState<{id: number; isListed: Promise<unknown>}>();
  // Undefined if another phone has deleted the kid.
  const chosen = choice && kids.find(({subid}) => subid === choice.id);
  const styles = useStyleSheet(makeStyles);
  useBackKey(() => {
    setChoice(undefined);
    return isSwitching || Boolean(chosen);
  });

  /** The list is updated while the parent reads the question, so the switch rarely has to wait for it. */
  const choose = ({subid}: KidEntry) =>
    setChoice({id: subid, isListed: Promise.race([request.refetch(), delay(TIMEOUT)])});
  function confirm() {
    setChoice(undefined);
    if (choice) void switchTo(choice.id, choice.isListed);
  }

  const deleteButton = (
    <TouchableScale
      accessibilityLabel={Strings.delete}
      activeScale={0.9}
      style={styles.delete}
      onPress={() => readyNavigator()?.navigate('delete-kids')}
    >
      <Glyph name="bin" size={scaleSize(26)} color={colors.ink} />
    </TouchableScale>
  );
  return (
    <NetworkRequestWrapper {...request} navHeaderText={Strings.myChild}>
      <PageRoot
        style={styles.page}
        background={<Meadow column={scaleSize(375)} />}
        titleBar={
          <NavHeader docFlow tintColor="black" title={Strings.myChild}>
            {deleteButton}
          </NavHeader>
        }
      >
        <PageContent contentContainerStyle={styles.column}>
          {kids.map(kid => (
            <View key={kid.subid} style={[styles.card, kid.isSelected && styles.current]}>
              <TouchableScale
                accessibilityRole="radio"
                accessibilityLabel={kid.user_info.nickname}
                aria-checked={Boolean(kid.isSelected)}
                activeScale={0.97}
                style={styles.kid}
                onPress={() => !kid.isSelected && choose(kid)}
              >
                <KidLine kid={kid} note={gradeOf(kid)} isTicked={kid.isSelected} />
              </TouchableScale>
              <TouchableScale
                accessibilityLabel={byLang(`修改${kid.user_info.nickname}`, `Edit ${kid.user_info.nickname}`)}
                activeScale={0.9}
                style={styles.pencil}
                onPress={() => openEditor(kid)}
              >
                <Glyph name="pencil" size={scaleSize(22)} color={colors.violet} />
              </TouchableScale>
            </View>
          ))}
          <TouchableScale
            activeScale={0.97}
            style={[styles.card, styles.add]}
            onPress={() => readyNavigator()?.navigate('add-kid', {})}
          >
            <View style={styles.plus}>
              <Glyph name="plus" size={scaleSize(28)} color={colors.violet} />
            </View>
            <HBase style={styles.addText}>{byLang('添加孩子', 'Add a child')}</HBase>
          </TouchableScale>
        </PageContent>
        {chosen && (
          <LeavePop
            title={byLang('切换孩子', 'Switch child')}
            content1={byLang(
              `切换到“${chosen.user_info.nickname}”？每个孩子都有自己的课程、金币和装扮`,
              `Switch to ${chosen.user_info.nickname}? Each child has their own lessons, coins and outfits`,
            )}
            cancel={() => setChoice(undefined)}
            confirm={confirm}
          />
        )}
        {isSwitching && <Loading />}
      </PageRoot>
    </NetworkRequestWrapper>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {backgroundColor: colors.morning},
    delete: {height: '100%', justifyContent: 'center', paddingHorizontal: scaleSize(18)},
    column: {gap: scaleSize(12), padding: scaleSize(16)},
    card: {
      minHeight: scaleSize(92),
      flexDirection: 'row',
      alignItems: 'center',
      borderWidth: scaleSize(2),
      borderRadius: scaleSize(20),
      borderColor: colors.white,
      backgroundColor: colors.white,
    },
    current: {borderColor: colors.green},
    kid: {flex: 1, height: '100%', flexDirection: 'row', paddingLeft: scaleSize(16)},
    pencil: {
      width: scaleSize(44),
      height: scaleSize(44),
      alignItems: 'center',
      justifyContent: 'center',
      marginLeft: scaleSize(8),
      marginRight: scaleSize(12),
      borderRadius: scaleSize(22),
      backgroundColor: colors.cloud,
    },
    add: {
      gap: scaleSize(14),
      paddingHorizontal: scaleSize(16),
      borderStyle: 'dashed',
      borderColor: colors.mist,
      backgroundColor: 'rgba(255, 255, 255, 0.7)',
    },
    plus: {
      width: scaleSize(60),
      height: scaleSize(60),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scaleSize(30),
      backgroundColor: '#ece7ff',
    },
    addText: {fontSize: scaleSize(17), color: colors.violet},
  });
