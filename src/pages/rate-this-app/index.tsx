import React, {useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {GLOBAL} from '#/common/Global';
import {isHdMode, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {ClosePicture} from '#/component/ClosePicture';
import {HBase} from '#/component/StyledText/HBase';
import {useLeave} from '#/hooks/useLeave';
import {VerifyPopupManager} from '#/managers/VerifyPopupManager';
import {CardButton, cardUnit as unit} from '#/pages/dialog/CardButton';
import {DimmedPage} from '#/pages/dialog/DimmedPage';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {goToContactPage} from '#/utils/NavigationUtils';
import {openStoreListing} from '#/utils/openStoreListing';

const MAX_STARS = 5;
/** With at least this many stars, parents are asked for a review in the store. */
const GOOD = 4;

/** Parent gate, because a child must not leave the app for the store. */
function askParent(then: () => void) {
  const gates = VerifyPopupManager.getInstance();
  const pass = (isPassed: boolean) => isPassed && then();
  if (GLOBAL.shortLang === 'zh') gates.showNumberScriptVerifyView(pass);
  else if (isHdMode()) gates.showAgeVerifyLandscapeView(pass, 'RateThisApp');
  else gates.showAgeVerifyView(pass, 'RateThisApp');
}

/** Asks parents how they like the app. A good rating leads to the store, any other to the contact page. */
export function RateThisApp() {
  const styles = useStyleSheet(makeStyles);
  const leave = useLeave();
  const [stars, setStars] = useState(0);
  const isGood = stars >= GOOD;
  const question = byLang('您喜欢这个应用吗？', 'Do you like this app?');
  const thanks = isGood
    ? byLang('太好了！请告诉其他家长吧', 'Wonderful! Tell other parents')
    : byLang('谢谢！请告诉我们哪里可以更好', 'Thank you! Tell us what could be better');
  return (
    <DimmedPage>
      <View style={styles.card}>
        <Image source={pictures.rate_card.source} style={styles.ground} />
        <Image source={pictures.rate_happy.source} style={styles.rabbit} />
        <HBase style={styles.title}>{stars ? thanks : question}</HBase>
        <View style={styles.stars}>
          {Array.from({length: MAX_STARS}, (_, place) => (
            <TouchableScale
              key={place}
              accessibilityLabel={byLang(`${place + 1}星`, `${place + 1} of ${MAX_STARS} stars`)}
              aria-selected={place < stars}
              activeScale={0.85}
              hitSlop={4}
              onPress={() => setStars(place + 1)}
            >
              <Image
                source={(place < stars ? pictures.rate_star : pictures.rate_star_empty).source}
                style={styles.star}
              />
            </TouchableScale>
          ))}
        </View>
        <View style={styles.foot}>
          {isGood && (
            <CardButton
              label={byLang('去商店评分', 'Rate it in the store')}
              fontSize={unit(17)}
              style={styles.button}
              onPress={() => askParent(() => leave(openStoreListing))}
            />
          )}
          <CardButton
            isQuiet={isGood || !stars}
            label={Strings.contact_us}
            fontSize={unit(17)}
            style={styles.button}
            onPress={() => leave(() => goToContactPage('', {presentation: 'fullScreenModal'}))}
          />
        </View>
        <ClosePicture size={unit(28)} style={styles.close} onPress={() => leave()} />
      </View>
    </DimmedPage>
  );
}

function makeStyles() {
  const {width, height} = pictures.rate_card;
  return StyleSheet.create({
    card: {width: unit(width), height: unit(height), alignItems: 'center'},
    ground: {position: 'absolute', width: unit(width), height: unit(height)},
    rabbit: {width: unit(120), height: unit(140), marginTop: unit(-40)},
    title: {
      width: unit(260),
      height: unit(46),
      marginTop: unit(6),
      fontSize: unit(17),
      lineHeight: unit(23),
      textAlign: 'center',
      color: colors.ink,
    },
    stars: {flexDirection: 'row', gap: unit(12), marginTop: unit(8)},
    star: {width: unit(34), height: unit(34)},
    foot: {flex: 1, justifyContent: 'center', gap: unit(8)},
    button: {width: unit(225), height: unit(42), borderRadius: unit(21)},
    close: {position: 'absolute', top: unit(-40), right: 0},
  });
}
