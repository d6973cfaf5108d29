import { useRef, useState } from 'react';
import { DovraActionSheet } from '~/components/DovraActionSheet';
import { PvScrollableTabBarView } from '~/components/PvScrollableTabBarView';
import { PvWarning } from '~/components/PvWarning';
import { useBadgeCount, useCondo, usePermission } from '~/core/buildings';
import { showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { PvRestrictedAccess } from '~/shell/gates/PvRestrictedAccess';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { t } from '~/translations';
import { ForumTab } from './components/ForumTab';

const newPost = (isCreatePoll = false) => showModal({ screen: 'forum.create', passProps: { isCreatePoll } });

/** What the people of a building discuss. */
const ForumScreen = ({ setButtons }: Pick<ScreenProps, 'setButtons'>) => {
  const { id: condoId } = useCondo();
  const canSeeForum = usePermission('forum.seeSubject');
  const canWritePost = usePermission('forum.writeSubject');
  const canWritePoll = usePermission('forum.writePoll');
  const badgesCounter = [useBadgeCount('forum'), useBadgeCount('myforum')];
  const sheet = useRef<{ showSelector(): void }>(null);
  /** The pages hold still while the reactions of a card are open. */
  const [canSwipe, setCanSwipe] = useState(true);

  const canAdd = Boolean(condoId) && canWritePost;
  usePictureButtons(setButtons, [
    canAdd && {
      value: 'add',
      testID: 'new-forum-post-button',
      'aria-label': t('CREATE_POST'),
      onPress: () => sheet.current?.showSelector(),
    },
  ]);

  if (!condoId) return <PvWarning text={t('SELECT_BUILDING_FORUM')} />;
  if (!canSeeForum) return <PvRestrictedAccess />;

  const createPost = canWritePost ? [{ buttonText: t('CREATE_POST'), onPress: () => newPost() }] : [];
  const createPoll = canWritePoll ? [{ buttonText: t('CREATE_POLL'), onPress: () => newPost(true) }] : [];
  return (
    <>
      <PvScrollableTabBarView
        badgesCounter={badgesCounter}
        testIds={['forum-feed-tab', 'my-posts-tab']}
        locked={!canSwipe}
      >
        <ForumTab
          tabLabel={t('FORUM_FEED')}
          condoId={condoId}
          noDataText={{ title: t('FORUM_NEW'), subtitle: t('FORUM_NEW_SUB') }}
          noDataButtonList={createPost}
          reactPostAnimation={setCanSwipe}
        />
        <ForumTab
          tabLabel={t('FORUM_MY')}
          condoId={condoId}
          onlyMine
          noDataText={{ title: t('MY_FORUM_NEW'), subtitle: t('MY_FORUM_NEW_SUB') }}
          noDataButtonList={[...createPost, ...createPoll]}
          reactPostAnimation={setCanSwipe}
        />
      </PvScrollableTabBarView>
      <DovraActionSheet
        ref={sheet}
        title={t('CREATE_A_NEW')}
        actions={[
          canWritePost && { label: t('FEED_POST'), action: () => newPost() },
          canWritePoll && { label: t('POLL'), action: () => newPost(true) },
        ]}
      />
    </>
  );
};
export default ForumScreen;
