import { toLiteral } from '~/platform/webView';
import { t } from '~/translations';

/** The building's account at the service that draws its map. */
interface MappedInAccount {
  username?: string | null;
  clientId?: string | null;
  clientSecret?: string | null;
}

export const getSdkScript = (sdkUrl: string) => `${sdkUrl}/web2/release/mappedin-web.js`;

/** The page in which the service's own script draws the map of an account. */
export const buildMapPage = (sdkUrl: string, { username, clientId, clientSecret }: MappedInAccount = {}) => {
  const settings = {
    miKey: { id: clientId ?? '', key: clientSecret ?? '' },
    searchKey: { id: '', secret: '' },
    venue: username ?? '',
    vertical: 'mall',
    language: t('LANG'),
  };
  return `<!doctype html>
<html lang="en">
  <head>
    <title>Mappedin Web Example</title>
    <meta charset="utf-8">
    <meta name="viewport" content="width=device-width, initial-scale=1.0">
    <link rel="stylesheet" href="${sdkUrl}/web2/release/mappedin-web.css">
    <style>
      html, body, #mappedin-map { position: relative; width: 100%; height: 100%; margin: 0; touch-action: none; }
    </style>
  </head>
  <body>
    <div id="mappedin-map" data-key="externalId"></div>
    <script>window.mappedin = ${toLiteral(settings)};</script>
    <script src="${getSdkScript(sdkUrl)}"></script>
  </body>
</html>`;
};
