import type {Properties} from './names';

/** By `$element_id`: properties that a click on the element gets, each with the path of its value. */
export const trackEventMap = new Map<string, {data?: Record<string, string>}>();

type ClickParameters = {
  /** What the element reports; it is filled in place. */
  sensorsdataparams: Properties;
  /** Further values that a path may name; they are not reported themselves. */
  privateSensorsdataparams?: Properties;
};

const valueAt = (values: unknown, path: string) =>
  path.split('.').reduce<unknown>((value, name) => (value as Properties | null | undefined)?.[name], values);

export function trackEventMapFunction({sensorsdataparams, privateSensorsdataparams}: ClickParameters) {
  const data = trackEventMap.get(String(sensorsdataparams.$element_id))?.data;
  if (!data) return sensorsdataparams;

  const values = {...privateSensorsdataparams, ...sensorsdataparams};
  for (const [name, path] of Object.entries(data)) {
    const value = valueAt(values, path);
    sensorsdataparams[name] = typeof value === 'string' || typeof value === 'number' ? value : JSON.stringify(value);
  }
  console.log('tempSensorsdataparams', sensorsdataparams);
  return sensorsdataparams;
}
