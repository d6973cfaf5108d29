import { drawLogo } from '../../building/drawings.mts';
import { pictureFile, pictureFor } from '../../building/pictures.mts';
import { refusal } from '../caller.mts';
import { answer, type Feature } from '../feature.mts';

/** The picture itself: an address would be asked for over https, which the building doesn't speak. */
const inline = (mime: string, content: string | Uint8Array) =>
  `data:${mime};base64,${Buffer.from(content).toString('base64')}`;

const drawPicture = (hostname: string, page?: string) => {
  if (!page) return inline('image/svg+xml', drawLogo(hostname, '#1d5c9b'));
  const { mime, content } = pictureFile(pictureFor(page));
  return inline(mime, content);
};

/** Nothing outside this machine is asked: a page's name tells its title and its picture, a square one for a mere host. */
const feature: Feature = {
  getLinkPreview: answer(({ url }: { url: string }) => {
    if (!URL.canParse(url)) throw refusal('BAD_REQUEST', 'Not an address');
    const { href, hostname, pathname } = new URL(url);
    const page = pathname.split('/').filter(Boolean).at(-1)?.replaceAll('-', ' ');
    return {
      url: href,
      title: page ? `${page}, on ${hostname}` : hostname,
      siteName: hostname,
      images: [drawPicture(hostname, page)],
    };
  }),
};
export default feature;
