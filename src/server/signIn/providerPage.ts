import { showModal } from '~/navigation/operations';

/** One sign-in on an identity provider's page. */
export interface ProviderLogin<Answer = unknown> {
  /** The address of the page. */
  getAuthUrl(): string;
  /** What the provider answers, if this is the address of its answer. */
  readAnswer(url: string): Answer | undefined;
}

/** Shows the page inside the application; gives nothing when the user closed it or was refused there. */
export const showProviderPage = <Answer>(screen: 'login.azure' | 'login.sso', login: ProviderLogin<Answer>) =>
  new Promise<Answer | undefined>((onDone, fail) => {
    // A page that doesn't open answers too: until then no other sign-in can begin.
    showModal({ screen, passProps: { login, onDone } }).then((isOpen) => isOpen || onDone(undefined), fail);
  });
