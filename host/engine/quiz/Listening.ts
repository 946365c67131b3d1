/*
 * Asks a question by voice: the card shows a speaker button instead of the sum, and the written
 * sum takes over once the question is settled or the voice fails. Round puts `card` on the page
 * before it calls `say()`, and calls it again from `goOn()` if the question is still open.
 * `stop()` silences the voice without showing anything, while `reveal()` also swaps the line.
 */
import {C, type Language, shade} from '../../../content/art/kit';
import type {Question} from '../../../content/questions/types';
import {button, drawing, element} from '../kit/dom';
import {speakerGlyph} from '../kit/glyphs';
import type {Host} from '../kit/Host';
import {texts} from '../kit/texts';
import {u} from '../kit/unit';
import type {Input} from './Input';
import {heading, sumLine} from './questionCard';

export const listeningStyle = `
.speaker {
  position: relative; flex: none; width: ${u(66)}; height: ${u(66)}; padding: ${u(13)}; border-radius: 50%;
  background: ${C.violet}; box-shadow: 0 ${u(5)} 0 ${shade(C.violet, 0.5)};
}
.speaker svg { display: block; width: 100%; height: auto; }
.speaker:active { transform: translateY(${u(4)}); box-shadow: none; }
.speaker.speaking::before, .speaker.speaking::after {
  content: ''; position: absolute; inset: 0; border-radius: 50%; border: ${u(3)} solid ${C.violet};
  animation: ring 1.2s ease-out infinite;
}
.speaker.speaking::after { animation-delay: 0.6s; }
.shown .sum.heard { min-height: ${u(72)}; }
.shown .sum.unseen { gap: ${u(20)}; font-size: ${u(32)}; }
@keyframes ring { from { opacity: 0.7; } to { transform: scale(1.5); opacity: 0; } }
`;

/** A sum that is read out, and shown only when it is solved. */
export class Listening {
  private readonly speaker: HTMLElement;
  private readonly line: HTMLElement;
  readonly card: HTMLElement[];

  constructor(
    private readonly question: Question,
    private readonly language: Language,
    private readonly voice: NonNullable<Host['voice']>,
    private readonly field: Input['field'],
  ) {
    this.speaker = button('speaker', texts.hearAgain[language], () => this.say(), drawing('', speakerGlyph));
    // An input with a `field`, such as Placing with its boxes, has it beside the speaker, so the
    // child can answer while the sum is still hidden.
    this.line = element('div', 'sum heard unseen', this.speaker, ...(field ? [field] : []));
    const shown = element('div', 'shown', element('div', 'card', this.line));
    this.card = [heading(texts.listen[language], language), shown];
  }

  say() {
    this.speaker.classList.add('speaking');
    this.voice.say(this.question.text).then(
      () => this.speaker.classList.remove('speaking'),
      // If the sum cannot be read out, it is shown.
      () => this.reveal(),
    );
  }
  stop() {
    this.speaker.classList.remove('speaking');
    this.voice.stop();
  }
  /** Shows the sum, after the answer or if it cannot be heard. */
  reveal() {
    this.stop();
    // The replaced line has no parent any more, so a second call, such as a voice that fails after
    // the answer, only stops the voice.
    if (!this.line.parentElement) return;
    const line = sumLine(this.question, this.language, this.field);
    line.classList.add('heard');
    this.line.replaceWith(line);
  }
}
