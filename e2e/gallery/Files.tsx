/*
 * Shows on one screen whether the native file and sound modules work. Installing reads the bundled
 * resource list, downloads a package to the cache, unpacks it into the documents folder, and then
 * reads game.json back from there, so the text on screen comes from storage and not from the
 * download. On mounting, the same read shows what an earlier run left.
 */
import React, {useEffect, useState} from 'react';
import {Pressable, StyleSheet, Text, View} from 'react-native';
import BlobUtil from 'react-native-blob-util';
import {unzip} from 'react-native-zip-archive';
import {settings} from '../../common/settings';
import type {PackRecord} from '#/data/types/resources';
import {playSound} from './sound';

const {fs} = BlobUtil;
const archive = `${fs.dirs.CacheDir}/topic.zip`;
const folder = `${fs.dirs.DocumentDir}/topic`;

/**
 * Gives the word nothing before the first install; a folder without game.json makes the read fail
 * instead.
 */
const stored = async () => ((await fs.exists(folder)) ? fs.readFile(`${folder}/game.json`, 'utf8') : 'nothing');

/** Fetches the game that lessons run in, as the server offers it, and keeps it on the phone. */
async function install() {
  const list = await fs.readFile(fs.asset('local_assets/config/all_resource_info_zh.json'), 'utf8');
  const {'20001': lesson} = JSON.parse(list) as Record<string, PackRecord>;
  await BlobUtil.config({path: archive}).fetch('GET', settings.cdn.default + lesson?.dependencies[0]?.package);
  await unzip(archive, folder);
}

/** Download, archive, storage and sound of the phone in one place. */
export function Files() {
  const [game, setGame] = useState('');
  const [sound, setSound] = useState('silent');
  useEffect(() => {
    stored().then(setGame, console.error);
  }, []);

  // The second argument of then receives a failure of install as well as of stored, so either ends
  // up on the screen.
  const fetchGame = () =>
    void install()
      .then(stored)
      .then(setGame, error => setGame(`failed: ${error.message}`));
  const ring = () => playSound('star', heard => setSound(heard ? 'heard' : 'failed'));
  return (
    <View style={styles.page}>
      <Text>On the phone: {game}</Text>
      <Pressable accessibilityRole="button" onPress={fetchGame} style={styles.button}>
        <Text>Install the game</Text>
      </Pressable>
      <Text>Sound: {sound}</Text>
      <Pressable accessibilityRole="button" onPress={ring} style={styles.button}>
        <Text>Ring</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 20, padding: 24, backgroundColor: '#f5f7fa'},
  button: {paddingHorizontal: 24, paddingVertical: 12, borderRadius: 24, backgroundColor: '#ffd325'},
});
