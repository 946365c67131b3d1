import React, {useState} from 'react';
import {StyleSheet, TextInput, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H18, H28} from '#/component';
import {TouchableScale} from '#/component/TouchableScale';
import {CocosLoadingStyle} from '#/data/DataType';
import {CocosPackageManager} from '#/managers/CocosPackageManager';
import {PageRoot} from '#/pages/PageRoot';
import {byLang} from '#/utils';

const modules = {A: 'mini_course_problems_a', B: 'mini_course_problems_b'};
type Group = keyof typeof modules;

const groups = (): [Group, string][] => [
  ['A', byLang('a分组', 'Group a')],
  ['B', byLang('b分组', 'Group b')],
];

/** For testers: plays one page of all problems of a module. */
export function ProblemTestPage() {
  const [group, setGroup] = useState<Group>('A');
  const [page, setPage] = useState(1);
  const {top, bottom} = useSafeAreaInsets();
  const styles = useStyleSheet(makeStyles);
  const start = () =>
    CocosPackageManager.getInstance().runProblemTest(modules[group], page, CocosLoadingStyle.AIStrengthen);
  return (
    <PageRoot titleBar={null} style={[styles.page, {paddingTop: top, paddingBottom: bottom}]}>
      <H28 style={styles.title}>{byLang('页码编号', 'Page number')}</H28>
      <TextInput
        accessibilityLabel={byLang('页码编号', 'Page number')}
        keyboardType="numeric"
        returnKeyType="done"
        placeholder="1"
        maxLength={6}
        value={String(page)}
        style={styles.field}
        onChangeText={text => setPage(Number(text.replaceAll(/\D/g, '')))}
      />
      <View style={styles.groups}>
        {groups().map(([name, label]) => (
          <TouchableScale
            key={name}
            accessibilityState={{selected: name === group}}
            style={[styles.group, name === group && styles.chosen]}
            onPress={() => setGroup(name)}
          >
            <H18 style={name === group && styles.chosenLabel}>{label}</H18>
          </TouchableScale>
        ))}
      </View>
      <TouchableScale style={styles.start} onPress={start}>
        <H28>{byLang('开始测试', 'Start the test')}</H28>
      </TouchableScale>
    </PageRoot>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {backgroundColor: colors.white},
    title: {marginTop: scaleSize(16), marginHorizontal: scaleSize(16)},
    field: {
      margin: scaleSize(16),
      padding: scaleSize(12),
      fontSize: scaleSize(18),
      borderWidth: 1,
      borderColor: 'black',
    },
    groups: {flexDirection: 'row', gap: scaleSize(16), paddingHorizontal: scaleSize(16)},
    group: {flex: 1, alignItems: 'center', padding: scaleSize(12), borderWidth: 2, borderColor: 'black'},
    chosen: {borderColor: 'green', backgroundColor: 'red'},
    chosenLabel: {color: colors.white},
    start: {alignItems: 'center', marginTop: 'auto', padding: scaleSize(12), backgroundColor: 'red'},
  });
