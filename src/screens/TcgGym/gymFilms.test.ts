import { readFilm } from './gymFilms';

const hls = { default_cdn: 'near', cdns: { far: { url: 'https://far/film' }, near: { url: 'https://near/film' } } };

test('a film comes from the host’s usual network, with the picture of 640 points if there is one', () => {
  const thumbs = { 640: 'https://host/640', 1280: 'https://host/1280' };
  expect(readFilm({ video: { thumbs }, request: { files: { hls } } })).toEqual({
    address: 'https://near/film',
    poster: 'https://host/640',
  });
  expect(readFilm({ request: { files: { hls } } }).poster).toBeUndefined();
});

test.each([{}, { request: { files: {} } }, { request: { files: { hls: { ...hls, default_cdn: 'gone' } } } }])(
  'settings without a film fail: %j',
  (settings) => {
    expect(() => readFilm(settings)).toThrow('no film');
  },
);
