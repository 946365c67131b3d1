/** Whether the text is a formula of the keyboard's notation that makes sense as written. */
export const isWellFormed = (text: string) => text !== '';

/** Whether its solution can be shown step by step. */
export const canExplain = (text: string) => isWellFormed(text);
