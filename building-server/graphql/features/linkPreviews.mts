import { drawLogo } from '../../building/drawings.mts';
import { addressOfFile } from '../../building/files.mts';
import { pictureFile, pictureFor } from '../../building/pictures.mts';
import { refusal } from '../caller.mts';
import { answer, type Feature } from '../feature.mts';

const drawSign = (hostname: string) =>
  `data:image/svg+xml;base64,${Buffer.from(drawLogo(hostname, '#1d5c9b')).toString('base64')}`;

/** Nothing outside this machine is asked: a page's name tells its title and its picture, a square one for a mere host. */
const feature: Feature = {
  getLinkPreview: answer(({ url }: { url: string }, { building }) => {
    if (!URL.canParse(url)) throw refusal('BAD_REQUEST', 'Not an address');
    const { href, hostname, pathname } = new URL(url);
    const page = pathname.split('/').filter(Boolean).at(-1)?.replaceAll('-', ' ');
    return {
      url: href,
      title: page ? `${page}, on ${hostname}` : hostname,
      siteName: hostname,
      images: [page ? addressOfFile(building, 'kesu', pictureFile(pictureFor(page))._id) : drawSign(hostname)],
    };
  }),
};
export default feature;
