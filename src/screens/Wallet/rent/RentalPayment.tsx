import { useState } from 'react';
import { PvGqlFeedList } from '~/components/PvGqlFeedList';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSearchBar } from '~/components/PvSearchBar';
import { useCondo } from '~/core/buildings';
import { type UsersPaymentsTypeFragment, useGetUsersPaymentsListQuery } from '~/graphql';
import { t } from '~/translations';
import { InvoiceItem } from './InvoiceItem';

/** What the user is billed for living or working in the building. */
const RentalPayment = () => {
  const { id: condoId } = useCondo();
  const [text, setText] = useState('');
  return (
    <PvPageContent border>
      <PvSearchBar placeholder={t('SEARCH')} onChangeText={setText} />
      <PvGqlFeedList<UsersPaymentsTypeFragment>
        pager={useGetUsersPaymentsListQuery}
        params={{ condoId }}
        searchBy={{ text }}
        count
        noDataText={{ title: t('RENTAL_TRANSACTION_EMPTY'), subtitle: t('RENTAL_TRANSACTION_EMPTY_SUB') }}
        noFilterResultsText={t('NO_BREAK_RESULT')}
        renderItem={({ item }) => <InvoiceItem invoice={item} />}
      />
    </PvPageContent>
  );
};
export default RentalPayment;
