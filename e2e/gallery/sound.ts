import Sound from 'react-native-sound';

/** `done` comes when it has been heard to its end. */
export function playSound(name: string, done?: (heard: boolean) => void) {
  const sound = new Sound(`${name}.mp3`, 'bundle-assets://local_assets/sound', error => {
    if (error) throw error;
    sound.play(done);
  });
}
