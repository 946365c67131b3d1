import type {FastifyInstance} from 'fastify';
import {type Phase, phases, setPhase} from './handlers/challenges';
import type {Store} from './store';

type Move = {id: number; phase: Phase};
const form = {
  type: 'object',
  required: ['id', 'phase'],
  properties: {id: {type: 'integer'}, phase: {enum: phases}},
};

/** Lets a tournament run, or ends it, at any time. */
export function addChallengeLever(admin: FastifyInstance, store: Store) {
  admin.post<{Body: Move}>('/challenge', {schema: {body: form}}, ({body}) => {
    setPhase(store, body.id, body.phase);
    store.save();
    return {};
  });
}
