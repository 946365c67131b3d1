/*
 * Shows a single picture across the width of the page. Its proportions are not known beforehand,
 * so they are measured once and then set as the aspect ratio.
 */
import React, {useEffect, useState} from 'react';
import {Image} from 'react-native';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {NavHeader} from '#/component/NavHeader';
import {PageContent} from '#/component/PageContent';
import {PageRoot} from '#/pages/PageRoot';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';

/** Shows what kinds of formulas can be explained. */
export function AnswerPage() {
  const [uri] = useState(() => Images.KEYBOARD.ANSWER_EXPLAIN_TYPE);
  // Stays 0 until the size has arrived, and also if measuring fails, as the error is ignored. A
  // picture of 800 by 1600 gives 0.5.
  const [aspectRatio, setAspectRatio] = useState(0);
  useEffect(() => {
    Image.getSize(
      uri,
      (width, height) => setAspectRatio(width / height),
      () => {},
    );
  }, [uri]);
  return (
    <PageRoot
      style={{backgroundColor: colors.paper}}
      titleBar={
        <NavHeader
          docFlow
          bgColor="white"
          tintColor="black"
          title={Strings.keyboard_explain}
          height={scaleSize_portrait(50)}
        />
      }
    >
      <PageContent>
        <Image source={{uri}} style={{width: '100%', aspectRatio}} />
      </PageContent>
    </PageRoot>
  );
}
