import {StyleSheet} from 'react-native';

/** Distance between a target and its tooltip. */
export const MARGIN = 0;
/** By how much a target's rectangle grows, half of it on each side. */
export const OFFSET_WIDTH = 0;
export const Z_INDEX = 100;

export const styles = StyleSheet.create({
  container: {...StyleSheet.absoluteFill, zIndex: Z_INDEX},
  overlayContainer: {...StyleSheet.absoluteFill, zIndex: 98},
  tooltip: {
    position: 'absolute',
    top: 0,
    left: 0,
    zIndex: 99,
    width: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 15,
    borderRadius: 16,
    backgroundColor: 'rgba(0, 0, 0, 0)',
    pointerEvents: 'box-none',
  },
  nonInteractionPlaceholder: {backgroundColor: 'transparent'},
  tooltipContainer: {flexGrow: 1, width: '80%', alignItems: 'center', justifyContent: 'space-around'},
  tooltipText: {textAlign: 'center'},
  bottomBar: {flexDirection: 'row', justifyContent: 'flex-end', marginTop: 10},
  button: {padding: 10},
  buttonText: {color: '#27ae60'},
});
