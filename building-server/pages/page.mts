import { createReadStream, type Stats, statSync } from 'node:fs';
import { type IncomingMessage, request, type ServerResponse } from 'node:http';
import { extname, join, normalize } from 'node:path';
import { pipeline, type Readable, type Writable } from 'node:stream';

interface Page {
  answer(request: IncomingMessage, response: ServerResponse): void;
}

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.json': 'application/json',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.svg': 'image/svg+xml',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.woff2': 'font/woff2',
  '.wasm': 'application/wasm',
};

/** The application's own page: an exported folder, or the address of the development server that makes it. */
export const openPage = (page: string): Page =>
  page.startsWith('http') ? fromServer(new URL(page)) : fromFolder(normalize(page));

/** In tests that need none. */
export const noPage: Page = {
  answer: (_request, response) => response.writeHead(404).end('No page here'),
};

/** A browser may turn away in the middle: then both ends are closed, and that is no fault. */
const send = (from: Readable, to: Writable) => {
  if (to.destroyed) from.destroy();
  else pipeline(from, to, () => undefined);
};

const statFile = (file: string): Stats | undefined => {
  const stats = statSync(file, { throwIfNoEntry: false });
  return stats?.isFile() ? stats : undefined;
};

const fromFolder = (folder: string): Page => ({
  answer({ url = '/', headers }, response) {
    const path = normalize(decodeURIComponent(new URL(url, 'http://page').pathname));
    // Every address of the application is the same page; only what looks like a file can be missing.
    const file = join(folder, extname(path) ? path : 'index.html');
    const stats = statFile(file);
    if (!stats) return response.writeHead(404).end('Not found');

    const tag = `"${stats.mtimeMs}-${stats.size}"`;
    const hasHashedName = /^\/(_expo|assets)\//.test(path);
    response.setHeader('etag', tag);
    response.setHeader('cache-control', hasHashedName ? 'public, max-age=31536000, immutable' : 'no-cache');
    response.setHeader('content-type', types[extname(file)] ?? 'application/octet-stream');
    if (headers['if-none-match'] === tag) return response.writeHead(304).end();

    const isCompressed = /\bgzip\b/.test(String(headers['accept-encoding'])) && statFile(`${file}.gz`);
    if (isCompressed) response.setHeader('content-encoding', 'gzip');
    send(createReadStream(isCompressed ? `${file}.gz` : file), response);
  },
});

const fromServer = ({ hostname, port }: URL): Page => ({
  answer(incoming, response) {
    const { url: path, method, headers } = incoming;
    const forwarded = request({ hostname, port, path, method, headers }, (answer) => {
      response.writeHead(answer.statusCode ?? 502, answer.headers);
      send(answer, response);
    });
    forwarded.on('error', () => {
      if (response.headersSent) response.destroy();
      else response.writeHead(502).end('The development server is not there yet.');
    });
    send(incoming, forwarded);
  },
});
