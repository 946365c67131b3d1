import React from 'react';
import {useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {HBase} from '#/component/StyledText/HBase';
import {useNextLevel} from '#/pages/home/views/useNextLevel';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {Drawing} from './Drawing';
import {getLessonSize} from './utils';

/** The end of the strip: a button to the next level once this one is done, else to the list of levels. */
export function NextUnitOrLevel({levelId}: {levelId: number}) {
  const styles = useStyleSheet(makeStyles);
  const {nextLevelId, goOn} = useNextLevel(levelId);
  const hasNext = nextLevelId !== undefined;
  return (
    <TouchableScale activeScale={0.96} style={styles.card} onPress={goOn}>
      <Drawing picture={hasNext ? pictures.strip_next_stage : pictures.strip_other_stage} />
      <HBase style={styles.text}>
        {hasNext ? byLang('开启下一级别', 'Start the next level') : byLang('查看其他级别', 'See other levels')}
      </HBase>
    </TouchableScale>
  );
}

const makeStyles = (s: (length: number) => number) =>
  ({
    card: {
      width: getLessonSize().LESSON_WIDTH,
      height: getLessonSize().LESSON_HEIGHT,
      // Aligns it with the cards, which are below their labels.
      marginTop: s(50),
      marginHorizontal: s(50),
      borderRadius: s(30),
      borderWidth: s(4),
      borderStyle: 'dashed',
      borderColor: 'rgba(255,255,255,0.35)',
      backgroundColor: 'rgba(36,26,87,0.3)',
      alignItems: 'center',
      justifyContent: 'center',
    },
    text: {marginTop: s(15), fontSize: s(18), color: colors.white, textAlign: 'center'},
  }) as const;
