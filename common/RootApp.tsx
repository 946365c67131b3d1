import React, {useEffect, useState} from 'react';
import {Pressable, StyleSheet, Text, View} from 'react-native';
import {chooseLayout} from './layout';
import {loadBusiness} from './packages';

async function start() {
  const [root] = await Promise.all([loadBusiness(), chooseLayout()]);
  return root;
}

/** Until the business package runs, the host's launch picture shows through. */
export function RootApp() {
  const [Business, setBusiness] = useState<React.ComponentType>();
  const [attempt, setAttempt] = useState(1);
  const [failures, setFailures] = useState(0);

  useEffect(() => {
    start().then(
      root => setBusiness(() => root),
      (error: unknown) => {
        console.error('The app cannot start.', error);
        setFailures(attempt);
      },
    );
  }, [attempt]);

  if (Business) return <Business />;
  if (failures < attempt) return <View style={styles.page} />;
  return (
    <View style={[styles.page, styles.failure]}>
      <Text style={styles.text}>启动失败 / The app could not start</Text>
      <Pressable accessibilityRole="button" onPress={() => setAttempt(attempt + 1)} style={styles.button}>
        <Text style={styles.text}>重试 / Try again</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1},
  failure: {alignItems: 'center', justifyContent: 'center', gap: 24, padding: 24, backgroundColor: '#f5f7fa'},
  text: {fontSize: 17, color: '#1f273e', textAlign: 'center'},
  button: {paddingHorizontal: 28, paddingVertical: 12, borderRadius: 24, backgroundColor: '#ffd325'},
});
