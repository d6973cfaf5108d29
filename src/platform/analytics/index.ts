/** A service to which usage events are sent. Its kit is large, and loaded when there is a key for it. */
const loadKit = () => import('@amplitude/analytics-react-native');

let kit: Awaited<ReturnType<typeof loadKit>> | undefined;

/** Starts, or starts again for another user. */
export const startUsageAnalytics = async (apiKey: string, userId: string) => {
  kit ??= await loadKit();
  const options = {
    attribution: { trackPageViews: true },
    trackingSessionEvents: true,
    serverZone: 'EU',
    trackingOptions: { ipAddress: false },
    remoteConfig: { fetchRemoteConfig: false },
  } as const;
  await kit.init(apiKey, userId, options).promise;
  await kit.flush().promise;
};

export const describeUser = async (properties: Record<string, string>) => {
  if (!kit) return;
  const identity = new kit.Identify();
  for (const [name, value] of Object.entries(properties)) identity.set(name, value);
  await kit.identify(identity).promise;
};

export const trackUsage = async (event: string, properties: Record<string, unknown>) => {
  await kit?.track(event, properties).promise;
};

/** Forgets the user. */
export const resetUsageAnalytics = () => kit?.reset();
