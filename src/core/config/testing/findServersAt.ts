/** The application that is loaded from now on finds its servers in the local building on this port. */
export const findServersAt = (port: number, furtherSettings?: Record<string, string>) => {
  const domain = `localhost:${port}`;
  Object.assign(process.env, {
    EXPO_PUBLIC_BUILD: 'local',
    EXPO_PUBLIC_DOMAIN: domain,
    EXPO_PUBLIC_WEB_HOST: `brightlane.${domain}`,
    ...furtherSettings,
  });
};
