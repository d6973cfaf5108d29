import { Alerts } from '~/components/alerts';
import { t } from '~/translations';

/** Asks whoever leaves a screen with changes that aren't saved. */
export const confirmDiscard = (leave: () => void) => {
  const [question, detail] = [t('COMMON__CHANGES_NOT_SAVED_HEADER'), t('COMMON__CHANGES_NOT_SAVED_CONTENT')];
  Alerts.confirmLoss(question, detail, t('DISCARD'), leave, t('KEEP_EDIT'));
};
