import { Refusal } from '../building/refusal.mts';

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

const codes: Record<string, number> = { BAD_REQUEST: 400, FORBIDDEN: 403, NOT_FOUND: 404 };

const toServerError = (error: unknown) => {
  if (error instanceof ServerError) return error;
  if (error instanceof Refusal) {
    const { code, error: name, details } = error.extensions;
    return new ServerError((name as string | number | undefined) ?? codes[code] ?? 400, error.message, details);
  }
  console.error(error);
  return new ServerError(500, 'Internal server error');
};

export const describeError = (error: unknown) => {
  const told = toServerError(error);
  return { error: told.error, reason: told.reason, details: told.details, message: told.message };
};
