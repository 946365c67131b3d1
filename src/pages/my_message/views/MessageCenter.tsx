/*
 * Lays the message lists out as pages side by side in a horizontal pager, with the tabs above it.
 * useMessages supplies the lists, the pager's ref, the selected index and the handlers. Tab
 * presses and the ends of scrolls both go back to it, so tabs and pager share one selection. A
 * card reports a picture through onImagePreview, which sets the only state kept here and so mounts
 * PicturePreview.
 */
import React, {useState, type ReactElement} from 'react';
import {FlatList, Image, ScrollView, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H14} from '#/component';
import {Loading} from '#/component/Loading';
import {ErrorView} from '#/component/NetworkRequestWrapper/views/ErrorView';
import type {PushMessage} from '#/data/types/popup';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {HeaderItems, useMessages} from '../useMessages';
import {MessageCard, type OnImagePreview} from './MessageCard';
import {PicturePreview} from './PicturePreview';
import {TabHeader} from './TabHeader';

interface Props {
  /**
   * The pager and its pages all take this width. They must stay equal, because paging stops at
   * multiples of the pager's own width.
   */
  pageWidth: number;
  /** For the HD pane: the inset above it, the width at its left, and whether the window is wider than tall. */
  pane?: {top: number; left: number; isLandscape: boolean};
}

function NoMessages() {
  const styles = useStyleSheet(makeStyles);
  return (
    <>
      <Image source={Images.MY_MESSAGE.NO_MESSAGE.source} style={styles.sleeper} />
      <H14 style={styles.hint}>{Strings.no_more_msg}</H14>
    </>
  );
}

/**
 * Rows are keyed by position, so a message added at the front makes the existing rows take over
 * other messages instead of moving.
 */
function MessageList({
  messages,
  empty,
  isLandscape,
  onImagePreview,
}: {
  messages: PushMessage[];
  /**
   * Shown in place of the list when it has no messages. The caller decides whether that means a
   * failure or simply nothing to read.
   */
  empty: ReactElement;
  isLandscape?: boolean;
  onImagePreview: OnImagePreview;
}) {
  const styles = useStyleSheet(makeStyles);
  // Added as padding inside the list, so the last message can be scrolled clear of the bottom
  // inset while the list itself reaches the edge.
  const {bottom} = useSafeAreaInsets();
  if (messages.length === 0) return <View style={styles.empty}>{empty}</View>;
  return (
    <FlatList
      data={messages}
      keyExtractor={(_, index) => String(index)}
      renderItem={({item}) => (
        <View style={styles.message}>
          <MessageCard message={item} isLandscape={isLandscape} onImagePreview={onImagePreview} />
        </View>
      )}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[styles.list, {paddingBottom: bottom}]}
    />
  );
}

/** The messages of the server, a page side by side for each type, and the preview of a picture over all of it. */
export function MessageCenter({pageWidth, pane}: Props) {
  const styles = useStyleSheet(makeStyles);
  // `lists` is matched to HeaderItems by position, and a missing entry counts as an empty list.
  // While `lists` is unset, every page shows the loading state.
  const {pager, lists, hasFailed, retry, unreadCountData, selectTabIndex, ...on} = useMessages(pageWidth);
  // The picture's URI is also the open flag: undefined means that no preview is mounted.
  const [preview, setPreview] = useState<string>();
  // After a failure only the empty pages offer the retry. A page that has messages goes on showing
  // them.
  const empty = hasFailed ? <ErrorView tintStyle="black" refetch={retry} /> : <NoMessages />;
  return (
    <>
      <TabHeader
        {...{pageWidth, selectTabIndex, unreadCountData}}
        paneTop={pane?.top}
        onPress={on.onPressTabHeaderItem}
      />
      <ScrollView
        ref={pager}
        testID="message-pages"
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        style={[styles.pager, {width: pageWidth}]}
        onScrollEndDrag={on.onContainerScroll}
        onMomentumScrollEnd={on.onMomentScrollEnd}
      >
        {HeaderItems.map(({type}, index) => (
          <View key={type} style={[styles.page, {width: pageWidth}]}>
            {lists ? (
              <MessageList
                messages={lists[index] ?? []}
                empty={empty}
                isLandscape={pane?.isLandscape}
                onImagePreview={setPreview}
              />
            ) : (
              <Loading />
            )}
          </View>
        ))}
      </ScrollView>
      {preview && <PicturePreview previewImg={preview} left={pane?.left} close={() => setPreview(undefined)} />}
    </>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    pager: {flex: 1, alignSelf: 'center', backgroundColor: colors.paper},
    page: {height: '100%'},
    list: {alignItems: 'center', paddingTop: scale(20)},
    message: {marginBottom: scale(28)},
    empty: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: scale(12), paddingBottom: scale(40)},
    sleeper: {width: scale(160), height: scale(160)},
    hint: {color: colors.mute},
  });
