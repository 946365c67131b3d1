import {u} from '../kit/unit';
import {answerCardsStyle} from './AnswerCards';
import {duelStyle} from './Duel';
import {faceStyle} from './face';
import {fieldStyle} from './field';
import {keypadStyle} from './Keypad';
import {listeningStyle} from './Listening';
import {livesStyle} from './Lives';
import {placingStyle} from './placingStyle';
import {pointsSignStyle} from './PointsSign';
import {questionCardStyle} from './questionCard';
import {raceStyle} from './Race';
import {titleSignStyle} from './titleSign';
import {walkStyle} from './Walk';
import {wayStyle} from './Way';
import {writingStyle} from './writing';

// `--side` is the distance of the rabbit's path from the edges of the card below it; `--sky` is the height above the
// card. `--answers` is the least height for cards, keys or pieces below a picture.
const layout = `
.quiz {
  --side: ${u(18)}; --sky: calc(84 * var(--u) + (100cqh - 640 * var(--u)) * 0.25);
  grid-template:
    'leave above explain pause' auto 'way way way way' var(--sky) 'task task task task' minmax(0, 1fr) /
    auto minmax(0, 1fr) auto auto;
}
.task {
  --answers: ${u(128)}; grid-area: task; min-height: 0; display: grid;
  grid-template: 'heading' auto 'answers' minmax(0, 1fr) / minmax(0, 1fr);
}
.pictured { grid-template: 'heading' auto 'shown' minmax(0, auto) 'answers' minmax(var(--answers), 1fr) / minmax(0, 1fr); }
@container game (orientation: landscape) {
  .quiz { --side: ${u(64)}; --sky: calc(32 * var(--u) + (100cqh - 380 * var(--u)) * 0.4); }
  .pictured {
    grid-template: 'heading heading' auto 'shown answers' minmax(0, 1fr) / minmax(0, 1fr) minmax(0, 1fr);
    gap: ${u(14)} ${u(20)};
  }
}
`;

export const quizStyle = [
  layout,
  wayStyle,
  walkStyle,
  duelStyle,
  listeningStyle,
  livesStyle,
  raceStyle,
  pointsSignStyle,
  titleSignStyle,
  questionCardStyle,
  writingStyle,
  faceStyle,
  fieldStyle,
  answerCardsStyle,
  keypadStyle,
  placingStyle,
].join('');
