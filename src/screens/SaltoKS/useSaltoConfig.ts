import { useMemo } from 'react';
import { useCondo } from '~/core/buildings';
import { appConfig } from '~/core/config';
import { type GetSaltoKsAuthConfigQuery, useGetSaltoKsAuthConfigQuery } from '~/graphql';
import { Meteor } from '~/server/meteor';
import { SaltoAPIService } from './SaltoAPIService';
import { SaltoHelperService } from './SaltoHelperService';
import { codeVerifier, startSignIn } from './saltoSignIn';

const readConfig = ({ saltoKSAuthConfig: read }: GetSaltoKsAuthConfigQuery) => {
  const { clientId, apiPublicKey, apiBaseUrl, apiBaseUrlAuth } = read ?? {};
  return clientId && apiPublicKey && apiBaseUrl && apiBaseUrlAuth
    ? { clientId, apiPublicKey, apiBaseUrl, apiBaseUrlAuth }
    : undefined;
};

/** Gives nothing where the building hasn’t set it up. */
export const openSalto = (data: GetSaltoKsAuthConfigQuery) => {
  const config = readConfig(data);
  const { userId } = Meteor;
  if (!config || !userId) return undefined;
  const callbackUrl = `${appConfig().angular_url}/saltoKS`;
  const saltoHelper = new SaltoHelperService(new SaltoAPIService(config), userId);
  return {
    config,
    callbackUrl,
    saltoHelper,
    /** Each address begins a sign-in, in place of the one before. */
    getSaltoAuthUrl: () =>
      saltoHelper.getAuthUrl({ clientId: config.clientId, callbackUrl, codeVerifier, state: startSignIn() }),
  };
};
export type Salto = NonNullable<ReturnType<typeof openSalto>>;

/** Salto KS as the selected building has set it up; there is no `salto` where it hasn't. */
export const useSaltoConfig = () => {
  const { id } = useCondo();
  const { data, loading, refetch } = useGetSaltoKsAuthConfigQuery({ variables: { condoId: id ?? '' } });
  const salto = useMemo(() => data && openSalto(data), [data]);
  return {
    isLoading: loading,
    salto,
    retry: () => void refetch().catch(() => undefined), // the query says so itself
  };
};
