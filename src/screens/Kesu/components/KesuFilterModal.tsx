import { Header } from '~/components/BottomSelectInput/Header';
import { SheetContent } from '~/components/BottomSelectInput/SheetContent';
import { SlidingSheet } from '~/components/SlidingSheet';
import { usePermission } from '~/core/buildings';
import { wx } from '~/theme';
import { t } from '~/translations';
import { chooseFilter, type FeedFilter, getFilter, type KesuSearch } from '../kesuSearch';

interface KesuFilterModalProps {
  isModalVisible: boolean;
  onDismiss: () => void;
  searchBy: KesuSearch;
  setSearchBy: (search: KesuSearch) => void;
}

/** Which posts the list shows. */
export const KesuFilterModal = ({ isModalVisible, onDismiss, searchBy, setSearchBy }: KesuFilterModalProps) => {
  const canAnnounce = usePermission('kesu.addAnnouncement');
  const chosen = getFilter(searchBy);
  const options: { label: string; value: FeedFilter }[] = [
    { label: t('FEED_FILTER_ALL'), value: 'allPosts' },
    { label: t('FEED_FILTER_ANNOUNCEMENT'), value: 'onlyAnnouncements' },
    { label: t('FEED_FILTER_MINE'), value: 'onlyMine' },
    ...(canAnnounce ? [{ label: t('FEED_FILTER_SCHEDULE_POSTS'), value: 'onlyScheduledPosts' as const }] : []),
  ];
  const choose = (filter: FeedFilter) => {
    if (filter === chosen) return;
    setSearchBy(chooseFilter(searchBy, filter));
    onDismiss();
  };
  return (
    <SlidingSheet
      isOpen={isModalVisible}
      onClose={onDismiss}
      heights={[wx(420)]}
      header={<Header title={t('FEED_FILTER_MODAL')} onClose={onDismiss} />}
    >
      <SheetContent<FeedFilter> options={options} first={[]} chosen={[chosen]} onPress={choose} />
    </SlidingSheet>
  );
};
