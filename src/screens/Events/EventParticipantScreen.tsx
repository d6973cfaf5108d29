import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { DovraActionSheet } from '~/components/DovraActionSheet';
import { Loaded } from '~/components/Loaded';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import { PvHeader } from '~/components/PvHeader';
import { PvScrollableTabBarView, TabPage } from '~/components/PvScrollableTabBarView';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { RowList } from '~/components/RowList';
import { usePermission, useUser } from '~/core/buildings';
import { getUserName } from '~/core/people';
import { dismissAllModals, pushScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { useOneFromCollection, usePublication, useRawCollection } from '~/server/meteor';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getRecipients } from './participantRules';

interface EventParticipantProps extends Pick<ScreenProps, 'setButtons'> {
  eventId: string;
}

/** Who answered an event, an answer a page. */
const EventParticipantScreen = ({ eventId, setButtons }: EventParticipantProps) => {
  const detail = usePublication('event-detail', eventId);
  const participants = usePublication('event-participants', eventId);
  const event = useOneFromCollection('events-detail', eventId);
  const users = useRawCollection('users');
  const { _id: userId, role } = useUser();
  const isManager = role === 'manager';
  const canStartDiscussion = usePermission('actuality.discussionCreation');
  const recipients = event && canStartDiscussion ? getRecipients(event, { userId, isManager, users }) : [];
  const sheet = useRef<{ showSelector(): void }>(null);

  const canWrite = recipients.length > 0;
  usePictureButtons(setButtons, [
    canWrite && { value: 'mail', 'aria-label': t('WRITE_A_MESSAGE'), onPress: () => sheet.current?.showSelector() },
  ]);

  const sendMessage = async (userIds: string[]) => {
    const passProps = {
      newConversation: true,
      participants: userIds,
      condoId: event?.condoId,
      target: 'occupant' as const,
    };
    await pushScreen({ screen: 'messenger.conversation', passProps });
    await dismissAllModals();
  };
  const answers = [
    { title: t('GOING'), userIds: event?.peopleGoing ?? [] },
    { title: t('MAYBE'), userIds: event?.peopleMaybeGoing ?? [] },
    { title: t('NOT_GOING'), userIds: event?.peopleNotGoing ?? [] },
  ].filter(({ userIds }) => userIds.length > 0);
  return (
    <Loaded from={[{ ...detail, data: event }, participants]} empty={<Pv404NotFound />}>
      <PvScrollableTabBarView>
        {answers.map(({ title, userIds }) => (
          <TabPage key={title} tabLabel={title}>
            {/* A single page has no tab that says what they answered. */}
            {answers.length === 1 && <PvHeader title={title} />}
            <RowList
              data={userIds}
              extraData={users}
              keyExtractor={(id) => id}
              renderItem={({ item: id }) =>
                users[id] ? (
                  <View style={styles.row}>
                    <PvUserAvatar feed forUser={users[id]} />
                    <PvText title={getUserName(users[id])} style={[gStyles.text.regular14, gStyles.utils.flex1]} />
                  </View>
                ) : null
              }
            />
          </TabPage>
        ))}
      </PvScrollableTabBarView>
      <DovraActionSheet
        ref={sheet}
        title={t(isManager ? 'EVENT_MESSAGE_START_MANAGER' : 'EVENT_MESSAGE_START_OCCUPANT')}
        actions={recipients.map(({ key, userIds }) => ({ label: t(key), action: () => sendMessage(userIds) }))}
      />
    </Loaded>
  );
};
export default EventParticipantScreen;

const styles = StyleSheet.create({
  row: { ...gStyles.pv8h16, flexDirection: 'row', alignItems: 'center', gap: wx(12) },
});
