import { useState } from 'react';
import { Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { RowList } from '~/components/RowList';
import { getSelectedCondoId } from '~/core/buildings';
import { useAttempt, useIsOpen, useLoadable } from '~/core/hooks';
import { showModal } from '~/navigation/operations';
import { tellFailure } from '~/server/errorText';
import { Meteor } from '~/server/meteor';
import { createAndOpenIncident } from '~/shell/incidentFlow';
import { t } from '~/translations';
import { WRAccessType } from '../../AccessControl';
import { getPermanentAccess, getPermanentAccessPoints } from '../vevevidService';
import { PermanentAccessRow } from './PermanentAccessRow';

interface VeveviDAccessBadgeProps {
  condoId: string;
  hasWRApp: boolean;
}

/** What opens doors for the user at any time. */
export const VeveviDAccessBadge = ({ condoId, hasWRApp }: VeveviDAccessBadgeProps) => {
  const permanentAccess = useLoadable(() => getPermanentAccess(condoId), [condoId]);
  const [askedId, setAskedId] = useState<string>();
  const { isBusy, attempt } = useAttempt();
  const isOpen = useIsOpen();

  const showAccessPoints = (accessId: string) =>
    attempt(async () => {
      setAskedId(accessId);
      const { access: accessPoints, token } = await getPermanentAccessPoints(condoId, accessId);
      if (!isOpen.current || getSelectedCondoId() !== condoId) return;
      const access = { type: WRAccessType.PERMANENT, userId: Meteor.userId ?? '', condoId, accessId };
      await showModal({ screen: 'vevevid.accessPoints', passProps: { ...access, accessPoints, token, hasWRApp } });
    }, tellFailure);

  return (
    <Loaded
      from={permanentAccess}
      empty={
        <PvEmptyData
          imageName="noAccess"
          title={t('WR_NO_ACCESS_BADGE')}
          subtitle={t('WR_NO_ACCESS_BADGE_SUB')}
          buttonText={t('CONTACT_MANAGER')}
          onPress={() => void createAndOpenIncident(condoId)}
        />
      }
    >
      {(accesses) => (
        <RowList
          data={accesses}
          extraData={isBusy && askedId}
          keyExtractor={({ accessId }) => accessId}
          renderItem={({ item: { accessId, devices } }) => (
            <PermanentAccessRow
              devices={devices}
              isLoading={isBusy && askedId === accessId}
              onPress={() => void showAccessPoints(accessId)}
            />
          )}
        />
      )}
    </Loaded>
  );
};
