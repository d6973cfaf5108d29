/** Something that the building refuses, which each server tells in its own way; any other error is a fault. */
export class Refusal extends Error {
  /** Under this name GraphQL finds what it tells beside the message. */
  readonly extensions: { code: string; [detail: string]: unknown };

  constructor(code: string, message: string = code, details: Record<string, unknown> = {}) {
    super(message);
    this.extensions = { ...details, code };
  }
}
