import {useDerivedValue, useSharedValue, withSpring, type SharedValue} from 'react-native-reanimated';

/** The value jumps to `from`, where given, and then springs to `to`. */
type Move = {from?: number; to: number};
const at = (value: number): Move => ({from: value, to: value});

/** Moves for "target from current page". The position of the plate is the sum of the two values. */
const moves: Record<string, [Move, Move]> = {
  '0 from 2': [{to: 0}, {from: 1, to: 0}],
  '0 from 1': [at(0), {from: 1, to: 0}],
  '1 from 0': [{to: 0}, {from: 0, to: 1}],
  '1 from 2': [at(1), {from: 1, to: 0}],
  '2 from 0': [
    {from: 0, to: 1},
    {from: 0, to: 1},
  ],
  '2 from 1': [at(1), {from: 0, to: 1}],
};

function run(value: SharedValue<number>, {from, to}: Move) {
  if (from !== undefined) value.set(from);
  if (from !== to) value.set(withSpring(to, {damping: 1000}));
}

/** Place of the plate behind the chosen title. The last page, the arena, has none. */
export function useTabSwitch(firstPage: number) {
  const a = useSharedValue(firstPage > 1 ? 1 : 0);
  const b = useSharedValue(firstPage > 0 ? 1 : 0);
  const place = useDerivedValue(() => a.get() + b.get());

  function moveTo(target: number, current: number) {
    const move = moves[`${target} from ${current}`];
    if (move) {
      run(a, move[0]);
      run(b, move[1]);
    } else if (current > 2 && target !== current) {
      // The plate is hidden on the arena's page, and reappears directly at its target.
      a.set(target > 1 ? 1 : 0);
      b.set(target > 0 ? 1 : 0);
    }
  }
  return {place, moveTo};
}
