/*
 * Draws a star that shows whether a formula is among the user's favourites and toggles it on a
 * press. Its look follows the store and not the press: toggleFavorite writes the server's answer
 * there, and the selector renders the star again. Mounting also asks for the list if the store
 * lacks it. The callbacks let the parent show its own loading state around the request.
 */
import React, {memo, useEffect, useState} from 'react';
import {ActivityIndicator, StyleSheet} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {TouchableScale} from '#/component/TouchableScale';
import {toast} from '#/managers/ToastManager';
import {DataDB} from '#/service/DataDB';
import {useAppSelector} from '#/state/AppStore';
import {store} from '#/state/DataStore';
import {byLang} from '#/utils';
import {logFailure} from '#/utils/logFailure';
import {loadFavorites, toggleFavorite} from '../favorites';

type Answer = Awaited<ReturnType<typeof toggleFavorite>>;

interface Props {
  /** The formula as the server writes it. */
  text: string;
  onLoadingStart?: () => void;
  /** After a failure too. */
  onLoadingEnd: () => void;
  onLoadingSuccess: (answer: Answer) => void;
}

/** The star that makes a formula a favourite. It fills the height of its row. */
export const FavoriteButton = memo(function FavoriteButton({
  text,
  onLoadingStart,
  onLoadingEnd,
  onLoadingSuccess,
}: Props) {
  const styles = useStyleSheet(makeStyles);
  const isFavorite = useAppSelector(({user}) => Boolean(user.favoriteTexts?.includes(text)));
  const [isBusy, setBusy] = useState(false);
  useEffect(() => {
    // Stars mounting together cause one request, since loadFavorites hands out the promise already
    // running.
    if (!store.getState().user.favoriteTextsLoaded) void logFailure('Loading the favourites', loadFavorites);
  }, []);

  async function press() {
    if (isBusy) return;
    // Taken before the wait, so that an answer arriving after a change of user brings neither the
    // success callback nor a toast.
    const isSameUser = DataDB.userStamp();
    setBusy(true);
    onLoadingStart?.();
    const answer = await logFailure('Toggling a favourite', () => toggleFavorite(text));
    setBusy(false);
    if (answer && isSameUser()) onLoadingSuccess(answer);
    // Runs whoever the user is now, or the parent would stay in its loading state.
    onLoadingEnd();
    if (!answer && isSameUser()) toast(byLang('收藏失败，请检查网络', 'Not saved. Please check the network'));
  }

  return (
    // Never disabled: a touch would then go to the card below it.
    <TouchableScale
      accessibilityLabel={byLang('收藏', 'Favourite')}
      aria-pressed={isFavorite}
      style={styles.button}
      onPress={press}
    >
      {isBusy ? (
        <ActivityIndicator size={scaleSize(SIZE)} color="black" />
      ) : (
        <Glyph
          name={isFavorite ? 'star' : 'starLine'}
          size={scaleSize(SIZE)}
          color={isFavorite ? colors.amber : colors.mute}
        />
      )}
    </TouchableScale>
  );
});

const SIZE = 20;

const makeStyles = () =>
  StyleSheet.create({button: {height: '100%', justifyContent: 'center', paddingRight: scaleSize(19)}});
