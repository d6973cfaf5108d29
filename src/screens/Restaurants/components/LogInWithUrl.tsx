import { Loaded } from '~/components/Loaded';
import { LoadingWebView } from '~/components/LoadingWebView';
import { BuildInfo } from '~/core/config';
import { useLoadable } from '~/core/hooks';
import { readAccessToken } from '../accountRules';
import { type Account, getLoginLink } from '../restaurantService';

interface LogInWithUrlProps {
  account: Account;
  /** Gets the token with which the account can be read; it may come several times. */
  setInfo: (token: string) => void;
}

/** The operator's own login. */
export const LogInWithUrl = ({ account, setInfo }: LogInWithUrlProps) => {
  const address = useLoadable(async () => {
    const link = await getLoginLink(account);
    if (!link) throw new Error('The login has no address');
    return link;
  }, [account.subName, account.condoId]);
  return (
    <Loaded from={address}>
      {(uri) => (
        <LoadingWebView
          source={{ uri }}
          onNavigationStateChange={({ url }) => {
            const token = readAccessToken(url, BuildInfo.DOMAIN);
            if (token) setInfo(token);
          }}
        />
      )}
    </Loaded>
  );
};
