import { globSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { glyphs } from '~/assets/glyphs';
import { icons } from '~/assets/icons';
import { glyphOf, pictures } from '~/assets/pictures';
import { findPicture } from './findPicture';

const server = { server_domain: 'https://mobile.test', isDevelopement: false };
const at = (path: string) => ({ address: `https://mobile.test${path}` });

test.each([
  [{ name: 'close' }, { picture: pictures.close }],
  [{ name: 'module-gym' }, { picture: icons['module-gym'] }],
  [{ name: 'close', isRawUrl: true }, { picture: pictures.close }],
  [{ name: 'logo', isUrl: true }, at('/logo')],
  [{ name: '/download/UserFiles/1' }, at('/download/UserFiles/1')],
  [{ name: 'toString' }, at('/toString')],
  [{ name: 'https://a.test/b.png', isRawUrl: true }, { address: 'https://a.test/b.png' }],
  [{ name: 'tabbarNew', category: 'tabBarNav' }, { picture: pictures.defaultIcon }],
  [{ name: 'tabbarNew', category: 'tabBarNav', isUrl: true }, at('/tabbarNew')],
  [{}, undefined],
])('%j', (request, found) => {
  expect(findPicture(request, server)).toEqual(found);
});

test('whoever builds a screen sees that a picture is missing', () => {
  const development = { ...server, isDevelopement: true };
  expect(findPicture({ name: 'nowhere' }, development)).toEqual({ picture: pictures.unicorn, isPlaceholder: true });
  expect(findPicture({ name: '/download/x' }, development)).toEqual(at('/download/x'));
});

test('every picture and icon has its outlines', () => {
  const used = [...Object.values(icons), ...Object.values(pictures).map(glyphOf)];
  expect(used.filter((glyph) => glyph !== undefined && !glyphs[glyph])).toEqual([]);
});

test('screens name only pictures that there are', () => {
  const source = join(__dirname, '..', '..');
  const named = /<PvImage(?:Touchable)?\b[^>]*?\bname="([^"]+)"|\b(?:imageName|iconName)="([^"]+)"/g;
  const missing = globSync('**/*.tsx', { cwd: source })
    .flatMap((file) =>
      [...readFileSync(join(source, file), 'utf8').matchAll(named)].map((match) => [file, match[1] ?? match[2]]),
    )
    .filter(([, name = '']) => !name.includes('/') && !('picture' in (findPicture({ name }, server) ?? {})));
  expect(missing).toEqual([]);
});
