import type { ScreenProps } from '~/navigation/types';
import { useOneFromCollection, usePublication } from '~/server/meteor';
import { PostPage } from '~/shell/PostPage';
import { NewsDetail } from './components/NewsDetail';

interface InformationDetailProps extends Pick<ScreenProps, 'componentId' | 'setButtons'> {
  newsId: string;
  /** Where the post has just been published. */
  condoIds?: string[];
  /** Cards say it of every post; news have no comments. */
  focusKeyboard?: boolean;
}

/** One news post. */
const InformationDetailScreen = ({ newsId, condoIds, ...chrome }: InformationDetailProps) => {
  const publication = usePublication('information-detail', newsId);
  const news = useOneFromCollection('ActuPosts', newsId);
  return (
    <PostPage {...chrome} postId={newsId} from={{ ...publication, data: news }}>
      {(known, context) => <NewsDetail {...context} news={known} condoIds={condoIds} />}
    </PostPage>
  );
};
export default InformationDetailScreen;
