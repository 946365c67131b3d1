/** One way to answer a question. It calls back with what the child gave, and is then told what came of it. */
export type Input = {
  /** Stands below the question, or beside it on a wide screen. */
  readonly view: HTMLElement;
  /** Takes the place of the formula's blank, or stands below the picture. */
  readonly field?: HTMLElement;
  /** Lies over the picture. */
  readonly overlay?: HTMLElement;
  /** A key of a real keyboard, as `KeyboardEvent.key` names it. */
  type?(key: string): void;
  /** The answer was wrong, and the child has another try. */
  refuse(given: string): void;
  /** Shows the right answer and takes no further one. Returns the element that holds it. */
  reveal(answer: string): HTMLElement | undefined;
};
