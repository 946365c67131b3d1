import {CrashReportModule} from '../../modules/CrashReportModule';
import {XlogModule} from '../../modules/XlogModule';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {maskPersonal, maskSecrets} from './maskSecrets';

const ERROR_TAG = 'App Error';

/** A circular object, or one whose members throw, must not make the log call fail. */
const readable = <T>(read: () => T) => {
  try {
    return read();
  } catch {
    return '[object]';
  }
};
/** Like `Array.join`: empty for null and undefined. */
const plainText = (value: unknown) => readable(() => [value].join());
/** Errors are not written as JSON, which would be "{}". */
const jsonText = (value: unknown) =>
  typeof value === 'object' && !(value instanceof Error) ? readable(() => JSON.stringify(value)) : plainText(value);

const fileText = (value: unknown) =>
  value instanceof Error ? `${plainText(value)}\n${value.stack ?? ''}` : jsonText(value);

let lines = 0;

const print = (level: 'log' | 'warn' | 'error', args: unknown[], fileLevel: 'i' | 'd' | 'w' | 'e' = 'i') => {
  lines += 1;
  const masked = args.map(value => readable(() => maskSecrets(value)));
  console[level](`[id:${lines}]`, ...masked);
  readable(() => XlogModule?.write?.(fileLevel, maskPersonal(masked.map(fileText).join(' '))));
  return masked;
};
const report = (eventName: string, reason: string) =>
  AnalyticsModule.track(eventName, {fail_reason: reason, dev_module_name: 'app'});

const complain = (level: 'warn' | 'error', args: unknown[]) => {
  const text = print(level, args, level === 'warn' ? 'w' : 'e')
    .map(plainText)
    .join(',');
  CrashReportModule?.captureMessage?.(text, level === 'warn' ? 'warning' : 'error').catch((reason: unknown) =>
    console.warn('No crash report : ', reason),
  );
  report(level, text);
};

/**
 * The app's only logger, which also writes the phone's log files. It works from the start of the app, never throws, and
 * masks secrets in every line.
 */
export class Log {
  static i(...args: unknown[]) {
    print('log', args);
  }
  /** Also sends an analytics event, with objects as JSON. */
  static d(...args: unknown[]) {
    report('debug', print('log', args, 'd').map(jsonText).join(','));
  }
  /**
   * Also sends a crash report and an analytics event. These show objects only as "[object Object]", so pass them as
   * JSON.
   */
  static w(...args: unknown[]) {
    complain('warn', args);
  }
  static e(...args: unknown[]) {
    complain('error', args);
  }
}

/** One readable text for any thrown value. */
export function prettyErrorStr(title = 'Unknown Error', error: unknown = {}, isFatal = false) {
  const [detail, stack = ''] = error instanceof Error ? [String(error), error.stack] : [pretty(error)];
  return `${ERROR_TAG}${isFatal ? '(Fatal)' : ''}: ${title} -> \n${detail}\n${stack}`;
}
const pretty = (value: unknown) => readable(() => JSON.stringify(value, null, 2)) ?? String(value);

/** Shows in a phone's log that the script still runs. */
setInterval(() => Log.i('checkLogServiceStatus'), 3000);
