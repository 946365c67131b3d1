import React, {useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {FONTS_NAME} from '#/common/Constants';
import {getAppSize, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import {WheelPicker} from '#/component/WheelPicker';
import {WheelFrame} from '#/component/WheelPicker/WheelFrame';
import {Images} from '#/resource/Images';

const question = {
  topic: '请选择孩子的年级',
  title: '为您的孩子匹配合适的试题',
  options: ['小班', '中班', '大班', '一年级', '二年级', '三年级', '四年级+'],
};
const items = question.options.map((label, value) => ({label, value}));

type Props = {
  /** Place of the grade to begin with; a negative one selects none. */
  id: number;
  setGradeIndex: (index: number) => void;
};

/** Asks in Chinese, the only language of the test. */
export function GradeSelector({id, setGradeIndex}: Props) {
  const [selected, setSelected] = useState(id);
  const styles = useStyleSheet(makeStyles);

  function choose(index: number) {
    setSelected(index);
    setGradeIndex(index);
  }
  return (
    <View style={[styles.page, {width: getAppSize().width}]}>
      <Image source={Images.NOVICE_LAUNCH.GRADE.source} style={styles.picture} />
      <HBase accessibilityRole="header" style={styles.topic}>
        {question.topic}
      </HBase>
      <HBase style={styles.title}>{question.title}</HBase>
      <View style={styles.picker}>
        <WheelFrame
          height={styles.picker.height}
          rowHeight={scaleSize(46)}
          borderRadius={scaleSize(15)}
          unit={scaleSize(1)}
        />
        <WheelPicker
          items={items}
          selectedValue={selected}
          height={styles.picker.height}
          rowHeight={scaleSize(46)}
          itemStyle={styles.item}
          accessibilityLabel={question.topic}
          onValueChange={choose}
        />
      </View>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, alignItems: 'center', backgroundColor: colors.white},
    picture: {
      width: scaleSize(214),
      height: scaleSize(74),
      marginTop: scaleSize(80, 20),
      marginBottom: scaleSize(18),
    },
    topic: {fontSize: scaleSize(24, 32), color: 'black'},
    title: {
      width: scaleSize(240, 300),
      marginTop: scaleSize(20, 24),
      fontSize: scaleSize(15, 20),
      lineHeight: scaleSize(20, 26),
      textAlign: 'center',
      color: 'rgba(0, 0, 0, 0.6)',
    },
    picker: {width: scaleSize(220, 250), height: scaleSize(190), marginTop: scaleSize(60, 30)},
    item: {fontFamily: FONTS_NAME.fzy4jw, fontSize: scaleSize(20), color: 'black'},
  });
