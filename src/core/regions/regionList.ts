import { Subject } from 'rxjs';
import { appConfig, type Region, regions } from '~/core/config';
import { t } from '~/translations';
import { clientLabel, isPlainServer, nameOfRegion } from './regionRules';

const hostOf = (address: string) => address.replace(/^\w+:\/\//, '');

/** The regions in which the user has an account, and the one in use; none for users without single sign-on. */
class RegionList {
  availableRegions: Region[] = [];
  /** A change of region has begun, and nobody is signed in there yet. */
  updatingRegion = false;
  /** Where the user comes from, until the region in use has let them in. The next start begins there. */
  formerRegion: Region | undefined;
  /** Emits when a region that doesn't let the user in has led back to the former one. */
  readonly returns = new Subject<void>();

  get selectedRegion() {
    return regions.selected;
  }

  get hasMultiRegion() {
    return this.availableRegions.length > 1;
  }

  /** Names what is kept apart for each region; the client's web application stands for a lone one. */
  get selectedRegionId() {
    return this.hasMultiRegion ? (regions.selected?.id ?? '') : hostOf(appConfig().angular_url);
  }

  get backendsApi() {
    return new Set(
      this.hasMultiRegion
        ? this.availableRegions.map(({ apiServerUrl }) => apiServerUrl)
        : [hostOf(appConfig().api_server)],
    );
  }

  getEnterpriseLogo(regionId = regions.selected?.id) {
    const host = this.find(regionId)?.companyBackendApi;
    if (!host) return `${appConfig().server_domain}/logo/enterprise.png?domain=${clientLabel()}`;
    return `${isPlainServer(host) ? 'http' : 'https'}://${host}/logo/enterprise.png`;
  }

  regionName(regionId = regions.selected?.id) {
    const region = this.find(regionId);
    return region ? nameOfRegion(region, t('LANG')) : '';
  }

  find(regionId: string | undefined) {
    return this.availableRegions.find(({ id }) => id === regionId);
  }
}

export const regionList = new RegionList();
