import { appConfig } from '~/core/config';
import { DovraPortal } from '~/core/regions';
import { getTermsAddress, withParameter } from '~/core/termsAddress';
import { Dovralink } from '~/server/signIn';
import { generateUserToken } from '~/server/userService';

/** The address of a building's terms of service or privacy policy, as this user may read it. */
export const findLegalText = async (text: 'cgu_page' | 'pp_page', condoId: string, isInPath = false) => {
  const page = appConfig()[text];
  const userToken = (await generateUserToken(condoId, 'termsOfService', {})) ?? undefined;
  const server = Dovralink.VLXenabled ? DovraPortal.selectedRegion?.domainServer : undefined;
  return isInPath
    ? getTermsAddress(page, { condoId, userToken, server })
    : getTermsAddress(withParameter(page, 'condoId', condoId), { userToken, server });
};
