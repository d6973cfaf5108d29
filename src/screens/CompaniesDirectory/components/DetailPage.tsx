import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { combineLatest } from 'rxjs';
import { DovraActionSheet } from '~/components/DovraActionSheet';
import DovraAttendanceStatus from '~/components/DovraAttendanceStatus';
import { DovraFavoriteButton } from '~/components/DovraFavorite';
import { LoadFailure } from '~/components/LoadFailure';
import { ProfileInterests } from '~/components/ProfileInterests';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { usePvToast } from '~/components/PvToast';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import type { Condo } from '~/core/buildings';
import { useSubscribeToObservable } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import { Meteor, useRawCollection } from '~/server/meteor';
import { NavigationButton } from '~/shell/NavigationButton';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { BuildingUserInfo } from '../BuildingUserInfo';
import { callUser } from '../contactActions';
import { getDetailLines } from '../detailLines';
import { BuildingUserType, type Choice, type DirectoryEntry, type OccupantEntry } from '../directoryEntries';
import { getAvatarProps } from '../entryAvatar';
import { usePersonSettings } from '../usePersonSettings';
import { ContactButtons } from './ContactButtons';
import { ContactDetails } from './ContactDetails';

interface DetailPageProps extends Pick<ScreenProps, 'componentId' | 'setButtons'> {
  user: DirectoryEntry;
  type: BuildingUserType;
  condo: Condo;
  displayInterests?: boolean;
}

/** What the viewer may do with an entry of this kind. */
const usePermissions = (type: BuildingUserType, condo: Condo) => {
  const streams = useMemo(() => combineLatest(BuildingUserInfo[type]._getPermissions(condo)), [type, condo]);
  const [permissions] = useSubscribeToObservable(streams);
  return permissions;
};

/** Everything that the building shows of somebody or of a company, and the ways to reach them. */
export const DetailPage = ({ user, type, condo, displayInterests, componentId, setButtons }: DetailPageProps) => {
  const condoId = condo.id ?? '';
  const info = BuildingUserInfo[type];
  const isPerson = type === BuildingUserType.OCCUPANT || type === BuildingUserType.MANAGER;
  const companies = useRawCollection('companies');
  const companyNames = useRawCollection('companyName');
  const { settings, isLoading, hasFailed, retry } = usePersonSettings(isPerson ? condoId : '');
  const { modulesAvailable, userProfileAvailable, writeToResident } = settings;
  const userRights = { ...userProfileAvailable, ...usePermissions(type, condo) };
  const isUnregistered = 'isUnregistered' in user && user.isUnregistered;

  const toast = usePvToast();
  const sheet = useRef<{ showSelector(): void }>(null);
  const [choices, setChoices] = useState<{ title: string; actions: Choice[] }>();
  const choose = (title: string, actions?: Choice[]) => {
    if (!actions) return;
    setChoices({ title, actions });
    sheet.current?.showSelector();
  };

  const menu = info._getActionOptions({ user, userRights, componentId });
  const hasMenu = menu.actionsOptions.length > 0;
  const hasStar = info._useFavorite() && !isUnregistered;
  const openMenu = useEffectEvent(() => choose(menu.header, menu.actionsOptions));
  useEffect(() => {
    setButtons([
      ...(hasMenu
        ? [
            <NavigationButton
              key="more"
              type="pvimage"
              value="more"
              aria-label={t('MORE_OPTIONS')}
              onPress={() => openMenu()}
            />,
          ]
        : []),
      ...(hasStar ? [<DovraFavoriteButton key="star" userId={user._id} toastRef={toast} />] : []),
    ]);
  }, [setButtons, hasMenu, hasStar, user._id, toast]);

  const phone = info._checkPhone({ user, userRights }, true);
  const { canSeeEmail } = info._checkEmail({ user, userRights, userProfileAvailable, modulesAvailable });
  const { canSeeMessenger } = info._checkMessenger({ user, userRights });
  const contactIsActive = info._sendMessageIsActive({ user, writeToResident, userRights });
  const { canSeeMobile, canSeeLandline } = phone;
  const canCall = (canSeeMobile && phone.mobile) || (canSeeLandline && phone.landline);
  const call = () =>
    choose(t('CALL'), callUser(user._id, phone.mobile_num, phone.landline_num, canSeeMobile, canSeeLandline));
  const write = () => choose(t('SEND_MESSAGE_VIA'), info._sendMail({ user, contactIsActive }));

  const title = info._title({ user, condo, companies, companyNames, userProfileAvailable });
  const lines = getDetailLines(user, type, { condoId, userRights, userProfileAvailable, companies, companyNames });
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.head}>
          <PvUserAvatar
            {...getAvatarProps(user)}
            veryLarge
            loadingIndicator
            disableContactBtn
            bgColor={color.transparent}
          />
          <PvText role="heading" title={info._name({ user })} style={[gStyles.text.bold18, gStyles.text.center]} />
          {title ? <PvText title={title} style={[gStyles.text.regular14, gStyles.text.center]} /> : null}
          {condo.id && info._displayAttendance() && <DovraAttendanceStatus condoId={condo.id} userId={user._id} />}
        </View>
        {isLoading ? (
          <PvSpinner visible isRelative />
        ) : (
          <>
            <ContactButtons
              buttons={[
                !isUnregistered &&
                  Boolean(canSeeEmail || canSeeMessenger) && {
                    icon: 'mail',
                    label: t('SENT_A_MESSAGE'),
                    disabled: !contactIsActive.canSendEmail && !contactIsActive.canSendMessenger,
                    onPress: write,
                  },
                (canSeeMobile || canSeeLandline) && {
                  icon: 'phone',
                  label: t('CALL'),
                  tone: color.status.green,
                  disabled: user._id === Meteor.userId || !canCall,
                  onPress: call,
                },
              ]}
            />
            {hasFailed && <LoadFailure isFooter onRetry={retry} />}
            {lines.length > 0 && (
              <>
                <ContactDetails lines={lines} />
                {userProfileAvailable.interests && displayInterests && (
                  <ProfileInterests user={user as OccupantEntry} hideEdit />
                )}
              </>
            )}
          </>
        )}
        {info._renderFooter({ user, userRights })}
      </ScrollView>
      <DovraActionSheet ref={sheet} {...choices} />
    </PvPageContent>
  );
};

const styles = StyleSheet.create({
  page: { flexGrow: 1, gap: wx(16), paddingVertical: wx(24) },
  head: { alignItems: 'center', gap: wx(8), paddingHorizontal: wx(16) },
});
