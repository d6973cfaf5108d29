/** An error that came up while a screen was drawn, with what is needed to find its cause. */
export class PvError extends Error {
  readonly condoId: string;
  readonly screenId: string;
  readonly userId: string;
  readonly userEmail: string;
  readonly componentStack: string;

  constructor(
    message: string,
    condoId: string,
    screenId: string,
    userId: string,
    userEmail: string,
    componentStack: string,
  ) {
    super(message);
    this.name = 'PvError';
    this.condoId = condoId;
    this.screenId = screenId;
    this.userId = userId;
    this.userEmail = userEmail;
    this.componentStack = componentStack;
  }
}
