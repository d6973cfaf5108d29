import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { PvCheckboxRow } from '~/components/PvCheckboxRow';
import { PvImage } from '~/components/PvImage';
import { withLabel } from '~/core/texts';
import { showModal } from '~/navigation/operations';
import { storeFiles } from '~/server/attachments';
import { t } from '~/translations';
import type { RecipientOption } from '../recipientOptions';
import type { ShareData } from '../shareData';
import { type GroupMessage, hasRecipients, noRecipients, type Recipients, readShare } from '../shareRules';
import { AddOtherPeople } from './AddOtherPeople';

/** What a form asks the block for. */
export interface IncidentActionsHandle {
  /** Stores the files of the messages. Rejects when there are too many of them. */
  getShareData(action?: string): Promise<ShareData>;
  /** Whether anybody is to be told. */
  isAvailableToSend(): boolean;
}

interface IncidentActionsProps {
  ref?: Ref<IncidentActionsHandle>;
  options: readonly RecipientOption[];
  /** People of its building can be added. */
  incident: { condoId?: string };
  /** Who was chosen and what was written before the block went away. */
  former?: Recipients;
  /** Hears of each change, not of how the block begins: that is with somebody to tell. */
  updateNavButton?: (isAvailableToSend: boolean, recipients: Recipients) => void;
  style?: StyleProp<ViewStyle>;
}

/** Who is told of something, each group with a message of its own. */
export const IncidentActions = ({
  ref,
  options,
  incident,
  former = noRecipients,
  updateNavButton,
  style,
}: IncidentActionsProps) => {
  const [recipients, setRecipients] = useState(former);
  /** Screens that lie above change it too, after a while, and forms ask before the next drawing. */
  const latest = useRef(recipients);
  const change = (update: (former: Recipients) => Partial<Recipients>) => {
    latest.current = { ...latest.current, ...update(latest.current) };
    setRecipients(latest.current);
    updateNavButton?.(hasRecipients(latest.current), latest.current);
  };
  // Once: forms are drawn again when it comes or goes.
  useImperativeHandle(
    ref,
    () => ({
      getShareData: (action) => readShare(latest.current, action, (files) => storeFiles('incident', files)),
      isAvailableToSend: () => hasRecipients(latest.current),
    }),
    [],
  );

  const tick = (code: string, isTicked: boolean) =>
    change(({ listToSend }) => ({ listToSend: { ...listToSend, [code]: isTicked } }));
  const write = ({ label: code, title }: RecipientOption) => {
    const onDone = (written: GroupMessage) =>
      change(({ listToSend, listMessages }) => ({
        listToSend: { ...listToSend, [code]: true },
        listMessages: { ...listMessages, [code]: written },
      }));
    const { message = '', files = [] } = recipients.listMessages[code] ?? {};
    void showModal({ screen: 'incidents.sendMessage', passProps: { message, files, navTitle: title, onDone } });
  };

  return (
    <View style={style}>
      {options.map((option) => (
        <PvCheckboxRow
          key={option.label}
          label={option.title}
          checked={recipients.listToSend[option.label]}
          onSelect={(isTicked) => tick(option.label, isTicked)}
          actionIcon={<PvImage name="mail" aria-label={withLabel(t('WRITE_A_MESSAGE'), option.title)} />}
          onAction={() => write(option)}
        />
      ))}
      <AddOtherPeople
        incident={incident}
        otherPeople={recipients.otherPeople}
        updateOtherPeople={(otherPeople) => change(() => ({ otherPeople }))}
      />
    </View>
  );
};
