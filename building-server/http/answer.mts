import type { IncomingMessage, ServerResponse } from 'node:http';
import { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import type { ReadableStream } from 'node:stream/web';

const crossOrigin = { 'access-control-allow-origin': '*', 'access-control-expose-headers': '*' };

/** The browser asks whether the page may call another origin: here it may. */
export const allowCrossOrigin = ({ headers }: IncomingMessage, response: ServerResponse) => {
  response.writeHead(204, {
    ...crossOrigin,
    'access-control-allow-methods': 'GET, POST, PUT, DELETE',
    // A star would leave out the header Authorization.
    'access-control-allow-headers': headers['access-control-request-headers'] ?? '*',
    'access-control-max-age': '7200',
  });
  response.end();
};

/** Hands the request over in the form that web standards give it, and sends back the response. */
export const answerWith = async (
  answer: (request: Request) => Response | Promise<Response>,
  url: URL,
  incoming: IncomingMessage,
  outgoing: ServerResponse,
) => {
  const { method = 'GET', headers } = incoming;
  const hasBody = method !== 'GET' && method !== 'HEAD';
  const request = new Request(url, {
    method,
    headers: headers as Record<string, string>,
    ...(hasBody && { body: Readable.toWeb(incoming) as BodyInit, duplex: 'half' }),
  });
  const response = await answer(request);
  outgoing.writeHead(response.status, { ...Object.fromEntries(response.headers), ...crossOrigin });
  if (response.body) await pipeline(Readable.fromWeb(response.body as ReadableStream), outgoing);
  else outgoing.end();
};

/** The fields and files of a form. (The project's types of forms are React Native's, which can't read one.) */
export const readForm = async (request: Request): Promise<Record<string, string | File>> =>
  Object.fromEntries((await request.formData()) as unknown as Iterable<[string, string | File]>);
