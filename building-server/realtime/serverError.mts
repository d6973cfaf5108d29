/** A refusal that the device is told; any other error is a fault of the building. */
export class ServerError extends Error {
  readonly error: string | number;
  /** A text, or the record that stands against the call. */
  readonly reason: string | object;
  readonly details?: unknown;

  constructor(error: string | number, reason: string | object, details?: unknown) {
    super(typeof reason === 'string' ? `${reason} [${error}]` : `[${error}]`);
    this.error = error;
    this.reason = reason;
    this.details = details;
  }
}

export const describeError = (error: unknown) => {
  if (!(error instanceof ServerError)) console.error(error);
  const told = error instanceof ServerError ? error : new ServerError(500, 'Internal server error');
  return { error: told.error, reason: told.reason, details: told.details, message: told.message };
};
