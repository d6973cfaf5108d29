import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { LoadFailure } from '~/components/LoadFailure';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { useAttempt } from '~/core/hooks';
import { popScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardScrollView } from '~/platform/keyboard';
import { blameChange, tellUnsent } from '~/server/errorText';
import { Meteor, useOneFromCollection } from '~/server/meteor';
import { useDoneButton } from '~/shell/useDoneButton';
import { wx } from '~/theme';
import { t } from '~/translations';
import type { Incident } from '../../incident';
import { IncidentActions, type IncidentActionsHandle } from '../../telling/components/IncidentActions';
import { getRecipientOptions, showDeclarerMessage } from '../../telling/recipientOptions';
import type { ShareData } from '../../telling/shareData';
import { useOccupantRoles } from '../../telling/useOccupantRoles';
import { findStep, type IsOwnStep, sendStep } from '../managerSteps';
import { getReminderHours, isReminderReady, type Reminder } from '../reminderRules';
import { ReminderBlock } from './ReminderBlock';

export type ActionChrome = Pick<ScreenProps, 'componentId' | 'setButtons' | 'setNavTitle'>;

interface ManagerActionPageProps {
  chrome: ActionChrome;
  title: string;
  incident: Incident;
  /** What the user says of the action itself. */
  children?: ReactNode;
  /** The same, as data. */
  draft?: unknown;
  /** Whether that is complete. */
  isReady?: boolean;
  /** Above the groups that are told. */
  recipientsTitle?: string;
  /** "validation" is always told to the one who has reported the incident. */
  action?: string;
  /** Decides when the managers are reminded. */
  priorityId?: string;
  hasReminder?: boolean;
  /** Once it is done, it can't be done in another way as well. */
  isFinal?: boolean;
  /** Receives who is told what, and after how many hours the managers are reminded. */
  send: (share: ShareData, reminderHours: number) => Promise<unknown>;
  /** Tells the action from other managers' that say the same words. */
  isOwnStep?: IsOwnStep;
  onSent?: () => void;
}

/** What a manager does about an incident: the action itself, who is told of it, and the next reminder. */
export const ManagerActionPage = ({
  chrome,
  title,
  incident,
  children,
  draft,
  isReady = true,
  recipientsTitle = t('VIEWABLE'),
  action,
  priorityId = incident.info?.priority,
  hasReminder = true,
  isFinal = false,
  send,
  isOwnStep = () => true,
  onSent,
}: ManagerActionPageProps) => {
  const { componentId, setButtons, setNavTitle } = chrome;
  const { condoId = '', declarer } = incident;
  const roles = useOccupantRoles(condoId);
  const declaringUser = useOneFromCollection('users', declarer?.userId ?? '');
  const recipients = useRef<IncidentActionsHandle>(null);
  /** The managers are ticked at first. */
  const [hasRecipients, setHasRecipients] = useState(true);
  const [reminder, setReminder] = useState<Reminder>({ toggled: false });
  const { isBusy, attempt } = useAttempt();
  const [openedState] = useState(incident.state?.status);

  useEffect(() => setNavTitle(title), [setNavTitle, title]);

  const submit = () =>
    attempt(async () => {
      Keyboard.dismiss();
      try {
        const share = await recipients.current?.getShareData(action);
        if (!share) return false;
        const reminderHours = hasReminder ? getReminderHours(reminder, Date.now()) : -1;
        await sendStep(incident._id, title, {
          choice: [share, reminder, draft],
          send: () => send(share, reminderHours),
          sentBefore: isFinal ? 'SENT_BEFORE_CHANGES' : undefined,
          ...findStep(incident._id, share, isOwnStep),
        });
        onSent?.();
      } catch (error) {
        console.warn('The action failed', error);
        const now = Meteor.rawCollection('incidents')[incident._id];
        tellUnsent(blameChange(error, now && now.state?.status !== openedState), t('MSG_POST_ERROR_TEXT'));
        return false;
      }
      return popScreen(componentId);
    });
  const canSend = isReady && hasRecipients && (!hasReminder || isReminderReady(reminder, Date.now()));
  useDoneButton(setButtons, submit, { value: t('VALIDATE'), disabled: !canSend || isBusy || !roles.data });

  return (
    <PvPageContent border iphoneXMargin>
      {roles.data && (
        <KeyboardScrollView contentContainerStyle={styles.page}>
          {children}
          <PvHeader title={recipientsTitle} />
          <IncidentActions
            ref={recipients}
            options={getRecipientOptions(roles.data, showDeclarerMessage(declaringUser))}
            incident={incident}
            updateNavButton={setHasRecipients}
          />
          {roles.hasFailed && <LoadFailure isFooter onRetry={roles.refresh} />}
          {hasReminder && <ReminderBlock {...{ condoId, priorityId, reminder }} onChange={setReminder} />}
        </KeyboardScrollView>
      )}
      <PvSpinner visible={isBusy || !roles.data} />
    </PvPageContent>
  );
};

const styles = StyleSheet.create({ page: { paddingBottom: wx(24) } });
