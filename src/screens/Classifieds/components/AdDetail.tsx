import { useEffect, useRef } from 'react';
import { Pressable } from 'react-native';
import { Alerts } from '~/components/alerts';
import { DovraActionSheet } from '~/components/DovraActionSheet';
import { PvMessageList, useComments } from '~/components/PvMessageList';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { usePermission, useUser } from '~/core/buildings';
import { StoreTestBuildings } from '~/core/config';
import { showModal } from '~/navigation/operations';
import { KeyboardPlace } from '~/platform/keyboard';
import type { PostContext } from '~/shell/PostPage';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { getAdActions } from '../adsRules';
import {
  type ClassifiedAd,
  createAdsReply,
  deleteAds,
  deleteClassifiedReply,
  editClassifiedReply,
  setClassifiedViewAds,
} from '../classifiedsService';
import { useAuthorContact } from '../useAuthorContact';
import { AdBlock } from './AdBlock';

interface AdDetailProps extends PostContext {
  ad: ClassifiedAd;
  focusKeyboard?: boolean;
}

export const AdDetail = ({ ad, author, focusKeyboard, isDeleting, setButtons, deleteAndLeave }: AdDetailProps) => {
  const { _id: adsId, condoId, createdBy } = ad;
  const { _id: userId, role } = useUser();
  const isAuthor = createdBy === userId;
  // The thread goes by the rights in the ad's building, the ad itself by those in the selected one.
  const canAnswerAds = usePermission('ads.answer', condoId);
  const canDeleteAnswers = usePermission('ads.delete', condoId);
  const { canEdit, canDelete, canContact } = getAdActions({
    isAuthor,
    isManager: role === 'manager',
    canWrite: usePermission('ads.write'),
    canDelete: usePermission('ads.delete'),
    canWriteToOccupant: usePermission('messenger.writeToResident'),
    canWriteToEnterprise: usePermission('messenger.writeAllMsgEnterprise'),
  });
  const { isSearching, goToConversation } = useAuthorContact(ad, author);
  const thread = { subscription: 'ad-comments', queryParam: adsId, queryParamName: 'classifiedId' };
  const { comments, saving, postReply, deleteReply } = useComments({
    thread,
    collection: 'classifiedsFeed',
    condoId,
    section: 'ads',
    create: (text, files) => createAdsReply(condoId, adsId, text, files),
    edit: (answerId, text, files) => editClassifiedReply(condoId, answerId, text, files),
    remove: (answerId) => deleteClassifiedReply(condoId, answerId),
  });
  const sheet = useRef<{ showSelector(): void }>(null);
  const showOptions = () => canDelete && sheet.current?.showSelector();

  useEffect(() => setClassifiedViewAds(adsId), []);
  const isBusy = isDeleting || isSearching;
  usePictureButtons(setButtons, [
    canContact && { value: 'mail', 'aria-label': t('WRITE_A_MESSAGE'), disabled: isBusy, onPress: goToConversation },
    canDelete && {
      value: 'moreHoriz',
      testID: 'ellipsis-button',
      'aria-label': t('ADS_OPTION'),
      disabled: isBusy,
      onPress: () => sheet.current?.showSelector(),
    },
  ]);

  const editAd = () => showModal({ screen: 'classifieds.update', passProps: { ads: ad } });
  const confirmDelete = () =>
    Alerts.confirm(
      t('CONFIRM'),
      t(isAuthor ? 'DELETE_OWN_AD' : 'DELETE_ADS_CONFIRM_MESSAGE'),
      () => deleteAndLeave(() => deleteAds(adsId)),
      t('DELETE'),
    );

  return (
    <PvPageContent border>
      <KeyboardPlace style={gStyles.utils.flex1}>
        <PvMessageList
          showInput
          {...thread}
          condoId={condoId}
          comments={comments}
          watchCollections={['classifiedsFeed']}
          extraData={ad}
          section="ads"
          writePermission="ads.answer"
          canEditMessage={canAnswerAds}
          canDeleteOwnMessage={canAnswerAds}
          canDeleteMessage={canDeleteAnswers}
          enableReport={StoreTestBuildings.includes(condoId)}
          inputPlaceholder={t('WRITE_A_COMMENT')}
          inputTestID="comment-textbox"
          sendTestID="new-comment-button"
          focusKeyboard={focusKeyboard}
          onReply={postReply}
          onDelete={deleteReply}
        >
          <Pressable accessible={false} onLongPress={showOptions}>
            <AdBlock ad={ad} author={author} />
          </Pressable>
        </PvMessageList>
      </KeyboardPlace>
      <PvSpinner visible={saving} />
      <DovraActionSheet
        ref={sheet}
        title={t('ADS_OPTION')}
        actions={[
          canEdit && { label: t('EDIT'), action: editAd },
          canDelete && { label: t('DELETE'), action: confirmDelete },
        ]}
      />
    </PvPageContent>
  );
};
