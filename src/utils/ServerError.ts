/** An error with one of the server's codes. */
export class ServerError extends Error {
  readonly code: number;

  constructor({msg, code}: {msg: string; code: number}) {
    super(msg);
    this.code = code;
  }
}
export {ServerError as ServiceError};
