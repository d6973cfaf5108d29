/*
 * Stores uploaded files and gives them back, together with the drawings that the building holds as
 * SVG text. Uploads for files and for videos share `keepFile`, which differs only in the form part
 * it reads, and almost all reading ends in `giveFile`, which finds a file by its id alone. The
 * folder or section in an address plays no part in finding it.
 */
import { findSession } from '../building/accounts.mts';
import type { Building } from '../building/building.mts';
import { drawFilm } from '../building/drawings.mts';
import { files } from '../building/files.mts';
import { newId } from '../building/ids.mts';
import { readForm } from '../http/answer.mts';
import type { Route, Visit } from '../http/routes.mts';

const widths: Record<string, number> = { thumbnail40: 40, avatar: 160, thumbnail: 200, preview: 400, large: 1200 };

/** Drawn pictures come in the size asked for, uploaded files as they are. */
const giveFile = (building: Building, id = '', size: string | null = null) => {
  const file = building.get(files, id);
  if (!file) return new Response('File not found', { status: 404 });
  const { content, mime } = file;
  // Text is taken for a drawing and gets a width: "thumbnail40" gives 40, an unknown or absent
  // size 800. Uploads are stored as bytes, so even an uploaded SVG goes out unchanged.
  const body =
    typeof content === 'string' ? content.replace('<svg', `<svg width="${widths[size ?? ''] ?? 800}"`) : content;
  return new Response(body as BodyInit, {
    headers: { 'content-type': mime, 'cache-control': 'public, max-age=86400' },
  });
};

const keepFile = async (building: Building, { request }: Visit, part: string) => {
  const { folder, [part]: file } = await readForm(request);
  // Someone who signs up has no login yet, and proves with a document who they are.
  const isProof = folder === 'user-justif';
  const isSignedIn = findSession(building, request.headers.get('authorization') ?? '') !== undefined;
  // Checked before the file, so a request with neither login nor file gets 403, not 400.
  if (!isSignedIn && !isProof) return new Response('Not signed in', { status: 403 });
  if (!(file instanceof File)) return new Response('No file', { status: 400 });
  const _id = newId();
  building.put(files, { _id, name: file.name, mime: file.type, content: new Uint8Array(await file.arrayBuffer()) });
  return Response.json({ fileId: _id });
};

const giveAt: Route = (building, { path, url }) => giveFile(building, path.id, url.searchParams.get('size'));

export const fileRoutes: Record<string, Route> = {
  'POST /files/upload': (building, visit) => keepFile(building, visit, 'file'),
  'GET /files/:folder/:id': giveAt,
  'GET /images/:id': giveAt,
  'GET /download/:section/:id/:size/:name': (building, { path }) => giveFile(building, path.id, path.size),
};

/**
 * "GET /images/:id" is also a key of `fileRoutes` with another answer, so spreading both into one
 * table would lose one of them.
 */
export const videoRoutes: Record<string, Route> = {
  'POST /videos': (building, visit) => keepFile(building, visit, 'video'),
  'GET /videos/:id': giveAt,
  'GET /images/:id': (building, { path }) => {
    const film = building.get(files, path.id);
    if (!film) return new Response('Film not found', { status: 404 });
    // The still is a file of its own under another id. A film without one gets a drawn picture.
    if (film.stillId) return giveFile(building, film.stillId);
    return new Response(drawFilm(), { headers: { 'content-type': 'image/svg+xml' } });
  },
};
