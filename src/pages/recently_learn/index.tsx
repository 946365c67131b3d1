import React from 'react';
import {SectionList, StyleSheet, View} from 'react-native';
import {useNavigation} from '@react-navigation/native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {H17} from '#/component';
import {BigLevelItem} from '#/component/BigLevelItem';
import {NavHeader} from '#/component/NavHeader';
import {useGradeRecentlyLearn} from '#/managers/KnowledgeManager/hooks';
import {PageRoot} from '#/pages/PageRoot';
import {Strings} from '#/resource/Strings';
import {useAppSelector} from '#/state/AppStore';

const Gap = () => <View style={useStyleSheet(makeStyles).gap} />;

interface Props {
  grade_sem_id: string;
  navigation: {goBack(): void};
}

/** The sections in which the kid has earned stars, by when they were last practised. */
export function RecentlyLearnPage({grade_sem_id, navigation}: Props) {
  const styles = useStyleSheet(makeStyles);
  const {bottom} = useSafeAreaInsets();
  const periods = useGradeRecentlyLearn(grade_sem_id);
  return (
    <PageRoot
      style={styles.page}
      titleBar={
        <NavHeader
          docFlow
          title={Strings.home_recently_learn}
          tintColor="rgb(0, 0, 0)"
          bgColor="rgb(255,255,255)"
          height={scale(50)}
          goBack={() => navigation.goBack()}
        />
      }
    >
      <SectionList
        sections={periods}
        keyExtractor={({node_id}, index) => `${node_id}${index}`}
        stickySectionHeadersEnabled={false}
        contentContainerStyle={[styles.list, {paddingBottom: bottom}]}
        renderSectionHeader={({section: {title}}) => <H17 style={styles.period}>{title}</H17>}
        renderItem={({item: {node_id}}) => (
          <BigLevelItem node_id={node_id} borderBottomColor="rgba(224,224,224,0.5)" style={styles.card} />
        )}
        ItemSeparatorComponent={Gap}
        renderSectionFooter={() => <View style={styles.end} />}
      />
    </PageRoot>
  );
}

export function RecentlyLearnPageContainer() {
  const navigation = useNavigation();
  const grade = useAppSelector(({user}) => user.grade_sem_id);
  return <RecentlyLearnPage grade_sem_id={grade ?? ''} navigation={navigation} />;
}

const makeStyles = () =>
  StyleSheet.create({
    page: {backgroundColor: '#f8f8f7'},
    // A column as wide as the portrait design, in HD too.
    list: {width: scale(375), alignSelf: 'center', paddingTop: scale(20)},
    period: {
      marginLeft: scale(20),
      marginBottom: scale(10),
      fontWeight: 'bold',
      color: 'rgb(51,51,51)',
    },
    card: {alignSelf: 'center'},
    gap: {height: scale(10)},
    end: {height: scale(30)},
  });
