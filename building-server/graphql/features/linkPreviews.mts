import { drawBuilding, drawLogo } from '../../building/drawings.mts';
import { refusal } from '../caller.mts';
import { answer, type Feature } from '../feature.mts';

const addressOf = (svg: string) => `data:image/svg+xml;base64,${Buffer.from(svg).toString('base64')}`;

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
      images: [addressOf(page ? drawBuilding(url, '#1d5c9b') : drawLogo(hostname, '#1d5c9b'))],
    };
  }),
};
export default feature;
