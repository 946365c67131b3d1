import type {UnknownAction} from '@reduxjs/toolkit';

/**
 * The actions of a slice that set one field. `sets` makes the action creator and registers the field with the reducer.
 * The action holds the new value under the field's name: {type: 'switch_sound', isSound: true}.
 */
export function fieldActions<State extends object>() {
  const fields = new Map<string, keyof State & string>();

  function sets<Type extends string, Field extends keyof State & string>(type: Type, field: Field) {
    fields.set(type, field);
    return (value: State[Field]) => ({type, [field]: value}) as {type: Type} & {[name in Field]: State[Field]};
  }

  /** Returns the same object for all other actions. */
  function reduce(state: State, action: UnknownAction): State {
    const field = fields.get(action.type);
    return field ? {...state, [field]: action[field]} : state;
  }

  return {sets, reduce};
}
