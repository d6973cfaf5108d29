/*
 * Builds the address of the chosen text and shows it in a web view. The first render has no user
 * token; if a building is given, one is requested, and its arrival changes the address that the
 * web view is given.
 */
import { useEffect, useState } from 'react';
import { LoadingWebView } from '~/components/LoadingWebView';
import { appConfig } from '~/core/config';
import { DovraPortal } from '~/core/regions';
import { getTermsAddress } from '~/core/termsAddress';
import type { NavigationObject } from '~/navigation/types';
import { Dovralink } from '~/server/signIn';
import { generateUserToken } from '~/server/userService';
import { t } from '~/translations';

interface WebviewScreenProps extends Pick<NavigationObject, 'setNavTitle'> {
  isPrivacyPolicy?: boolean;
  condoId?: string;
  /** Shows the building's own text, which has changed. */
  isUpdate?: boolean;
}

/** The terms of service, or the privacy policy. */
export default function WebviewScreen({ isPrivacyPolicy, condoId, isUpdate, setNavTitle }: WebviewScreenProps) {
  const [userToken, setUserToken] = useState<string>();
  useEffect(() => {
    // The translation marks the link with an asterisk, which a title should not show; replace with
    // a string removes the first one only.
    if (isPrivacyPolicy) setNavTitle(t('PRIVACY_POLICY2').replace('*', ''));
  }, [isPrivacyPolicy, setNavTitle]);
  useEffect(() => {
    // An empty answer is ignored, leaving the address without a token.
    if (condoId) void generateUserToken(condoId, 'termsOfService', {}).then((token) => token && setUserToken(token));
  }, [condoId]);

  const { cgu_page, pp_page } = appConfig();
  // The building goes into the address only for an update, though its id alone is enough to
  // request a token.
  const address = getTermsAddress(isPrivacyPolicy ? pp_page : cgu_page, {
    condoId: isUpdate ? condoId : undefined,
    userToken,
    server: Dovralink.VLXenabled ? DovraPortal.selectedRegion?.domainServer : undefined,
  });
  return <LoadingWebView spinsOnce source={{ uri: address }} />;
}
