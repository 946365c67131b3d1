import type {Store} from '../store';

/** Something that people and tests can change on /admin. `form` is the JSON schema of what they send. */
type Lever = {form: object; pull(store: Store, sent: never): void};

/** The store is saved after `pull`. */
export const lever = <Sent>(form: object, pull: (store: Store, sent: Sent) => void): Lever => ({form, pull});

/** All fields are required, unless `more` says otherwise. */
export const objectOf = (properties: object, more?: object) => ({
  type: 'object',
  required: Object.keys(properties),
  properties,
  ...more,
});

export const notFound = (message: string) => Object.assign(new Error(message), {statusCode: 404});
