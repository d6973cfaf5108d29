/*
 * Runs one HTTP server that plays many hosts: the host name of a request picks the server and the
 * region, and the region's building holds the state. A plain request goes through `answer`, which
 * looks for a route and falls back to the client's page or a 404, while an upgrade goes to one of
 * the socket handlers. A region is opened when it is first asked for and then kept, so its sites
 * and sockets share one building. Unless `addressPort` is given, the server must be listening
 * before a region is opened, since its building is given the port.
 */
import './localhost.cjs';
import { once } from 'node:events';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo, Socket } from 'node:net';
import { Building } from './building/building.mts';
import { apiRoutes } from './files/apiRoutes.mts';
import { videoRoutes } from './files/fileRoutes.mts';
import { openGraphql } from './graphql/graphqlServer.mts';
import { allowCrossOrigin, answerWith } from './http/answer.mts';
import { findServer } from './http/hosts.mts';
import { siteOf } from './http/routes.mts';
import { clientRoutes } from './pages/clientRoutes.mts';
import { helpRoutes } from './pages/help.mts';
import { identityProviderRoutes } from './pages/identityProvider.mts';
import { mailRoutes } from './pages/mailRoutes.mts';
import { mobileRoutes } from './pages/mobileRoutes.mts';
import { noPage, openPage } from './pages/page.mts';
import { partnerServerRoutes } from './pages/partnerServers.mts';
import { connectToPushService, pushPath } from './pages/pushSocket.mts';
import { openRealtime } from './realtime/realtimeServer.mts';

/** The servers of one region, which all know the same building. */
const openRegion = (region: string, port: number) => {
  const building = new Building(region, port);
  // One GraphQL server gives both the answer to requests and the handler of upgrades.
  const graphql = openGraphql(building);
  const mobile = siteOf(building, mobileRoutes);
  return {
    building,
    sites: {
      api: siteOf(building, apiRoutes),
      client: siteOf(building, clientRoutes),
      files: siteOf(building, videoRoutes),
      // Gives the same function for whatever method and path, so this host never comes to the 404.
      graphql: () => graphql.answer,
      help: siteOf(building, helpRoutes),
      idp: siteOf(building, identityProviderRoutes),
      mail: siteOf(building, mailRoutes),
      meteor: mobile,
      mobile,
      partners: siteOf(building, partnerServerRoutes),
    },
    sockets: { graphql: graphql.upgrade, realtime: openRealtime(building) },
  };
};

interface Options {
  /** Where to listen; 0 takes a free port. */
  port?: number;
  /** The port in its addresses, when that is another one. */
  addressPort?: number;
  /** The exported page, or the address of the development server that makes it. */
  page?: string;
}

/** Opens the building in this process. */
export const openLocalBuilding = async ({ port = 0, addressPort, page }: Options = {}) => {
  const regions = new Map<string, ReturnType<typeof openRegion>>();
  // Must be called late: `server` is declared further down, and has an address only once it
  // listens.
  const findPort = () => (server.address() as AddressInfo).port;
  const getRegion = (name: string) => {
    // Nothing is awaited between the look-up and the storing, so two requests can't open the same
    // region twice.
    const region = regions.get(name) ?? openRegion(name, addressPort ?? findPort());
    regions.set(name, region);
    return region;
  };
  const clientPage = page ? openPage(page) : noPage;

  const answer = async (request: IncomingMessage, response: ServerResponse) => {
    const { method = 'GET', headers, url: path = '/' } = request;
    const { server, region } = findServer(headers.host);
    if (method === 'OPTIONS' && server !== 'client') return allowCrossOrigin(request, response);
    const url = new URL(path, `http://${headers.host}`);
    // The web application is one for all regions: its pages are told which of them they are about.
    const about = server === 'client' && url.searchParams.get('server');
    // For `?server=second.localhost:8080` it reads `api.second.localhost:8080`, which gives the
    // region `second`. Without `api.` in front, `second` would count as an unknown server, thus as
    // the client, which has no region.
    const found = getRegion(about ? findServer(`api.${about}`).region : region).sites[server](method, url);
    if (found) await answerWith(found, url, request, response);
    else if (server === 'client') clientPage.answer(request, response);
    else response.writeHead(404).end('Not found');
  };

  const connections = new Set<Socket>();
  const server = createServer((request, response) => {
    answer(request, response).catch((error) => {
      // A device may have gone before it had its answer.
      if (response.destroyed) return;
      // Decoding a broken escape such as `%zz` throws a URIError, and `new URL` fails with this
      // code. Both are the request's doing, so they give a 400 and aren't logged.
      const isBadAddress = error instanceof URIError || error.code === 'ERR_INVALID_URL';
      if (!isBadAddress) console.error(error);
      // The status can't change once it is sent. Cutting the connection shows the receiver that
      // the answer is incomplete.
      if (response.headersSent) response.destroy();
      else
        response.writeHead(isBadAddress ? 400 : 500).end(isBadAddress ? 'Not an address' : 'A fault of the building');
    });
  });
  server.on('connection', (socket) => {
    connections.add(socket);
    socket.on('close', () => connections.delete(socket));
  });
  // Here `server` is the name from the host, not the HTTP server. On the GraphQL host the path
  // doesn't matter; on the others it decides.
  server.on('upgrade', (request, socket, head) => {
    const { server, region } = findServer(request.headers.host);
    const { sockets } = getRegion(region);
    if (server === 'graphql') sockets.graphql(request, socket, head);
    else if (request.url === '/websocket') sockets.realtime(request, socket, head);
    else if (request.url?.startsWith(pushPath)) connectToPushService(request, socket, head);
    else socket.destroy();
  });
  server.listen(port);
  // The event comes after `listen` has returned, so it isn't missed. A port that is taken makes
  // this reject.
  await once(server, 'listening');

  return {
    port: findPort(),
    building: getRegion('').building,
    async close() {
      server.close();
      // `close` waits for open connections, and a web socket would keep it waiting.
      for (const socket of connections) socket.destroy();
      await once(server, 'close');
    },
  };
};
