import { fetchInTime } from '~/platform/http/fetchInTime';

/** What the host of the gym's films tells a player. */
interface PlayerSettings {
  /** Addresses of pictures, by their width. */
  video?: { thumbs?: Record<string, string | undefined> };
  request?: { files?: { hls?: { default_cdn?: string; cdns?: Record<string, { url?: string } | undefined> } } };
}

interface Film {
  address: string;
  poster?: string;
}

export const readFilm = ({ video, request }: PlayerSettings): Film => {
  const { default_cdn = '', cdns } = request?.files?.hls ?? {};
  const address = cdns?.[default_cdn]?.url;
  if (!address) throw new Error('The host names no film');
  return { address, poster: video?.thumbs?.['640'] };
};

/** Takes the address that the gym gives. */
export const loadFilm = async (url: string) => {
  const { status, text } = await fetchInTime(`${url}/config`, undefined, 15_000);
  if (status !== 200) throw new Error(`The host of the film answered ${status}`);
  return readFilm(JSON.parse(text));
};
