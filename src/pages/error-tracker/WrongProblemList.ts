import {compact} from 'es-toolkit';
import {observable} from '#/common/observable';
import type {WrongProblem, WrongProblemPage} from '#/data/types/practice';
import {ApolloManager} from '#/managers/ApolloManager';
import {logFailure} from '#/utils/logFailure';

/** The problems of one local day, in one row. */
export interface DayGroup {
  /** Such as "2024.3.5". */
  date: string;
  data: [WrongProblem[]];
}

interface State {
  /** Of the first page. */
  status: 'loading' | 'success' | 'error';
  sections: DayGroup[];
}

const BATCH_SIZE = 20;

/** By day in the device's time zone. Days and problems keep the server's order. */
export function groupByDay(sections: DayGroup[], problems: WrongProblem[]): DayGroup[] {
  const days = new Map(sections.map(({date, data}) => [date, data[0]]));
  for (const problem of problems) {
    const time = new Date(problem.create_time * 1000);
    const date = [time.getFullYear(), time.getMonth() + 1, time.getDate()].join('.');
    days.set(date, [...(days.get(date) ?? []), problem]);
  }
  return Array.from(days, ([date, row]) => ({date, data: [row]}));
}

export const keyOf = ({ps_id, problem_id, create_time}: WrongProblem) => `${ps_id} ${problem_id} ${create_time}`;

/** The wrong problems of one level, page by page. Another level or a reload needs a new instance. */
export class WrongProblemList {
  readonly state = observable<State>({status: 'loading', sections: []});
  private cursor = 0;
  private hasMore = true;
  private isRequestInFlight = false;
  private readonly known = new Set<string>();

  constructor(private readonly levelId: number) {}

  private setState = (change: Partial<State>) => this.state.set(state => ({...state, ...change}));

  /** Loads the next page. After a failure the same page is asked for again. */
  getWrongProblemsSequential = async () => {
    if (this.isRequestInFlight || !this.hasMore) return;
    this.isRequestInFlight = true;
    if (this.state.get().status === 'error') this.setState({status: 'loading'});
    const page = await logFailure('A page of wrong problems', () => this.request());
    this.isRequestInFlight = false;
    if (page) this.take(page);
    else if (this.state.get().status === 'loading') this.setState({status: 'error'});
  };

  private request = () => ApolloManager.getInstance().wrongProblemsSequential(this.levelId, BATCH_SIZE, this.cursor);

  private take({cursor, wrong_problems}: WrongProblemPage) {
    const problems = compact(wrong_problems ?? []);
    this.cursor = cursor || this.cursor;
    this.hasMore = (wrong_problems?.length ?? 0) >= BATCH_SIZE;
    // Pages overlap if the list has grown on the server between two requests.
    const added = problems.filter(problem => !this.known.has(keyOf(problem)));
    added.forEach(problem => this.known.add(keyOf(problem)));
    this.setState({status: 'success', sections: groupByDay(this.state.get().sections, added)});
  }
}
