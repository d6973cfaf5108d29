/*
 * Draws the menu in two blocks: rows for the building and the profile, then the services under a
 * search input. The typed text is the screen's own state and narrows the entries through
 * `filterByTitle` at each render where it or the menu has changed. A development build flag adds
 * one more row to the first block.
 */
import { useMemo, useState } from 'react';
import { InputSearch } from '~/components/designSystem/InputSearch';
import { Label } from '~/components/designSystem/Label';
import { PageContainer } from '~/components/designSystem/PageContainer';
import { UserAvatar } from '~/components/designSystem/UserAvatar';
import { useCondo, useUser } from '~/core/buildings';
import { appConfig } from '~/core/config';
import { getUserName } from '~/core/people';
import { useMenu } from '~/navigation/menus/useMenu';
import { pushScreen } from '~/navigation/operations';
import { openMenuEntry } from '~/navigation/useNavigator';
import { Dovralink } from '~/server/signIn';
import { t } from '~/translations';
import { MenuCodePushUp } from './MenuCodePushUp';
import { MenuItemsContainer } from './MenuItemsContainer';
import { MenuRow } from './MenuRow';
import { filterByTitle } from './menuSearch';

/** The building, the user's profile, and every service that the building offers the user. */
export default function Menu() {
  const user = useUser();
  const condo = useCondo();
  const { items } = useMenu('list');
  const [search, setSearch] = useState('');
  // An empty or blank search becomes an empty pattern, which matches everything, so the whole menu
  // shows. Both sides are normalized alike: "ecole" finds "École", since the title loses its
  // capital and its accent before the test.
  const found = useMemo(() => filterByTitle(items, search), [items, search]);

  // Hands the list the ids of the user's own buildings. The row that calls this reads "all
  // buildings" when the selected one has no name.
  const chooseCondo = () =>
    pushScreen({
      screen: 'screen.condoList',
      passProps: { hideSelectAll: false, condoIds: user.condos, displayEntities: Dovralink.VLXenabled },
    });

  // The no-result label needs a typed search as well as an empty `found`, so a menu without
  // entries doesn't show it.
  return (
    <PageContainer>
      <MenuItemsContainer>
        <MenuCodePushUp />
        <MenuRow variant="chevron" label={condo.name || t('ALL_BUILDING')} iconStart="building" onPress={chooseCondo} />
        <MenuRow
          variant="chevron"
          label={getUserName(user)}
          prepend={<UserAvatar size="s" user={user} />}
          onPress={() => pushScreen({ screen: 'profile.index', title: t('PROFILE') })}
        />
        {appConfig().isDevelopement && (
          <MenuRow
            variant="chevron"
            label="Developement info"
            iconStart="module-managers"
            onPress={() => pushScreen({ screen: 'profile.devInfo' })}
          />
        )}
      </MenuItemsContainer>
      <MenuItemsContainer title={t('MENU__MY_SERVICES')}>
        <InputSearch appearance="plain" placeholder={t('SEARCH')} value={search} onChange={setSearch} />
        {found.map((entry) => (
          <MenuRow
            key={entry.screen}
            label={entry.title}
            iconStart={entry.icon}
            testID={entry.testID}
            onPress={() => openMenuEntry(entry)}
          />
        ))}
        {search && found.length === 0 ? <Label color="text-dark">{t('NO_BREAK_RESULT')}</Label> : null}
      </MenuItemsContainer>
    </PageContainer>
  );
}
