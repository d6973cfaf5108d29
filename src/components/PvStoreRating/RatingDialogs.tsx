import { useEffect, useRef } from 'react';
import { getSelectedCondoId } from '~/core/buildings';
import { StoreIds } from '~/core/config';
import { setUserCancelled, setUserRated } from '~/core/rating';
import { rateApplication } from '~/platform/storeReview';
import { postStoreComment } from '~/server/feedbackService';
import { color } from '~/theme';
import { t } from '~/translations';
import { PvAlertInput, type PvAlertInputHandle } from '../PvAlertInput';

const cancel = { title: t('CANCEL'), color: color.status.red, isCancel: true };

const rate = async () => {
  await rateApplication(StoreIds.androidBundle).catch((error) => console.warn('The store did not open', error));
  await setUserRated();
};

const sendComment = (text?: string) => {
  // A suggestion that gets lost is no reason to bother the user again.
  postStoreComment(getSelectedCondoId(), text || 'No comment').catch(() => undefined);
};

/** Asks for a rating, or else for a suggestion. */
const RatingDialogs = () => {
  const rating = useRef<PvAlertInputHandle>(null);
  const comment = useRef<PvAlertInputHandle>(null);

  useEffect(() => {
    const askForComment = () =>
      comment.current?.show(
        t('STORERATING__POPUP_COM_TITLE'),
        t('STORERATING__POPUP_COM_CONTENT'),
        t('STORERATING__POPUP_COM_PLACEHOLDER'),
        [cancel, { title: t('SUBMIT'), alwaysEnable: true, onPress: sendComment }],
      );
    rating.current?.show(
      t('STORERATING__POPUP_TITLE'),
      t('STORERATING__POPUP_CONTENT'),
      null,
      [
        { title: t('STORERATING__POPUP_BUTTON_1'), onPress: rate },
        { title: t('STORERATING__POPUP_BUTTON_2'), onPress: askForComment },
        { ...cancel, onPress: setUserCancelled },
      ],
      false,
    );
  }, []);

  return (
    <>
      <PvAlertInput ref={rating} bolderTextTitle blackTextContent />
      <PvAlertInput ref={comment} rowButtons />
    </>
  );
};
export default RatingDialogs;
