import { createReadStream, statSync } from 'node:fs';
import { type IncomingMessage, request, type ServerResponse } from 'node:http';
import { extname, join, normalize } from 'node:path';

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.json': 'application/json',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
};

/** The application's own page: an exported folder, or the address of the development server that makes it. */
export const servePage = (page: string) => (page.startsWith('http') ? fromServer(new URL(page)) : fromFolder(page));

const fromFolder = (folder: string) => (req: IncomingMessage, res: ServerResponse) => {
  const path = new URL(req.url ?? '/', 'http://page').pathname;
  let file = join(folder, normalize(decodeURIComponent(path)));
  if (!file.startsWith(folder) || !statSync(file, { throwIfNoEntry: false })?.isFile()) {
    file = join(folder, 'index.html');
  }
  res.setHeader('content-type', types[extname(file)] ?? 'application/octet-stream');
  createReadStream(file)
    .on('error', () => res.writeHead(404).end())
    .pipe(res);
};

const fromServer = (server: URL) => (req: IncomingMessage, res: ServerResponse) => {
  const answer = request(
    { host: server.hostname, port: server.port, path: req.url, method: req.method, headers: req.headers },
    (page) => {
      res.writeHead(page.statusCode ?? 502, page.headers);
      page.pipe(res);
    },
  );
  answer.on('error', () => res.writeHead(502).end('The development server is not there yet.'));
  req.pipe(answer);
};
