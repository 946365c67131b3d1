import {useEffect, useState} from 'react';
import {sampleSize} from 'es-toolkit';
import {ExtraEvent} from '#/data/EventNames';
import {EventManager} from '#/managers/EventManager';

const pools: Record<string, string[]> = {
  11: ['7+3', '7-()=5', '6+()=8', '50+()=70'],
  21: ['23+46', '26-()=17', '13+29=()', '4+7+3+6'],
  31: ['5×7', '123+658', '7×()=28', '72÷[(9-6)×3]'],
  41: ['273×26', '45+(8+37)÷5', '5.6+1.7+4.4+8.3', '17.8-2.55'],
  51: ['38×99+38', '3.85÷7', '1.25×(7×8)', '0.23×14+0.23×86'],
};
const picks: Record<string, string[]> = {};
const keyOf = (id: string) => {
  const key = id.split('_')[0]!;
  return key in pools ? key : key === '61' ? '51' : '11';
};
const listOf = (id: string) => picks[keyOf(id)] ?? pools[keyOf(id)]!.slice(0, 2);

export function useRecommendExplains(id: string) {
  const key = keyOf(id);
  const [shown, setShown] = useState({key, list: listOf(id)});
  useEffect(() => {
    const take = (list: string[]) => setShown({key, list});
    EventManager.getInstance().addListener(ExtraEvent.updateRecommendExplains, take);
    return () => EventManager.getInstance().removeListener(ExtraEvent.updateRecommendExplains, take);
  }, [key]);
  return shown.key === key ? shown.list : listOf(id);
}

export function updateRecommends(id: string) {
  const list = sampleSize(pools[keyOf(id)]!, 2);
  picks[keyOf(id)] = list;
  EventManager.getInstance().sendEvent(ExtraEvent.updateRecommendExplains, list);
}
