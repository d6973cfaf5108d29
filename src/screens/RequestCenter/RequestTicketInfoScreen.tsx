import { useEffect } from 'react';
import { Loaded } from '~/components/Loaded';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import { PvPageContent } from '~/components/PvPageContent';
import { PvScrollableTabBarView, TabPage } from '~/components/PvScrollableTabBarView';
import { changeToCondo, getSelectedCondoId } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { watchForeground } from '~/platform/appState';
import { t } from '~/translations';
import RequestTicketFormContainer from './RequestTicketFormContainer';
import { RequestTicketOverview } from './RequestTicketOverview';
import { requestCenterService } from './requestCenterService';
import { useTicket } from './useTicket';

interface RequestTicketInfoScreenProps extends Pick<ScreenProps, 'setButtons'> {
  ticketId: string;
}

/** A ticket with its conversation, and with its details, under two tabs. */
const RequestTicketInfoScreen = ({ ticketId, setButtons }: RequestTicketInfoScreenProps) => {
  const { ticket, error, refetch, isMissing } = useTicket(ticketId);
  const condoId = ticket?.condoId;
  useEffect(() => {
    if (!condoId) return;
    if (condoId !== getSelectedCondoId()) changeToCondo(condoId, true);
    void requestCenterService.addViewStamp(ticketId);
    // The conversation then tells what others have done meanwhile.
    return watchForeground(async () => {
      await requestCenterService.addViewStamp(ticketId);
      await requestCenterService.renewTicket(condoId, ticketId);
    });
  }, [ticketId, condoId]);

  if (isMissing) return <Pv404NotFound setButtons={setButtons} />;
  return (
    <PvPageContent border>
      <PvScrollableTabBarView locked>
        <TabPage tabLabel={t('REQUEST_OVERVIEW')}>
          <Loaded from={{ data: ticket, error, refetch }}>
            {(known) => <RequestTicketOverview key={known._id} ticket={known} />}
          </Loaded>
        </TabPage>
        <TabPage tabLabel={t('DETAILS')}>
          <RequestTicketFormContainer ticketId={ticketId} />
        </TabPage>
      </PvScrollableTabBarView>
    </PvPageContent>
  );
};
export default RequestTicketInfoScreen;
