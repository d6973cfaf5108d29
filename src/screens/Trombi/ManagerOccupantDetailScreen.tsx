import { ActionButton } from '~/components/ActionButton';
import { Loaded } from '~/components/Loaded';
import { ProfileInterests } from '~/components/ProfileInterests';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import { checkUserHasRight, useCondo, usePermission, useUser } from '~/core/buildings';
import { popToRoot } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { getCondoListProps, PersonPage } from '~/screens/ManagerList';
import { useOneFromCollection, usePublication, useRawCollection } from '~/server/meteor';
import { removeOccupant } from '~/server/occupantService';
import { getNumberedName } from '~/shell/condoPicker/condoEntries';
import { t } from '~/translations';
import { getKeyCondos, getOpenCondos } from './occupantRules';

interface OccupantDetailProps extends Pick<ScreenProps, 'componentId' | 'push' | 'setButtons'> {
  userId: string;
}

/** An occupant's page for the managers. */
const ManagerOccupantDetailScreen = ({ userId, componentId, push, setButtons }: OccupantDetailProps) => {
  const { id: selectedId, settings } = useCondo();
  const me = useUser();
  const canEdit = usePermission('trombi.edit') && me.role === 'manager';
  const details = usePublication('managerSide-occupant-details', userId);
  const user = useOneFromCollection('users', userId);
  const residentInfo = useOneFromCollection('residents', { userId });
  const condos = useRawCollection('condos');
  usePublication(selectedId && 'ged-integration-config', selectedId);
  const integration = { condoId: selectedId ?? '', integrationId: 'gedIntegration' };
  const hasGed = Boolean(useOneFromCollection('integrationConfig', integration));
  const canGiveKeys = usePermission('assaAbloy.createKey');
  const hasDocuments = settings?.profile?.documents;

  const keyCondos = getKeyCondos(user?.condos, (right, condoId) => checkUserHasRight(right, me._id, condoId));
  const openCondo = (condoId: string | null) => {
    const condo = condoId && condos[condoId];
    if (!condo) return;
    return push({
      screen: 'profile.condoDetail',
      passProps: {
        condoId,
        residentInfo,
        user,
        condo: { _id: condoId, condoName: getNumberedName(condo) },
        canRemoveFromCondo: checkUserHasRight('trombi.delete', me._id, condoId),
        removeFromCondo: (onGone: () => unknown) => removeOccupant(userId, condoId, onGone),
        onClose: () => popToRoot(componentId),
      },
    });
  };
  const listCondos = () =>
    push({
      screen: 'screen.condoListOld',
      title: t('BUILDING'),
      passProps: getCondoListProps(getOpenCondos(user ?? {}, me.condos ?? [], Object.keys(condos)), openCondo),
    });
  return (
    <Loaded
      from={{ ...details, data: residentInfo || details.isLoading ? user : undefined }}
      empty={<Pv404NotFound setButtons={setButtons} />}
    >
      {(known) => (
        <PersonPage user={known} veryLarge canEdit={canEdit} setButtons={setButtons}>
          {known.role === 'occupant' && <ProfileInterests user={known} hideEdit />}
          {hasDocuments && (
            <ActionButton
              icon="document"
              title={t('DOCUMENTS')}
              paddingHorizontal={16}
              onPress={() => push({ screen: hasGed ? 'profile.gedDocument' : 'profile.document', passProps: { user } })}
            />
          )}
          <ActionButton
            icon="payments"
            title={t('PAYMENTS')}
            paddingHorizontal={16}
            onPress={() => push({ screen: 'trombi.payments', title: t('PAYMENTS') })}
          />
          <ActionButton icon="building" title={t('BUILDING')} paddingHorizontal={16} onPress={listCondos} />
          {canGiveKeys && keyCondos.length > 0 && (
            <ActionButton
              icon="mobileKeys"
              title={t('MOBILE_ACCESS')}
              paddingHorizontal={16}
              onPress={() =>
                push({ screen: 'assaAbloy.managerMobileAccess', passProps: { user, availableCondos: keyCondos } })
              }
            />
          )}
        </PersonPage>
      )}
    </Loaded>
  );
};
export default ManagerOccupantDetailScreen;
