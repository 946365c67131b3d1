import {element} from '../kit/dom';
import {Way} from './Way';

/** Through a quiz of so many questions: a stone for each, and a hop from one to the next. */
export class Walk extends Way {
  private readonly stones: HTMLElement[];

  constructor(private readonly questionCount: number) {
    const stones = Array.from({length: questionCount}, () => element('div', 'stone'));
    super(...stones);
    this.stones = stones;
    this.stand(0);
  }

  mark(question: number, right: boolean) {
    this.stones[question]?.classList.add(right ? 'right' : 'wrong');
  }
  hopTo(question: number) {
    this.stand(question);
    this.rabbit.pose(question === this.questionCount ? 'joy' : 'think', '', 'hop');
  }

  private stand(question: number) {
    this.place(Math.min(question + 0.5, this.questionCount) / this.questionCount);
  }
}
