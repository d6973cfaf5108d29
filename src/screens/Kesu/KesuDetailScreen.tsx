import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { LoadFailure } from '~/components/LoadFailure';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { useAttempt } from '~/core/hooks';
import { popScreen, showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardPlace } from '~/platform/keyboard';
import { tellFailure } from '~/server/errorText';
import { gStyles, IS_IOS, wx } from '~/theme';
import { t } from '~/translations';
import { CustomHeader } from './components/CustomHeader';
import { KesuComments } from './components/KesuComments';
import { KesuDetail } from './components/KesuDetail';
import { type PostAction, PostMenu } from './components/PostMenu';
import type { KesuPost } from './kesuPost';
import { deletePost } from './kesuService';
import { openReport } from './openReport';
import { type PostReference, useKesuDetails } from './useKesuDetails';

interface KesuDetailScreenProps extends PostReference, Pick<ScreenProps, 'componentId'> {
  /** Told how the screen is left. Whoever opened it and waits for that deletes the post itself. */
  onDone?: (answer?: 'delete' | 'delete-all') => void;
}

const openEditor = (editData: KesuPost, condoId: string) => {
  const title = t('EDIT_POST');
  const passProps = { isEdit: true, title, editData, condoId, inputTestID: 'description-screen-textbox' };
  return showModal({ screen: 'kesu.create', title, passProps, dissmissWithGestures: false }); // a text could be lost
};

/** A post in full, with its comments. */
const KesuDetailScreen = ({ onDone, componentId, ...reference }: KesuDetailScreenProps) => {
  const { kesuPost, condoId, refetch, isMissing, hasFailed } = useKesuDetails(reference);
  const { isBusy, attempt } = useAttempt();
  const input = useRef<{ focus(): void }>(null);

  const leave = async (answer?: 'delete' | 'delete-all') => {
    onDone?.(answer);
    await popScreen(componentId);
  };
  const remove = (post: KesuPost, answer: 'delete' | 'delete-all') =>
    attempt(async () => {
      if (!onDone) await deletePost(post._id, condoId, answer === 'delete-all');
      await leave(answer);
    }, tellFailure);
  const act = (post: KesuPost) => (action: PostAction) => {
    if (action === 'edit') void openEditor(post, condoId);
    if (action === 'report') void openReport('post', post._id);
    if (action === 'delete' || action === 'delete-all') void remove(post, action);
  };

  if (isMissing) return <Pv404NotFound />;
  if (!kesuPost) {
    return (
      <PvPageContent style={styles.page}>
        <CustomHeader onBack={() => leave()} />
        {hasFailed ? <LoadFailure onRetry={refetch} /> : <PvSpinner visible />}
      </PvPageContent>
    );
  }
  return (
    <PvPageContent style={styles.page}>
      <KeyboardPlace style={gStyles.utils.flex1}>
        <KesuComments kesuPost={kesuPost} condoId={condoId} refetchPost={refetch} inputRef={input}>
          <KesuDetail
            kesuPost={kesuPost}
            condoId={condoId}
            onBack={() => leave()}
            openComments={() => input.current?.focus()}
          >
            <PostMenu post={kesuPost} condoId={condoId} onAction={act(kesuPost)} />
          </KesuDetail>
        </KesuComments>
      </KeyboardPlace>
      <PvSpinner visible={isBusy} />
    </PvPageContent>
  );
};
export default KesuDetailScreen;

// Keeps the header clear of an iPhone's clock, as the top bar does.
const styles = StyleSheet.create({ page: { paddingTop: IS_IOS ? wx(24) : 0 } });
