type Step = () => void;

const forget: Step[] = [];
const load: Step[] = [];

/** `step` empties what a manager holds in memory of the user who is about to leave. It writes nothing. */
export const onUserLeave = (step: Step) => void forget.push(step);
/** `step` loads what the user who has just come in has stored. It waits for nothing: a write could come first. */
export const onUserEnter = (step: Step) => void load.push(step);

export const forgetUser = () => forget.forEach(step => step());
export const loadUser = () => load.forEach(step => step());
