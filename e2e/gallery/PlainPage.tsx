/*
 * Takes one page through its states by feeding it canned replies. useRequest waits a second and
 * takes the next reply; its result is spread into NetworkRequestWrapper, which thus gets the state
 * and the refetch, while the page inside reads the data for its rows. The button refetches and so
 * moves on to the next state.
 */
import React, {useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {delay, range} from 'es-toolkit';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H17} from '#/component';
import {ListEmptyComponent} from '#/component/ListEmptyComponent';
import {MainButton} from '#/component/MainButton';
import {NavHeader} from '#/component/NavHeader';
import {NetworkRequestWrapper} from '#/component/NetworkRequestWrapper';
import {PageContent} from '#/component/PageContent';
import {useRequest} from '#/hooks/useRequest';
import {PageRoot} from '#/pages/PageRoot';
import {byLang} from '#/utils';

/** Each request gives the next of these: rows, none, a failure. */
const replies = [range(2026, 2014, -1), [], undefined];

/** A header, scrolling content and one request, in all their states. */
export function PlainPage() {
  const styles = useStyleSheet(makeStyles);
  // A ref, because counting the requests must survive renders without causing one.
  const calls = useRef(0);
  // The count rises after it is read, so the first request takes index 0: the twelve years from
  // 2026 down to 2015, as range leaves out its end. The second gives an empty list, the third
  // undefined, and the fourth starts over, since 3 % 3 is 0.
  const request = useRequest(() => delay(1000).then(() => replies[calls.current++ % replies.length]), []);
  const title = byLang('年度报告', 'Year reports');
  return (
    <NetworkRequestWrapper {...request} navHeaderText={title}>
      <PageRoot style={styles.page} titleBar={<NavHeader docFlow tintColor="black" title={title} />}>
        <PageContent contentContainerStyle={styles.column}>
          <MainButton label={byLang('下一步', 'Next')} onPress={request.refetch} />
          {request.data?.length === 0 && <ListEmptyComponent />}
          {request.data?.map(year => (
            <View key={year} style={styles.card}>
              <H17>{year}</H17>
            </View>
          ))}
        </PageContent>
      </PageRoot>
    </NetworkRequestWrapper>
  );
}

/**
 * A function rather than a finished sheet, so scaleSize runs when useStyleSheet calls it and not
 * when the module loads.
 */
const makeStyles = () =>
  StyleSheet.create({
    page: {backgroundColor: colors.paper},
    column: {gap: scaleSize(12), padding: scaleSize(16)},
    card: {padding: scaleSize(20), borderRadius: scaleSize(20), backgroundColor: colors.white},
  });
