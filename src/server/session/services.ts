const startOrder = [
  'redirections',
  'serverStrings',
  'users',
  'company',
  'attendance',
  'requestCenter',
  'comments',
  'tracker',
  'menu',
  'statistics',
] as const;
type SessionServiceName = (typeof startOrder)[number];

const stopOrder: SessionServiceName[] = [
  'redirections',
  'menu',
  'users',
  'attendance',
  'company',
  'statistics',
  'tracker',
];

/** Something that lives as long as a login. */
interface SessionService {
  /** Its place in the order; services without one come last. */
  name?: SessionServiceName;
  /** Runs at every login and again at every reconnection, so it first ends what still runs. */
  init?(): unknown;
  unload?(): unknown;
  /** The user leaves this device, and not just this region. */
  leaveDevice?(): unknown;
  /** The login is over for good, by a full logout or a refusal: removes what the device still keeps of its user. */
  forgetUser?(): unknown;
  /** The building of a notification or link that waits to be opened. */
  pendingCondoId?(): string | undefined;
}

const services: SessionService[] = [];

export const registerSessionService = (service: SessionService) => {
  services.push(service);
};

const inOrder = (order: readonly SessionServiceName[]) => {
  const place = ({ name }: SessionService) => {
    const index = name ? order.indexOf(name) : -1;
    return index < 0 ? order.length : index;
  };
  return [...services].sort((a, b) => place(a) - place(b));
};

/** One failing service must not keep the others from starting or stopping. */
const attempt = async (operation: () => unknown) => {
  try {
    await operation();
  } catch (error) {
    console.warn('A service of the session failed', error);
  }
};

export const startSessionServices = () => {
  for (const service of inOrder(startOrder)) void attempt(() => service.init?.());
};

export const stopSessionServices = () => {
  for (const service of inOrder(stopOrder)) void attempt(() => service.unload?.());
};

/** Completes once every service has taken its leave, so that a request of theirs still carries the login. */
export const leaveDevice = async () => {
  await Promise.all(services.map((service) => attempt(() => service.leaveDevice?.())));
};

/** Runs after every full logout and every refusal, one service after the other. */
export const forgetUser = async () => {
  for (const service of services) await attempt(() => service.forgetUser?.());
};

export const pendingCondoId = () => {
  for (const service of services) {
    const condoId = service.pendingCondoId?.();
    if (condoId) return condoId;
  }
  return undefined;
};
