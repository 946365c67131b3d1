import React, {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useNavigation} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H14, H15, H20} from '#/component';
import {Glyph} from '#/component/Glyph';
import {Loading} from '#/component/Loading';
import {MainButton} from '#/component/MainButton';
import {NavHeader} from '#/component/NavHeader';
import {PageContent} from '#/component/PageContent';
import {QuestionCard} from '#/component/QuestionCard';
import {TickBox} from '#/component/TickBox';
import type {RouteParams} from '#/data/routes';
import {TextLink} from '#/pages/login/views/TextLink';
import {PageRoot} from '#/pages/PageRoot';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {AccountCancellationValidation} from './AccountCancellationValidation';
import {useSignOut} from './useSignOut';

const losses = ['所有孩子的学习记录、星星和勋章', '金币、装扮和房间里的家具', '学习报告，以及与服务号的绑定'];

/** Lets parents delete their account, or sign out instead. */
export function AccountCancellation() {
  const styles = useStyleSheet(makeStyles);
  const navigation = useNavigation<NativeStackNavigationProp<RouteParams>>();
  const session = useSignOut();
  const [isAgreed, setAgreed] = useState(false);
  const [step, setStep] = useState<'notice' | 'tip' | 'validation'>('notice');

  function signOut() {
    AnalyticsModule.click('DeletePage_DeletePop_Signout');
    setStep('notice');
    void session.leave();
  }

  return (
    <PageRoot titleBar={<NavHeader docFlow tintColor="black" title="注销账号" />}>
      <PageContent scale={unit} contentContainerStyle={styles.page}>
        {step === 'validation' ? (
          <AccountCancellationValidation {...session} />
        ) : (
          <>
            <View style={styles.card}>
              <View style={styles.sign}>
                <Glyph name="warning" size={unit(44)} color={colors.red} />
              </View>
              <H20 accessibilityRole="header" style={styles.title}>
                注销后，这些内容无法找回
              </H20>
              {losses.map(loss => (
                <View key={loss} style={styles.loss}>
                  <View style={styles.dot} />
                  <H15 style={styles.text}>{loss}</H15>
                </View>
              ))}
              <TextLink textStyle={styles.link} onPress={() => navigation.navigate('logout-explanation')}>
                查看注销说明
              </TextLink>
            </View>
            <View style={styles.foot}>
              <View style={styles.agreement}>
                <TickBox isTicked={isAgreed} label="我已了解" onPress={() => setAgreed(!isAgreed)} />
                <H14 style={styles.text}>我已了解，仍要注销账号</H14>
              </View>
              <MainButton label="下一步" disabled={!isAgreed || session.isBusy} onPress={() => setStep('tip')} />
            </View>
          </>
        )}
      </PageContent>
      {step === 'tip' && (
        <QuestionCard
          title="提示"
          text="您是想要注销（删除）账号呢？还是仅仅想要退出登录？"
          cancelLabel="注销账号"
          confirmLabel="退出登录"
          cancel={() => setStep('validation')}
          confirm={signOut}
          close={() => setStep('notice')}
        />
      )}
      {session.isBusy && <Loading />}
    </PageRoot>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {justifyContent: 'space-between', padding: unit(16), gap: unit(20)},
    card: {gap: unit(12), padding: unit(22), borderRadius: unit(20), backgroundColor: colors.white},
    sign: {alignItems: 'center'},
    title: {marginBottom: unit(6), textAlign: 'center', color: colors.ink},
    loss: {flexDirection: 'row', alignItems: 'center', gap: unit(10)},
    dot: {width: unit(7), height: unit(7), borderRadius: unit(4), backgroundColor: colors.red},
    text: {flexShrink: 1, color: colors.body},
    link: {marginTop: unit(8), fontSize: unit(14), lineHeight: unit(20), textAlign: 'center', color: colors.violet},
    foot: {gap: unit(6)},
    agreement: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center'},
  });
