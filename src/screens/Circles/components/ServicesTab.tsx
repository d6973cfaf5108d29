import { useState } from 'react';
import { View } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvSpinner } from '~/components/PvSpinner';
import type { useLoadable } from '~/core/hooks';
import { showModal } from '~/navigation/operations';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { getCatalogueSections, getGroupId } from '../circlesRules';
import type { CatalogueGroup, CatalogueService } from '../circlesService';
import { FilterLine } from './FilterLine';
import { SectionedList } from './SectionedList';
import { ServiceCard } from './ServiceCard';

type GroupsLoad = ReturnType<typeof useLoadable<CatalogueGroup[]>>;

interface ServicesTabProps {
  tabLabel: string;
  catalogue: GroupsLoad;
  /** The services that people ask for in words of their own. */
  requests: GroupsLoad;
}

const requestsCode = 'Personalized Requests';

/** What the concierge offers, group by group. */
export const ServicesTab = ({ catalogue, requests }: ServicesTabProps) => {
  const [search, setSearch] = useState('');
  const [groupId, setGroupId] = useState('');

  const hasRequests = Boolean(requests.data?.length);
  const requestsEntry: CatalogueService = {
    code: requestsCode,
    label: t('CIRCLES__PERSONALIZED_REQUESTS'),
    imageUrl: 'circles_personalized',
  };
  const openService = ({ code, label: title }: CatalogueService) =>
    code === requestsCode
      ? showModal({ screen: 'circles.personalized', title, passProps: { products: requests.data } })
      : showModal({ screen: 'circles.products', title, passProps: { serviceId: code } });
  return (
    <View style={gStyles.utils.mainBackgroundFlex}>
      <FilterLine
        search={search}
        onSearch={setSearch}
        options={catalogue.data
          ?.filter(({ label }) => label)
          .map((group) => ({ _id: getGroupId(group), label: group.label }))}
        selected={groupId}
        onSelect={setGroupId}
        disabled={catalogue.isLoading || catalogue.isRefreshing}
      />
      {/* Requests can be made without the catalogue. */}
      {hasRequests && catalogue.hasFailed && !catalogue.data && (
        <ServiceCard service={requestsEntry} onPress={() => void openService(requestsEntry)} />
      )}
      <Loaded from={catalogue} isSection={hasRequests}>
        {(groups) =>
          requests.isLoading ? (
            <PvSpinner visible />
          ) : (
            <SectionedList
              sections={[
                { rows: hasRequests ? [requestsEntry] : [] },
                ...getCatalogueSections(groups, search, groupId),
              ]}
              getKey={({ code }) => code}
              renderRow={(service) => <ServiceCard service={service} onPress={() => void openService(service)} />}
              empty={<PvEmptyData title={t('CIRCLES__PRODUCTS_NOT_FOUND')} />}
              refreshing={catalogue.isRefreshing || requests.isRefreshing}
              onRefresh={() => void Promise.all([catalogue.refresh(), requests.refresh()])}
            />
          )
        }
      </Loaded>
    </View>
  );
};
