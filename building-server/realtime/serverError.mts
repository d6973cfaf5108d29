/** A refusal that the device is told; any other error is a fault of the building. */
export class ServerError extends Error {
  readonly error: string | number;
  readonly reason: string;
  readonly details?: unknown;

  constructor(error: string | number, reason: string, details?: unknown) {
    super(`${reason} [${error}]`);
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
