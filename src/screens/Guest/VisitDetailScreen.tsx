import { Loaded } from '~/components/Loaded';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import { useCondo } from '~/core/buildings';
import { getBuildingDay } from '~/core/dates';
import { useGetVisitNewQuery } from '~/graphql';
import type { ScreenProps } from '~/navigation/types';
import { hasErrorCode } from '~/server/graphql';
import { VisitPage } from './components/VisitPage';
import { findVisitDay, type VisitDay } from './visitRules';

interface VisitDetailScreenProps extends Pick<ScreenProps, 'componentId' | 'setButtons'> {
  /** On the day that a list shows. */
  visit?: VisitDay;
  /** A link names no more. */
  visitId?: string;
  /** 0: the guest; 1: the visit. */
  initialTab?: number;
}

const LinkedVisit = ({ visitId, componentId, setButtons }: VisitDetailScreenProps & { visitId: string }) => {
  const query = useGetVisitNewQuery({
    variables: { visitId, condoId: useCondo().id ?? '' },
    nextFetchPolicy: 'cache-only', // a visit that is deleted here isn't asked for again
  });
  if (hasErrorCode(query.error, 'NOT_FOUND')) return <Pv404NotFound setButtons={setButtons} />;
  return (
    <Loaded from={query}>
      {({ getVisitNew: visit }) => {
        if (!visit) return <Pv404NotFound setButtons={setButtons} />;
        const today = getBuildingDay();
        return <VisitPage opened={findVisitDay(visit, today)} initialTab={1} componentId={componentId} />;
      }}
    </Loaded>
  );
};

const VisitDetailScreen = ({ visit, visitId = '', initialTab = 0, ...chrome }: VisitDetailScreenProps) =>
  visit ? (
    <VisitPage opened={visit} initialTab={initialTab} componentId={chrome.componentId} />
  ) : (
    <LinkedVisit {...chrome} visitId={visitId} />
  );
export default VisitDetailScreen;
