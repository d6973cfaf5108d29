import { useEffect } from 'react';
import { Loaded } from '~/components/Loaded';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import { userReconectionLoader } from '~/components/Pv404NotFound/wrappers';
import { PvSpinner } from '~/components/PvSpinner';
import { useUser } from '~/core/buildings';
import { StatsService } from '~/core/reports';
import type { ScreenProps } from '~/navigation/types';
import { useOneFromCollection, usePublication, useRawCollection } from '~/server/meteor';
import { deleteActuPost, markInfoAsRead } from '~/server/newsService';
import { useBlockedContent } from '~/server/usersService';
import { useDeletion } from '~/shell/useDeletion';
import { NewsDetail, type NewsDetailProps } from './components/NewsDetail';

interface InformationDetailProps extends Pick<ScreenProps, 'componentId' | 'setButtons'> {
  newsId: string;
  /** Where the post has just been published. */
  condoIds?: string[];
  /** Cards say it of every post; news have no comments. */
  focusKeyboard?: boolean;
}

const NewsWithAuthor = userReconectionLoader<NewsDetailProps>(({ news }) => news.createdBy)(NewsDetail);

/** One news post. */
const InformationDetailScreen = ({ newsId, condoIds, componentId, setButtons }: InformationDetailProps) => {
  const publication = usePublication('information-detail', newsId);
  const news = useOneFromCollection('ActuPosts', newsId);
  const users = useRawCollection('users');
  const isBlocked = useBlockedContent(newsId);
  const isManager = useUser().role === 'manager';
  const { isDeleting, deleteAndLeave } = useDeletion(componentId);

  const hasCome = news !== undefined;
  useEffect(() => {
    if (!hasCome) return;
    const tags = { objectId: newsId, objectLabel: news.title };
    markInfoAsRead(newsId)
      .then(() => (isManager ? undefined : StatsService.addRecord('info.readPost', { tags })))
      .catch(() => undefined); // it is marked the next time
  }, [newsId, hasCome]);

  if (isBlocked) return <Pv404NotFound setButtons={setButtons} />;
  if (news) {
    return (
      <>
        <NewsWithAuthor
          news={news}
          users={users}
          condoIds={condoIds}
          setButtons={setButtons}
          onDelete={() => deleteAndLeave(() => deleteActuPost(newsId))}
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
export default InformationDetailScreen;
