import { useRef, useState } from 'react';
import { Alerts } from '~/components/alerts';
import type { PvAlertInputHandle } from '~/components/PvAlertInput';
import { getSelectedCondoId } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { getUserName } from '~/core/people';
import { Meteor } from '~/server/meteor';
import type { UserDocument } from '~/server/meteor/documents';
import { color } from '~/theme';
import { t } from '~/translations';
import { createRefusal, explainDecision } from './decisions';
import { findRefusingCondos } from './occupantRules';
import { mayDecideIn } from './useAcceptance';

/** Refuses somebody who waits, once the user has confirmed it in the dialog that takes `question` as its `ref`. */
export const useRefusal = () => {
  const question = useRef<PvAlertInputHandle>(null);
  const { isBusy, attempt } = useAttempt();
  const [refuse] = useState(createRefusal);

  const ask = (user: UserDocument) => {
    const selectedId = getSelectedCondoId();
    const condoIds = findRefusingCondos(user, selectedId, mayDecideIn);
    const confirm = () =>
      attempt(async () => {
        try {
          await refuse(user, condoIds, selectedId);
        } catch (error) {
          console.warn('Somebody was not refused', error);
          Alerts.alert(300, t('ERROR'), await explainDecision(error, user, condoIds));
        }
      });
    const condo = condoIds.flatMap((id) => Meteor.rawCollection('condos')[id]?.name ?? []).join(', ');
    question.current?.show(
      t('CONFIRM_DELETE_OCCUPANT_CONDO'),
      t('OCCUPANTS_ACCEPT_DELETE', { name: getUserName(user), condo }),
      null,
      [
        { title: t('CANCEL'), color: color.text.primary, isCancel: true },
        { title: t('DELETE'), color: color.text.lightRed, onPress: confirm },
      ],
      false,
    );
  };
  return { question, isBusy, ask };
};
