import { useEffect, useRef, useState } from 'react';
import { DovraActionSheet } from '~/components/DovraActionSheet';
import { PvAlertInput } from '~/components/PvAlertInput';
import { PvScrollableTabBarView, TabPage } from '~/components/PvScrollableTabBarView';
import { PvSpinner } from '~/components/PvSpinner';
import { openSelectList } from '~/components/selectOptions';
import { useBadgeCount, useCondo, usePermission } from '~/core/buildings';
import { getUserName } from '~/core/people';
import { showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { t } from '~/translations';
import { ConfirmOccupantPopup } from './components/ConfirmOccupantPopup';
import { OccupantList } from './components/OccupantList';
import { OccupantListItem } from './components/OccupantListItem';
import { useAcceptance } from './useAcceptance';
import { toOption, useOccupantRoles } from './useOccupantRoles';
import { useRefusal } from './useRefusal';

interface ManagerOccupantProps extends Pick<ScreenProps, 'push' | 'setButtons'> {
  /** 1 for those who wait. */
  selectedTab?: number;
}

const invite = () => showModal({ screen: 'trombi.invite', title: t('OCCUPANT_INVITE') });

/** The page in view; a link or a notification may ask for one while the screen is already there. */
const usePage = (askedFor: number | undefined, setButtons: ScreenProps['setButtons']) => {
  const [page, setPage] = useState(askedFor ?? 0);
  // Each time that the tab is asked for, its screen gets another `setButtons`.
  useEffect(() => {
    if (askedFor !== undefined) setPage(askedFor);
  }, [askedFor, setButtons]);
  return [page, setPage] as const;
};

/** The occupants of the user's buildings, and those who want to come in. */
const ManagerOccupant = ({ selectedTab, push, setButtons }: ManagerOccupantProps) => {
  const { id: condoId, name: condoName, condoRawData: condos } = useCondo();
  const canInvite = usePermission('trombi.addOccupant');
  const canCreatePromoCode = usePermission('trombi.createPromoCode') && Boolean(condoId);
  const canOpen = usePermission('trombi.seeOccupantDetails');
  const waitingCount = useBadgeCount('newUser');
  const sheet = useRef<{ showSelector(): void }>(null);

  const [page, setPage] = usePage(selectedTab, setButtons);
  // The second list is only asked for once somebody looks at it.
  const [isWaitingShown, setWaitingShown] = useState(page > 0);
  if (page > 0 && !isWaitingShown) setWaitingShown(true);

  const roles = useOccupantRoles(condoId);
  const acceptance = useAcceptance(roles);
  const refusal = useRefusal();
  const [searchText, setSearchText] = useState('');
  const [filter, setFilter] = useState({ condoId, roleId: '' });
  const roleId = filter.condoId === condoId ? filter.roleId : '';

  usePictureButtons(setButtons, [
    (canInvite || canCreatePromoCode) && {
      value: 'addOccupant',
      'aria-label': t('OPTIONS'),
      onPress: () => sheet.current?.showSelector(),
    },
  ]);

  const chooseRole = () =>
    openSelectList({
      title: t('SELECT_ROLE'),
      selected: roleId,
      options: [
        { _id: '', label: t('SELECT_ALL_ROLES') },
        ...roles.map((role) => ({ ...toOption(role), subText: t('OCCUPANT') })),
      ],
      // The entry for all roles has no id, and answers with itself.
      onSelect: (answer: unknown) => setFilter({ condoId, roleId: typeof answer === 'string' ? answer : '' }),
    });
  const open = (userId: string) => push({ screen: 'trombi.detail', passProps: { userId } });
  const shared = {
    searchText,
    onSearch: setSearchText,
    roleId,
    onFilter: chooseRole,
    noDataButton: canInvite ? { buttonText: t('CREATE_NEW_OCCUPANT'), onPress: invite } : undefined,
  };

  const { candidate } = acceptance;
  const role = roles.find(({ _id }) => _id === candidate?.roleId);
  return (
    <>
      <PvScrollableTabBarView setPage={page} badgesCounter={[null, waitingCount]} onChangeTab={({ i }) => setPage(i)}>
        <TabPage tabLabel={t('ACTIVE')}>
          <OccupantList
            {...shared}
            isActive
            isShown={page === 0}
            noDataText={{ title: t('TROMBI_MANAGER_NEW'), subtitle: t('TROMBI_MANAGER_NEW_SUB') }}
            renderOccupant={(userId) => (
              <OccupantListItem userId={userId} onOpen={condoId || canOpen ? open : undefined} />
            )}
          />
        </TabPage>
        <TabPage tabLabel={t('WAITING')}>
          {isWaitingShown && (
            <OccupantList
              {...shared}
              isActive={false}
              isShown={page === 1}
              noDataText={{ title: t('TROMBI_MANAGER_PENDING_NEW'), subtitle: t('TROMBI_MANAGER_PENDING_NEW_SUB') }}
              renderOccupant={(userId) => (
                <OccupantListItem userId={userId} decide={{ accept: acceptance.ask, refuse: refusal.ask }} />
              )}
            />
          )}
        </TabPage>
      </PvScrollableTabBarView>
      <DovraActionSheet
        ref={sheet}
        title={t('OPTIONS')}
        actions={[
          canInvite && { label: t('ADD_OCCUPANT'), action: invite },
          canCreatePromoCode && {
            label: t('OPTION_PROMO_CODE'),
            action: () => showModal({ screen: 'trombi.createPromo' }),
          },
        ]}
      />
      {candidate && (
        <ConfirmOccupantPopup
          isOpen={acceptance.isOpen}
          isBusy={acceptance.isBusy}
          userName={getUserName(candidate.user)}
          roleName={role ? toOption(role).label : t('OCCUPANT')}
          condoName={condos[candidate.condoId]?.name ?? condoName ?? ''}
          onChangeRole={acceptance.chooseRole}
          onConfirm={acceptance.confirm}
          onClose={acceptance.close}
        />
      )}
      <PvAlertInput ref={refusal.question} rowButtons />
      <PvSpinner visible={refusal.isBusy} />
    </>
  );
};
export default ManagerOccupant;
