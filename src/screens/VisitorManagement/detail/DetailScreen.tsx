import { useEffect, useState } from 'react';
import { PvPageContent } from '~/components/PvPageContent';
import { PvScrollableTabBarView } from '~/components/PvScrollableTabBarView';
import { PvSpinner } from '~/components/PvSpinner';
import { useCondo } from '~/core/buildings';
import { useGetVmVisitorQuery, type VmVisitorFragment, type VmVisitViewFragment } from '~/graphql';
import type { ScreenProps } from '~/navigation/types';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { VmVisitListTab } from '../components/VmVisitListTab';
import type { VisitOccurrence } from '../visitOccurrences';
import { getVisitorFullName } from '../visitorManagementHelpers';
import { useOpenVisitForm } from './useOpenVisitForm';
import { VisitorDetailTab } from './VisitorDetailTab';
import { VmVisitDetailTab } from './VmVisitDetailTab';

interface DetailScreenProps extends Pick<ScreenProps, 'componentId' | 'setButtons' | 'setNavTitle'> {
  /** Shows the profile, and the visits beside it. */
  visitor?: VmVisitorFragment;
  /** Shows the visit on that day, and the visitor's profile beside it. */
  visitView?: VmVisitViewFragment & Pick<VisitOccurrence, 'date' | 'status'>;
  /** The same, as links and notifications name it. */
  visitData?: { viewId: string; visitorId: string; day: string };
}

const VisitorVisits = ({ visitor }: { tabLabel?: string; visitor: VmVisitorFragment }) => {
  const planVisit = useOpenVisitForm(visitor);
  return <VmVisitListTab visitor={visitor} onNewVisit={() => void planVisit()} />;
};

/** A visitor, with one of their visits or with all. */
const DetailScreen = ({ visitor, visitView, visitData, componentId, setButtons, setNavTitle }: DetailScreenProps) => {
  const condoId = useCondo().id ?? '';
  const opened = visitor ?? visitView?.visitor ?? undefined;
  const getVmVisitorId = visitData?.visitorId ?? opened?._id ?? '';
  const { data, error } = useGetVmVisitorQuery({
    variables: { getVmVisitorId, condoId },
    skip: !getVmVisitorId,
    fetchPolicy: 'cache-and-network',
  });
  const shown = data?.getVmVisitor ?? opened;
  const name = getVisitorFullName(shown).trim();
  useEffect(() => {
    if (name) setNavTitle(name);
  }, [name, setNavTitle]);
  const [page, setPage] = useState(visitor ? 0 : 1);
  if (!shown && getVmVisitorId && !data && !error) return <PvSpinner visible />;

  const visit = visitData ?? (visitView && { viewId: visitView._id, day: visitView.date, known: visitView });
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <PvScrollableTabBarView setPage={page} onChangeTab={({ i }) => setPage(i)}>
        {shown && (
          <VisitorDetailTab
            tabLabel={t('VM__VISITOR_PROFILE')}
            visitor={shown}
            switchToVisits={() => visitor && setPage(1)}
          />
        )}
        {visit && (
          <VmVisitDetailTab tabLabel={t('VM__VISIT_DETAILS')} opened={visit} {...{ componentId, setButtons }} />
        )}
        {visitor && shown && <VisitorVisits tabLabel={t('VISITS')} visitor={shown} />}
      </PvScrollableTabBarView>
    </PvPageContent>
  );
};
export default DetailScreen;
export { VMProvider as contextProvider } from '../context/VMProvider';
