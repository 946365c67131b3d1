import React from 'react';
import {Image, Pressable, ScrollView, StyleSheet, Text, View} from 'react-native';
import {scaleSize} from '../SimpleScreenUtils';
import {APP_NAME_ZH, PRIVACY_URL_CN, TEARMS_OF_SERVICE_URL_CN} from '../constants';
import {pictures} from '../generated/pictures';
import {HBase} from './HBase';

type Document = {source: string; title: string};
const agreement: Document = {source: TEARMS_OF_SERVICE_URL_CN, title: '《用户协议》'};
const policy: Document = {source: PRIVACY_URL_CN, title: '《隐私政策》'};

type Props = {
  onAgree(): void;
  onDecline(): void;
  onOpen(document: Document): void;
};

/** The consent dialog, which is the first thing that a family sees of the app. */
export function ConsentCard({onAgree, onDecline, onOpen}: Props) {
  const styles = makeStyles();
  const link = (document: Document) => (
    <Text accessibilityRole="link" onPress={() => onOpen(document)} style={styles.link}>
      {document.title}
    </Text>
  );

  return (
    <View style={styles.card}>
      <Image source={pictures.yinsi.source} style={styles.header} />
      <HBase style={styles.title}>温馨提示</HBase>
      <ScrollView style={styles.body}>
        <Text style={[styles.text, styles.greeting]}>感谢您下载并使用{APP_NAME_ZH}！</Text>
        <Text style={styles.text}>
          我们非常重视您的个人信息和隐私保护。为了更好的保障您的权益，请您认真阅读{link(agreement)} 和 {link(policy)}
          的全部内容，同意并接受全部条款后，开始今天的学习旅程吧！
        </Text>
      </ScrollView>
      <Pressable
        accessibilityRole="button"
        onPress={onAgree}
        style={({pressed}) => [styles.agree, pressed && styles.pressed]}
      >
        <View style={styles.face}>
          <View style={styles.gloss} />
          <HBase style={styles.agreeText}>同意并继续</HBase>
        </View>
      </Pressable>
      <HBase accessibilityRole="button" onPress={onDecline} style={styles.decline}>
        不同意
      </HBase>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {
      flexShrink: 1,
      width: scaleSize(300),
      // The rabbit looks over the upper edge.
      marginTop: scaleSize(20),
      borderRadius: scaleSize(20),
      backgroundColor: '#ffffff',
      boxShadow: '0 8px 30px rgba(31, 39, 62, 0.18)',
    },
    header: {width: scaleSize(300), height: scaleSize(96), marginTop: scaleSize(-20)},
    title: {marginTop: scaleSize(18), fontSize: scaleSize(20), textAlign: 'center', color: '#1f273e'},
    body: {flexGrow: 0, flexShrink: 1, marginTop: scaleSize(12), marginHorizontal: scaleSize(24)},
    text: {fontSize: scaleSize(14), lineHeight: scaleSize(22), color: '#4e5466'},
    greeting: {marginBottom: scaleSize(4), color: '#1f273e'},
    link: {color: '#6e48f5'},
    agree: {
      marginTop: scaleSize(18),
      marginHorizontal: scaleSize(24),
      paddingBottom: scaleSize(4),
      borderRadius: scaleSize(26),
      backgroundColor: '#f5af1f',
    },
    pressed: {opacity: 0.85},
    face: {
      height: scaleSize(48),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scaleSize(24),
      backgroundColor: '#ffd325',
    },
    gloss: {
      position: 'absolute',
      top: scaleSize(4),
      left: scaleSize(20),
      right: scaleSize(20),
      height: scaleSize(3),
      borderRadius: scaleSize(2),
      backgroundColor: 'rgba(255, 255, 255, 0.35)',
    },
    agreeText: {fontSize: scaleSize(18), color: '#1f273e'},
    decline: {
      alignSelf: 'center',
      paddingHorizontal: scaleSize(24),
      fontSize: scaleSize(15),
      lineHeight: scaleSize(44),
      color: '#60697f',
    },
  });
