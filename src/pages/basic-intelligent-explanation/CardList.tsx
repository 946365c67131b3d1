import {chunk, noop} from 'es-toolkit';
import React, {type ReactElement} from 'react';
import {StyleSheet, View} from 'react-native';
import Reanimated from 'react-native-reanimated';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H13, H15} from '#/component';
import {BottomSafeSub} from '#/component/BottomSafeSub';
import {ExplainCard} from '#/pages/intelligent-explanation/ExplainCard';
import {useHeaderHeight, type useScroll} from '#/pages/intelligent-explanation/Shell';
import {byLang} from '#/utils';
import {FavoriteButton} from './Portrait/FavoriteButton';

interface Entry {
  text: string;
  isViewed?: boolean;
}
interface Topic {
  topic?: string;
  texts: Entry[];
}

interface Actions {
  onPress(text: string): void;
  /** Called when a star's request starts and when it ends. */
  setBusy(isBusy: boolean): void;
}
interface Props extends Actions {
  topics: Topic[];
  onScroll: ReturnType<typeof useScroll>['onScroll'];
  empty?: ReactElement;
}

function Row({entries, onPress, setBusy}: Actions & {entries: Entry[]}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.row}>
      {entries.map(({text, isViewed}, place) => (
        <ExplainCard
          key={place}
          text={text}
          label={isViewed && <H13 style={styles.viewed}>{byLang('已观看', 'Seen')}</H13>}
          onPress={onPress}
        >
          <FavoriteButton
            text={text}
            onLoadingStart={() => setBusy(true)}
            onLoadingEnd={() => setBusy(false)}
            onLoadingSuccess={noop}
          />
        </ExplainCard>
      ))}
    </View>
  );
}

/** Formulas with their stars, grouped by topic; two columns in HD. */
export function CardList({topics, onScroll, empty, ...actions}: Props) {
  const styles = useStyleSheet(makeStyles);
  const headerHeight = useHeaderHeight();
  const rows = topics.flatMap(({topic, texts}) => [...(topic ? [topic] : []), ...chunk(texts, isHdMode() ? 2 : 1)]);
  return (
    <Reanimated.FlatList
      data={rows}
      keyExtractor={(_, index) => `${index}`}
      renderItem={({item}) =>
        typeof item === 'string' ? <H15 style={styles.topic}>{item}</H15> : <Row entries={item} {...actions} />
      }
      ListHeaderComponent={<View style={{height: headerHeight}} />}
      ListEmptyComponent={empty}
      ListFooterComponent={<BottomSafeSub style={styles.end} />}
      contentContainerStyle={styles.column}
      scrollEventThrottle={16}
      showsVerticalScrollIndicator={false}
      onScroll={onScroll}
    />
  );
}

const makeStyles = () =>
  StyleSheet.create({
    column: {alignSelf: 'center', width: scaleSize(340, 690)},
    topic: {marginTop: scaleSize(25), marginBottom: scaleSize(6), color: colors.white},
    row: {flexDirection: 'row', gap: scaleSize(10), marginTop: scaleSize(10)},
    viewed: {marginLeft: scaleSize(10), color: 'rgba(0, 0, 0, 0.6)'},
    end: {marginTop: scaleSize(20)},
  });
