/** A set of the product's servers under one domain. Its addresses are hosts, without a scheme. */
export interface Region {
  id: string;
  /** By lower-case language code. */
  name: Record<string, string>;
  domainServer: string;
  companyBackendApi: string;
  companyBackendMobileApi: string;
  fileServerUrl: string;
  apiServerUrl: string;
  graphqlBaseUrl: string;
  /** The buildings of this region; the user's main region doesn't list its own. */
  condoIds?: string[];
  isDefault: boolean;
}

/** The region whose servers are in use; without one, the build's own. */
export const regions: { selected: Region | null } = { selected: null };
