import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvFilterLine } from '~/components/PvFilterLine';
import { type PagerHandle, PvGqlFeedList } from '~/components/PvGqlFeedList';
import { useCondo, useUser } from '~/core/buildings';
import { useScreenReturn } from '~/core/hooks';
import { type RequestCenterTicketItemFragment, useGetRequestCenterTicketListQuery } from '~/graphql';
import { pushScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { RequestListItem } from './components/RequestListItem';
import { RequestsFilter } from './components/RequestsFilter';
import { isNarrowed, type TicketOrder } from './ticketFilters';
import { useTicketFilters } from './useTicketFilters';

interface RequestCenterScreenProps extends Pick<ScreenProps, 'componentId'> {
  condoId: string;
}

const Gap = () => <View style={styles.gap} />;

const NoTickets = ({ isNarrowed }: { isNarrowed: boolean }) => (
  <PvEmptyData
    imageName={isNarrowed ? 'noResult' : 'MyDay-NoEvent'}
    title={t(isNarrowed ? 'NO_DATA_IN_FILTER_SUBTITLE' : 'REQUEST_CENTER_NO_TICKETS_SUB')}
    style={{ height: wx(isNarrowed ? 70 : 45) }}
    titleStyle={styles.nothing}
  />
);

const openTicket = (ticketId: string) => pushScreen({ screen: 'requestCenter.ticketInfo', passProps: { ticketId } });

/** The tickets of a building that the user may see. */
export const RequestCenterScreen = ({ condoId, componentId }: RequestCenterScreenProps) => {
  const { info } = useCondo(condoId);
  const { _id: userId, role } = useUser();
  const isManager = role === 'manager';
  const { filters, setFilters, search } = useTicketFilters(condoId);
  const [orderBy, setOrderBy] = useState<TicketOrder>('createdAt');
  const list = useRef<PagerHandle>(null);

  // The ticket that was open may have changed.
  useScreenReturn(componentId, () => void list.current?.refetch());

  return (
    <View style={gStyles.utils.grayBackgroundFlex}>
      <View style={styles.header}>
        <PvFilterLine TopBorder placeholder={t('SEARCH')} value={filters.text ?? ''} onChangeText={search} />
        {isManager && (
          <RequestsFilter
            condoId={condoId}
            filters={filters}
            orderBy={orderBy}
            onChange={setFilters}
            onSortChange={setOrderBy}
          />
        )}
      </View>
      <PvGqlFeedList<RequestCenterTicketItemFragment>
        // What is found or put in order anew begins at its top.
        key={JSON.stringify([condoId, filters, orderBy])}
        ref={list}
        testID="scroll-view-request-center"
        pager={useGetRequestCenterTicketListQuery}
        params={{ condoId, pageSize: 20, orderBy: { field: orderBy, direction: 'DESC' } }}
        searchBy={filters}
        ItemSeparatorComponent={Gap}
        renderNoData={() => <NoTickets isNarrowed={isNarrowed(filters)} />}
        renderItem={({ item: ticket }) => (
          <RequestListItem
            requestTicket={ticket}
            currentUserId={userId}
            displayPriority={isManager}
            timezone={info?.timezone}
            onPress={() => openTicket(ticket._id)}
          />
        )}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  header: { ...gStyles.border.bottom, backgroundColor: color.background.white },
  gap: { height: wx(4) },
  nothing: { ...gStyles.text.gray14, alignSelf: 'center', width: '80%', textAlign: 'center' },
});
