import { useEffect } from 'react';
import { Loaded } from '~/components/Loaded';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import { userReconectionLoader } from '~/components/Pv404NotFound/wrappers';
import { PvSpinner } from '~/components/PvSpinner';
import { useCondo } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { useOneFromCollection, usePublication, useRawCollection } from '~/server/meteor';
import { useBlockedContent } from '~/server/usersService';
import { useDeletion } from '~/shell/useDeletion';
import { deleteAds, setClassifiedViewAds } from './classifiedsService';
import { AdDetail, type AdDetailProps } from './components/AdDetail';

interface AdsDetailsProps extends Pick<ScreenProps, 'componentId' | 'setButtons'> {
  adsId: string;
  /** Opens with the cursor in the answer field. */
  focusKeyboard?: boolean;
}

const AdWithAuthor = userReconectionLoader<AdDetailProps>(({ ad }) => ad.createdBy)(AdDetail);

/** An ad with its answers. */
const AdsDetailsScreen = ({ adsId, focusKeyboard, componentId, setButtons }: AdsDetailsProps) => {
  const { id: condoId } = useCondo();
  usePublication('ads-feed', { condoId: condoId ?? 'all', pageNumber: 0 });
  const publication = usePublication('ads-detail', adsId);
  const ad = useOneFromCollection('ClassifiedsAds', adsId);
  const users = useRawCollection('users');
  const isBlocked = useBlockedContent(adsId);
  const { isDeleting, deleteAndLeave } = useDeletion(componentId);

  const hasCome = ad !== undefined;
  useEffect(() => {
    if (hasCome) setClassifiedViewAds(adsId);
  }, [adsId, hasCome]);

  if (isBlocked) return <Pv404NotFound setButtons={setButtons} />;
  if (ad) {
    return (
      <>
        <AdWithAuthor
          {...{ ad, users, focusKeyboard, setButtons, isDeleting }}
          onDelete={() => deleteAndLeave(() => deleteAds(adsId))}
        />
        <PvSpinner visible={isDeleting} />
      </>
    );
  }
  if (isDeleting) return <PvSpinner visible />;
  return (
    <Loaded from={publication}>
      <Pv404NotFound setButtons={setButtons} />
    </Loaded>
  );
};
export default AdsDetailsScreen;
