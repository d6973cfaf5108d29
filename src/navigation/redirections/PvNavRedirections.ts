import { distinctUntilChanged, map } from 'rxjs';
import { DovraPortal } from '~/core/regions';
import { watchLinks } from '~/platform/links';
import { Meteor } from '~/server/meteor';
import { SamlLogin } from '~/server/signIn/samlLogin';
import { isInOnboarding } from '../firstScreen';
import { getFeatureModules } from '../registry';
import { isOfflineLink, parseLink } from './links';
import { openTarget } from './openTarget';
import { PushNotifications } from './PushNotifications';
import { followReadiness, getReadiness, readinessChanges, setLogged } from './readiness';
import { type RedirectionRequest, type RequestType, requestTypes } from './request';
import { findTarget, opensLoggedOut } from './targets';

interface KeptRequest {
  request: RedirectionRequest;
  /** Who was signed in when it came. In another region the same person has another id, so a change of region forgets it. */
  userId?: string;
}

const getUser = () => (Meteor.loaded ? Meteor.user : {});

/** Whether the state of the login lets a request go on at all. */
const canContinue = ({ type, url }: RedirectionRequest) => {
  if (type === 'shortcut') return true;
  const user = getUser();
  if (isInOnboarding(user)) return false;
  if (type === 'deeplink' && url !== undefined && isOfflineLink(url)) return true;
  // To find its screen may already do something, such as a check-in, and must not happen twice.
  return Boolean(user._id) && getReadiness() === 'ready';
};

/** Brings notifications, links and shortcuts to their screens, as soon as the application can show them. */
class PvNavRedirectionsClass {
  /** What waits, one of each type. */
  readonly #kept = new Map<RequestType, KeptRequest>();
  #isReplaying = false;

  start() {
    followReadiness();
    readinessChanges.subscribe(() => this.#replay());
    readinessChanges
      .pipe(map(getReadiness), distinctUntilChanged())
      .subscribe((state) => state === 'ready' && PushNotifications.load());
    // What waits to be opened in a region that doesn't let the user in would lead there again and again.
    DovraPortal.returns.subscribe(() => this.#kept.clear());
    PushNotifications.start((request) => this.handleRedirectionData(request));
    watchLinks((address) => this.openLink(address));
  }

  onUserLogged() {
    setLogged(true);
  }

  onUserLoggedOut() {
    setLogged(false);
  }

  openLink(address: string) {
    if (SamlLogin.onLoginCallback(address)) return;
    const request = parseLink(address, getFeatureModules());
    if (request) this.handleRedirectionData(request);
  }

  /** Opens a screen of a module as a tile of the home screen does. */
  openShortcut(key: string, extraKey?: string, data: Record<string, unknown> = {}) {
    return this.handleRedirectionData({ type: 'shortcut', key, extraKey, data });
  }

  /** Keeps a link for after a change of region; without one, forgets it. */
  setPendingUrl(address?: string) {
    const request = address && parseLink(address, getFeatureModules());
    if (request) this.#kept.set('deeplink', { request });
    else if (!address) this.#kept.delete('deeplink');
  }

  pendingCondoId() {
    return (this.#kept.get('pn') ?? this.#kept.get('deeplink'))?.request.condoId;
  }

  async handleRedirectionData(request: RedirectionRequest) {
    const kept = { request, userId: getUser()._id };
    if (!(await this.#attempt(kept))) this.#kept.set(request.type, kept);
  }

  /** Answers false when the request has to wait; one that fails is over. */
  async #attempt(kept: KeptRequest) {
    try {
      return await this.#open(kept);
    } catch (error) {
      console.warn('A request from outside could not be opened', error);
      return true;
    }
  }

  async #open(kept: KeptRequest) {
    const { request } = kept;
    if (getReadiness() === 'not-ready' || !canContinue(request)) return false;
    const modules = getFeatureModules();
    const { _id: userId, role } = getUser();
    const target = await findTarget(modules, request, role === 'occupant' || role === 'manager' ? role : undefined);
    if (!target) return true;
    const isLoggedOut = opensLoggedOut(modules, target, Boolean(userId));
    if (getReadiness() !== (isLoggedOut ? 'connected' : 'ready')) return false;
    const { selectedRegion } = DovraPortal;
    if (target.condoId && (await DovraPortal.switchServerFromCondo(target.condoId))) {
      kept.userId = undefined;
      // The session there opens it. A region that can't be reached isn't tried again.
      return DovraPortal.selectedRegion === selectedRegion;
    }
    await openTarget(target, isLoggedOut, request.type === 'shortcut');
    return true;
  }

  /** Lets the first request go on that can; one that another user left behind is forgotten. */
  async #replay() {
    if (this.#isReplaying) return;
    this.#isReplaying = true;
    const current = getUser()._id;
    for (const type of requestTypes) {
      const kept = this.#kept.get(type);
      if (!kept) continue;
      const isOthers = current && kept.userId && kept.userId !== current;
      const isDone = isOthers || (await this.#attempt(kept));
      if (isDone && this.#kept.get(type) === kept) this.#kept.delete(type);
      if (isDone && !isOthers) break;
    }
    this.#isReplaying = false;
  }
}

export const PvNavRedirections = new PvNavRedirectionsClass();
