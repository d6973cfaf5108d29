/*
 * Shows a manager three tabs: conversations with the management, private ones and archived ones.
 * `useArchiving` holds the selection that the first tab, the header buttons and the archived tab
 * share. While a selection is open, the header offers cancel and archive and a tap on a row
 * selects it; otherwise the header offers a new message and a tap opens the conversation. New
 * messages start from the action sheet or from the button of an empty list, and both lead to the
 * same form.
 */
import { useRef } from 'react';
import { View } from 'react-native';
import { DovraActionSheet } from '~/components/DovraActionSheet';
import { PvScrollableTabBarView, TabPage } from '~/components/PvScrollableTabBarView';
import { PvWarning } from '~/components/PvWarning';
import { useBadgeCount, useCondo, usePermission } from '~/core/buildings';
import { BuildInfo } from '~/core/config';
import { pushScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { ConversationList } from './components/ConversationList';
import { ConversationRow } from './components/ConversationRow';
import { ManagerMessageItem } from './components/ManagerMessageItem';
import { MessageItem } from './components/MessageItem';
import { renderWelcomeMessage } from './components/renderWelcomeMessage';
import type { Conversation } from './conversation';
import type { People } from './conversationHelpers';
import { getPersonalView } from './conversationRows';
import { openConversation, type RowTexts } from './openConversation';
import { useArchiving } from './useArchiving';

/**
 * Looked up once, when the module is evaluated. A single label of 14 characters is enough for the
 * smaller font; one of 13 is not.
 */
const labels = { manager: t('MANAGER_MESSENGER'), private: t('PRIVATE'), archived: t('MESSENGER_ARCHIVED') };
/** Long labels leave less room for the badges. */
const fontSmaller = Object.values(labels).some((label) => label.length > 13);

const companyName = BuildInfo.NAME;
const noMessages = { title: t('MESSAGE_MANAGER_NEW', { companyName }), subtitle: t('MESSAGE_MANAGER_NEW_SUB') };
const noneArchived = {
  title: t('MESSAGE_MANAGER_ARCHIVED', { companyName }),
  subtitle: t('MESSAGE_MANAGER_ARCHIVED_SUB'),
};

/**
 * Kept outside the component so that the lists receive the same array at every render.
 */
const watchPermissions = ['messenger.seeAllMsgEnterprise'];

/**
 * `true` opens the form for a private message, `false` the form for one of the management, which
 * also has a type and a detail.
 */
const newMessage = (isGlobalMessage: boolean) =>
  pushScreen({ screen: 'messenger.newMessage', passProps: { isGlobalMessage } });

/** What occupants and managers write to each other in the manager's buildings. */
export const ManagerMessengerScreen = ({ setButtons }: Pick<ScreenProps, 'setButtons'>) => {
  // Without a single selected building there is no id: the management and archived lists then
  // cover all buildings, while the private tab asks for a choice.
  const { id: condoId, condo } = useCondo();
  const canCreateMessage = usePermission('messenger.writeAllMsgEnterprise');
  const managementCount = useBadgeCount('messenger_enterprise');
  const privateCount = useBadgeCount('messenger_personnal');
  const sheet = useRef<{ showSelector(): void }>(null);
  // `chosen` has three states: undefined when nothing is being selected, an empty array when
  // selecting has begun with no row picked, and the picked ids. An empty array is truthy, so tests
  // of `chosen` ask whether selecting is on, not whether something is picked.
  const { chosen, archived, isBusy, toggle, cancel, confirm, followArchive } = useArchiving();

  // The archive button is disabled with nothing picked and while a request runs, so the same
  // selection can't be confirmed twice in a row.
  usePictureButtons(
    setButtons,
    chosen
      ? [
          { type: 'text', value: t('CANCEL'), 'aria-label': t('CANCEL'), onPress: cancel },
          {
            type: 'icon',
            value: 'archive',
            'aria-label': t('ARCHIVE'),
            disabled: chosen.length === 0 || isBusy,
            onPress: confirm,
          },
        ]
      : [{ value: 'add', 'aria-label': t('CREATE_A_NEW'), onPress: () => sheet.current?.showSelector() }],
  );

  // Answers undefined without the right to write, which leaves an empty list with its text alone.
  const newMessageButton = (key: string, isGlobalMessage: boolean) =>
    canCreateMessage ? { buttonText: t(key), onPress: () => newMessage(isGlobalMessage) } : undefined;
  // Archived rows just open: they take no part in the selection. The same function draws the
  // list's rows and those put into its header.
  const drawArchived = (conversation: Conversation, known: People) => (
    <ManagerMessageItem
      conversation={conversation}
      people={known}
      onPress={(texts) => openConversation(conversation, texts)}
    />
  );
  // A long press is the way into selecting, as a plain tap calls `toggle` only once `chosen` is
  // there. After that, both gestures toggle the row.
  const drawManagement = (conversation: Conversation, known: People) => (
    <ManagerMessageItem
      conversation={conversation}
      people={known}
      editMode={chosen !== undefined}
      isSelected={chosen?.includes(conversation._id)}
      onPress={(texts) => (chosen ? toggle(conversation) : openConversation(conversation, texts))}
      onLongPress={() => toggle(conversation)}
    />
  );
  // Passes `true` to both helpers, which the occupants' own list leaves out, to set these
  // conversations apart as private.
  const drawPrivate = (conversation: Conversation, known: People) => (
    <MessageItem
      view={getPersonalView(conversation, known, true)}
      unread={conversation.unread}
      onPress={(texts: RowTexts) => openConversation(conversation, texts, true)}
    />
  );
  // The badge counts follow the order of the tabs, so the archived one gets none, and the private
  // count is 0 while that tab shows its warning. Changing tabs cancels the selection, or the
  // header's archive button would act on rows that are out of sight. `extraData` makes the first
  // list redraw its rows when `chosen` changes. The conversations in `archived` are drawn above
  // the archived list itself.
  return (
    <>
      <PvScrollableTabBarView
        badgesCounter={[managementCount, condoId ? privateCount : 0]}
        fontSmaller={fontSmaller}
        tabStyle={gStyles.ph4}
        onChangeTab={cancel}
      >
        <TabPage tabLabel={labels.manager}>
          <ConversationList
            subscription="messenger-manager-feed"
            isArchived={false}
            {...{ condoId, watchPermissions }}
            noDataText={noMessages}
            noDataButton={newMessageButton('CREATE_NEW_MANAGER_CONVERSATION', false)}
            extraData={chosen}
            renderConversation={drawManagement}
          />
        </TabPage>
        <TabPage tabLabel={labels.private}>
          {condoId ? (
            <ConversationList
              subscription="messenger-feed"
              {...{ condoId, watchPermissions }}
              noDataText={noMessages}
              noDataButton={newMessageButton('CREATE_NEW_PRIVATE_CONVERSATION', true)}
              renderConversation={drawPrivate}
              renderFooter={(searchText) => renderWelcomeMessage(condo, 'Private', searchText)}
            />
          ) : (
            <PvWarning text={t('SELECT_BUILDING_MESSENGER_PRIVATE')} />
          )}
        </TabPage>
        <TabPage tabLabel={labels.archived}>
          <ConversationList
            subscription="messenger-manager-feed"
            isArchived
            {...{ condoId, watchPermissions }}
            noDataText={noneArchived}
            header={
              archived.length > 0 ? (
                <View>
                  {archived.map((kept) => (
                    <ConversationRow key={kept._id} id={kept._id} kept={kept} draw={drawArchived} />
                  ))}
                </View>
              ) : null
            }
            getCollectionIndexArray={followArchive}
            renderConversation={drawArchived}
          />
        </TabPage>
      </PvScrollableTabBarView>
      <DovraActionSheet
        ref={sheet}
        title={t('CREATE_A_NEW')}
        actions={[
          canCreateMessage && { label: t('MESSENGER_MANAGER_CREATE_MANAGER_MESSAGE'), action: () => newMessage(false) },
          { label: t('MESSENGER_MANAGER_CREATE_PRIVATE_MESSAGE'), action: () => newMessage(true) },
        ]}
      />
    </>
  );
};
