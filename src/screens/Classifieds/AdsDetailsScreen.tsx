import { useCondo } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { useOneFromCollection, usePublication } from '~/server/meteor';
import { PostPage } from '~/shell/PostPage';
import { AdDetail } from './components/AdDetail';

interface AdsDetailsProps extends Pick<ScreenProps, 'componentId' | 'setButtons'> {
  adsId: string;
  /** Opens with the cursor in the answer field. */
  focusKeyboard?: boolean;
}

/** An ad with its answers. */
const AdsDetailsScreen = ({ adsId, focusKeyboard, ...chrome }: AdsDetailsProps) => {
  const { id: condoId } = useCondo();
  usePublication('ads-feed', { condoId: condoId ?? 'all', pageNumber: 0 });
  const publication = usePublication('ads-detail', adsId);
  const ad = useOneFromCollection('ClassifiedsAds', adsId);
  return (
    <PostPage {...chrome} postId={adsId} from={{ ...publication, data: ad }}>
      {(known, context) => <AdDetail {...context} ad={known} focusKeyboard={focusKeyboard} />}
    </PostPage>
  );
};
export default AdsDetailsScreen;
