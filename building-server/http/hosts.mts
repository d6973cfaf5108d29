const servers = ['mobile', 'meteor', 'files', 'api', 'graphql', 'mail', 'idp', 'help', 'partners'] as const;

/**
 * Which server a host name means. A region is a label between the server's name and the domain, as in
 * `mobile.second.localhost`. Any other host is the client's web application.
 */
export const findServer = (host = '') => {
  const [first, ...domain] = host.replace(/:\d+$/, '').split('.');
  const server = servers.find((name) => name === first) ?? ('client' as const);
  return { server, region: server === 'client' ? '' : domain.slice(0, -1).join('.') };
};
