/*
 * Lets a user describe what is wrong with some content and sends that as a report. The kind of
 * content picks the heading and the thanks, and a user who may not report it sees nothing. Sending
 * runs through attempt, whose busy flag locks the field and the button. Once the report is taken,
 * the modal closes, then an alert thanks the user, and its callback leaves the reported content as
 * well.
 */
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Alerts } from '~/components/alerts';
import { PvCheckboxRow } from '~/components/PvCheckboxRow';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { PvTextInput } from '~/components/PvTextInput';
import { usePvToast } from '~/components/PvToast';
import { useCondo, useUser } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { wait } from '~/core/values';
import { dismissModal, popScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardScrollView } from '~/platform/keyboard';
import { UsersService } from '~/server/usersService';
import { useDoneButton } from '~/shell/useDoneButton';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { canReport, getContentId, headings, type ReportedItem, thanks } from './reportRules';

interface PvReportContentProps extends Pick<ScreenProps, 'componentId' | 'setNavTitle' | 'setButtons'> {
  screenProps?: ReportedItem;
  module?: string;
}

/** Leaves the reported post, and what it was reported from. */
const leaveContent = async (isPost: boolean) => {
  await wait(600); // until the alert is gone
  // Only a post has the screen in front popped. Waiting for that keeps the order, so the dismissal
  // begins after the pop has ended.
  if (isPost) await popScreen('active');
  await dismissModal();
};

/** Reports a post, a message, a person or anything else to the managers of the building. */
const PvReportContent = ({ screenProps = {}, module, ...chrome }: PvReportContentProps) => {
  const { componentId, setNavTitle, setButtons } = chrome;
  const { title, content } = screenProps;
  // The fallback only picks the wording; the checkbox below still depends on whether the content
  // was named.
  const kind = content ?? 'other';
  const toast = usePvToast();
  const { role } = useUser();
  const { id: condoId } = useCondo();
  const [message, setMessage] = useState('');
  // The checkbox appears only when the content is not named, so a report on a named kind goes out
  // with the initial true.
  const [isBlocking, setBlocking] = useState(true);
  const { isBusy, attempt } = useAttempt();
  const isAllowed = canReport(role, screenProps);

  const send = async () => {
    // The module given to the screen wins over the one of the reported item, and missing ids or
    // modules are sent as empty text.
    const report = {
      condoId: condoId ?? '',
      contentId: getContentId(screenProps),
      message,
      blockContent: isBlocking,
      module: module ?? screenProps.module ?? '',
    };
    // A report that is not taken ends here: the modal stays open with the message in place, ready
    // to be sent again.
    const isTaken = await UsersService.reportContent(report, toast);
    if (!isTaken) return;
    // Awaited so that the alert appears after the modal has closed. If the result is false, the
    // alert's callback does nothing more.
    const isHere = await dismissModal(componentId);
    const [thanksTitle, thanksText] = thanks[kind];
    Alerts.standard(t(thanksTitle), t(thanksText), () => isHere && leaveContent(content === 'post'));
  };
  useEffect(() => {
    if (title) setNavTitle(title);
  }, [title, setNavTitle]);
  // Hooks have to run on every render, so without permission the call stays and just gets no way
  // to set buttons. For the same reason the early return comes after it.
  useDoneButton(isAllowed ? setButtons : undefined, () => attempt(send), { value: t('SEND'), disabled: isBusy });

  if (!isAllowed) return null;
  return (
    <>
      <KeyboardScrollView contentContainerStyle={styles.page}>
        <PvText title={t(headings[kind])} style={gStyles.text.regular14} />
        <PvTextInput
          multiline
          autoCorrect
          label={t('REPORT_DETAILS')}
          placeholder={t('REPORT_CONTENT_PLACEHOLDER')}
          value={message}
          onChangeText={setMessage}
          editable={!isBusy}
          textStyle={styles.details}
        />
        {!content && (
          <PvCheckboxRow
            checked={isBlocking}
            label="Block/hide this content"
            onSelect={setBlocking}
            style={styles.option}
          />
        )}
      </KeyboardScrollView>
      <PvSpinner visible={isBusy} />
    </>
  );
};
export default PvReportContent;

const styles = StyleSheet.create({
  page: { padding: wx(16), gap: wx(16) },
  details: { minHeight: wx(120), textAlignVertical: 'top' },
  option: { marginLeft: 0 },
});
