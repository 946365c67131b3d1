/** One way to answer a question. It reports each answer, and then `refuse` or `reveal` is called. */
export type Input = {
  /** Placed below the question, or beside it on a wide screen. */
  readonly view: HTMLElement;
  /** Replaces the blank of the formula, or is placed below the picture. */
  readonly field?: HTMLElement;
  /** Lies over the picture. */
  readonly overlay?: HTMLElement;
  /** A key of a real keyboard, as `KeyboardEvent.key` names it. */
  type?(key: string): void;
  /** The answer was wrong, and the child has another try. */
  refuse(given: string): void;
  /** Shows the right answer and disables the input. Returns the element with the answer. */
  reveal(answer: string): HTMLElement | undefined;
};
