/// <reference types="node" />
// The feedback service: its page is asked for with facts about the user and the device.
import fs from 'node:fs';
import type {FastifyInstance} from 'fastify';
import {announced} from './files';
import type {Store} from './store';

const MAX_LENGTH = 2000;
const messageForm = {
  type: 'object',
  required: ['openid', 'text'],
  properties: {openid: {type: 'string'}, text: {type: 'string', minLength: 1, maxLength: MAX_LENGTH}},
};

/** Escapes "<", so that no text can close the script element. */
const embed = (facts: object) => JSON.stringify(facts).replaceAll('<', String.raw`\u003c`);

export const serveFeedback = (store: Store) => async (app: FastifyInstance) => {
  // The app sends JSON with the type of a form.
  app.addContentTypeParser(
    'application/x-www-form-urlencoded',
    {parseAs: 'string'},
    app.getDefaultJsonParser('error', 'ignore'),
  );
  app.post<{Body: Record<string, unknown>}>('/feedback', ({body}, reply) => {
    const page = fs.readFileSync('backend/pages/feedback/index.html', 'utf8');
    return reply.type('text/html; charset=utf-8').send(announced(page.replace('{}', () => embed(body))));
  });
  app.post<{Body: {openid: string; text: string}}>(
    '/feedback/message',
    {schema: {body: messageForm}},
    ({body: {openid, text}}) => {
      store.send('feedback', `${openid}: ${text}`);
      return {};
    },
  );
};
