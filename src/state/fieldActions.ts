import type {UnknownAction} from '@reduxjs/toolkit';

/**
 * The actions of a slice that set one field: each is one line, which makes the creator and tells the reducer. The
 * action holds the new value under the field's name: {type: 'switch_sound', isSound: true}.
 */
export function fieldActions<State extends object>() {
  const fields = new Map<string, keyof State & string>();

  function sets<Type extends string, Field extends keyof State & string>(type: Type, field: Field) {
    fields.set(type, field);
    return (value: State[Field]) => ({type, [field]: value}) as {type: Type} & {[name in Field]: State[Field]};
  }

  /** Other actions leave the very same record. */
  function reduce(state: State, action: UnknownAction): State {
    const field = fields.get(action.type);
    return field ? {...state, [field]: action[field]} : state;
  }

  return {sets, reduce};
}
