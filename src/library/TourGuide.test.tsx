import React, {useLayoutEffect} from 'react';
import {Text, View} from 'react-native';
import {act, fireEvent, screen} from '@testing-library/react';
import {layOut, pass, renderView, setLayout} from '#/testing';
import {
  TourGuideProvider,
  TourGuideZone,
  useTourGuideController,
  type TooltipProps,
  type TourGuideZoneProps,
} from './TourGuideLibrary';

/** Waits until a start and its tooltip animation end. In small steps, because React renders at the end of each. */
async function finishMove() {
  for (let passed = 0; passed < 2000; passed += 100) await pass(100);
}
const WINDOW = [0, 0, 375, 667] as const;
const NOWHERE = [0, 0, 0, 0] as const;

let main: ReturnType<typeof useTourGuideController>;
let other: ReturnType<typeof useTourGuideController>;
function Page({zones}: {zones: TourGuideZoneProps[]}) {
  const second = useTourGuideController('other');
  const first = useTourGuideController();
  useLayoutEffect(() => {
    [main, other] = [first, second];
  });
  return zones.map(zone => (
    <first.TourGuideZone key={zone.text} {...zone}>
      <Text>{zone.text}</Text>
    </first.TourGuideZone>
  ));
}
const renders = jest.fn();
function Tip({currentStep, handleNext, handleStop}: TooltipProps) {
  renders();
  return (
    <View>
      <Text onPress={handleNext}>{`About ${currentStep?.text}`}</Text>
      <Text onPress={handleStop}>End</Text>
    </View>
  );
}
const page = (...zones: TourGuideZoneProps[]) => (
  <TourGuideProvider androidStatusBarVisible tooltipComponent={Tip}>
    <Page zones={zones} />
  </TourGuideProvider>
);
const upper = {zone: 1, text: 'upper'};
const lower = {zone: 2, text: 'lower'};

const heard = jest.fn();
const takeEvents = () => heard.mock.calls.splice(0).map(([event]) => event);
function listen() {
  main.eventEmitter!.on('start', () => heard('start'));
  main.eventEmitter!.on('stepChange', step => heard(step?.text));
  main.eventEmitter!.on('stop', () => heard('stop'));
}
/** Upper left corner of the hole in the dimmed screen. */
function hole() {
  const path = document.querySelector('path');
  if (!path) return undefined;
  const isDimmed = path.closest('svg')!.parentElement!.style.opacity === '1';
  return isDimmed ? /ZM([\d.]+,[\d.]+)/.exec(path.getAttribute('d')!)?.[1] : 'not dimmed';
}
/** Where the tooltip's upper edge is, if it can be seen. */
function tipTop() {
  const {transform, opacity} = screen.getByText('End').parentElement!.parentElement!.style;
  return opacity === '1' ? Number(/translateY\((.*)px\)/.exec(transform)?.[1]) : undefined;
}

let updateLayout: () => void;
beforeEach(() => {
  jest.useFakeTimers();
  heard.mockClear();
  setLayout('portrait');
  updateLayout = layOut(WINDOW, {
    upper: [20, 100, 60, 40],
    lower: [200, 500, 60, 40],
    'About upperEnd': [0, 0, 375, 80],
    'About lowerEnd': [0, 0, 375, 120],
  });
});

test('the first step dims the screen, and the hole and the tooltip follow the steps', async () => {
  await renderView(page(lower, upper));
  listen();
  expect([main.canStart, other.canStart, hole()]).toEqual([true, undefined, undefined]);
  await act(async () => main.start());
  await finishMove();
  expect([hole(), tipTop(), takeEvents()]).toEqual(['20,100', 140, ['start', 'upper']]);

  fireEvent.click(screen.getByText('About upper'));
  await act(async () => updateLayout());
  await pass(50);
  renders.mockClear();
  await finishMove();
  // Above the target, by the current height of the tooltip.
  expect([hole(), tipTop(), renders.mock.calls.length]).toEqual(['200,500', 380, 0]);

  fireEvent.click(screen.getByText('End'));
  await act(async () => main.stop());
  expect([hole(), takeEvents()]).toEqual([undefined, ['lower', undefined, 'stop', undefined, 'stop']]);
});

test('a start waits a limited time for its step', async () => {
  const {rerender} = await renderView(page());
  listen();
  await act(async () => main.start('2'));
  await pass(500);
  rerender(page(upper, lower));
  await finishMove();
  expect([hole(), takeEvents()]).toEqual(['200,500', ['start', 'lower']]);
  await act(async () => main.stop());

  rerender(page());
  await act(async () => main.start());
  await pass(3000);
  rerender(page(upper));
  await finishMove();
  expect([hole(), main.canStart, takeEvents()]).toEqual([undefined, true, [undefined, 'stop']]);
});

test('nothing covers the screen when the first target cannot be measured, or the tour ends before it shows', async () => {
  await renderView(page(upper, lower));
  listen();
  await act(async () => {
    main.start();
    main.stop();
  });
  await finishMove();
  expect([hole(), takeEvents()]).toEqual([undefined, ['start', 'upper', undefined, 'stop']]);

  layOut(WINDOW, {upper: NOWHERE});
  await act(async () => main.start());
  await finishMove();
  expect([hole(), takeEvents()]).toEqual([undefined, ['start', 'upper', undefined, 'stop']]);
});

test('starting a tour with another key ends the running one', async () => {
  const OtherPage = () => (
    <>
      <Page zones={[upper]} />
      <TourGuideZone {...lower} tourKey="other">
        <Text>lower</Text>
      </TourGuideZone>
    </>
  );
  await renderView(
    <TourGuideProvider androidStatusBarVisible tooltipComponent={Tip}>
      <OtherPage />
    </TourGuideProvider>,
  );
  await act(async () => main.start());
  await finishMove();
  await act(async () => other.start());
  await finishMove();
  expect(hole()).toBe('200,500');
  await act(async () => main.start());
  await finishMove();
  expect(hole()).toBe('20,100');
});
