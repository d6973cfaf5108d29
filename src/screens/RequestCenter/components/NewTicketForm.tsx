import { useMemo, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { AttachmentFileUpload } from '~/components/AttachmentFileUpload';
import { PvButton } from '~/components/PvButton';
import { PvPageContent } from '~/components/PvPageContent';
import { PvTextInput } from '~/components/PvTextInput';
import { useAttempt } from '~/core/hooks';
import { popToRoot } from '~/navigation/operations';
import { KeyboardScrollView } from '~/platform/keyboard';
import { storeFiles } from '~/server/attachments';
import { tellUnsent } from '~/server/errorText';
import { createSender } from '~/server/sendOnce';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { TicketLocation } from '../places';
import { requestCenterService } from '../requestCenterService';
import {
  findCategory,
  getUsualPriorityId,
  isTicketComplete,
  keepAsked,
  type NewTicket,
  type TicketConfig,
} from '../ticketForm';
import { RequestTicketForm } from './RequestTicketForm';

interface NewTicketFormProps {
  componentId?: string;
  condoId: string;
  config: TicketConfig;
  /** Where the user has scanned a code. */
  scannedPlace?: TicketLocation;
}

const section = 'incident';

const readTicket = async (condoId: string, { files = [], isLocationFilled: _, ...ticket }: NewTicket) => {
  const attachments = await storeFiles(section, files, { condoId });
  const { categoryId = '', title = '', locationText } = ticket;
  return { ...ticket, condoId, categoryId, title, locationText: locationText ?? '', attachments };
};

/** Asks for what a new ticket needs, and sends it. */
export const NewTicketForm = ({ componentId, condoId, config, scannedPlace }: NewTicketFormProps) => {
  const [chosen, setChosen] = useState<NewTicket>({ location: scannedPlace });
  const [written, setWritten] = useState<Pick<NewTicket, 'title' | 'description' | 'files'>>({});
  const ticket = { ...chosen, ...written };
  const write = (change: typeof written) => setWritten((former) => ({ ...former, ...change }));
  const { isBusy, attempt } = useAttempt();

  const isScanned = scannedPlace !== undefined && ticket.location === scannedPlace;
  const isComplete = isTicketComplete(config, { ...ticket, isLocationFilled: isScanned || ticket.isLocationFilled });
  const [sendOnce] = useState(createSender<unknown>);
  const submit = async () => {
    Keyboard.dismiss();
    const formData = await readTicket(condoId, keepAsked(config, ticket, scannedPlace));
    await sendOnce({
      choice: ticket,
      send: () => requestCenterService.createRequestTicket(formData),
      look: () => requestCenterService.findTickets(formData),
    });
    const isBack = await popToRoot(componentId);
    // Whoever had left saw the list before the ticket was in it.
    if (!isBack) await requestCenterService.renewLists();
    return isBack;
  };

  // Its many fields aren't drawn again at every key of the texts.
  const choices = useMemo(() => {
    const choose = (change: NewTicket) => setChosen((former) => ({ ...former, ...change }));
    return (
      <RequestTicketForm
        condoId={condoId}
        config={config}
        fields={{ ...chosen, priorityId: chosen.priorityId ?? getUsualPriorityId(config) }}
        onCategoryChange={({ _id, externalService }) => {
          const former = findCategory(config, chosen.categoryId);
          // Another outside system knows other places. A scanned one stays.
          const isElsewhere = former && former.externalService?.integrationId !== externalService?.integrationId;
          const moved = isElsewhere && !isScanned && { location: undefined };
          choose({ categoryId: _id, subCategoryId: undefined, ...moved });
        }}
        onChange={choose}
        updateForm={choose}
      />
    );
  }, [condoId, config, chosen]);

  return (
    <PvPageContent border>
      <KeyboardScrollView contentContainerStyle={styles.page}>
        {choices}
        {ticket.categoryId && (
          <>
            <PvTextInput
              required
              multiline
              maxLength={50}
              label={t('TITLE')}
              placeholder={t('ADD_TITLE')}
              value={ticket.title ?? ''}
              onChangeText={(title) => write({ title: title.trim() ? title : undefined })}
            />
            <PvTextInput
              multiline
              numberOfLines={6}
              maxLength={3000}
              label={t('DESCRIPTION')}
              placeholder={t('ADD_DESCRIPTION')}
              textStyle={styles.description}
              value={ticket.description ?? ''}
              onChangeText={(description) => write({ description })}
            />
            <AttachmentFileUpload
              multi
              section={section}
              label={t('ADD_PHOTO')}
              margin={2}
              onSelect={(_, files) => write({ files })}
            />
          </>
        )}
      </KeyboardScrollView>
      <View style={styles.bar}>
        <PvButton
          title={t('SUBMIT')}
          disabled={!isComplete || isBusy}
          useDisabledStyle={!isComplete}
          isLoading={isBusy}
          onPress={() => attempt(submit, tellUnsent)}
        />
      </View>
    </PvPageContent>
  );
};

const styles = StyleSheet.create({
  page: { gap: wx(16), padding: wx(16) },
  description: { minHeight: 120, textAlignVertical: 'top' },
  bar: { ...gStyles.border.top, padding: wx(16) },
});
