import Sound from 'react-native-sound';

/** `done` is called at the end of the sound. */
export function playSound(name: string, done?: (heard: boolean) => void) {
  const sound = new Sound(`${name}.mp3`, 'bundle-assets://local_assets/sound', error => {
    if (error) throw error;
    sound.play(done);
  });
}
