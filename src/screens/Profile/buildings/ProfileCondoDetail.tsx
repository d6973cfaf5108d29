import { useEffect, useRef } from 'react';
import { ScrollView } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvAlertInput, type PvAlertInputHandle } from '~/components/PvAlertInput';
import { PvButton } from '~/components/PvButton';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { usePermission, useUser } from '~/core/buildings';
import { useAttempt, useIsOpen } from '~/core/hooks';
import { getUserName } from '~/core/people';
import type { ScreenProps } from '~/navigation/types';
import { tellFailure } from '~/server/errorText';
import type { ResidentDocument } from '~/server/meteor/documents';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { color, gStyles } from '~/theme';
import { t } from '~/translations';
import { CondoInfoList } from './components/CondoInfoList';
import { type CondoRowInfo, findResidence, type ShownUser } from './condoRules';
import { useArrival, useResident } from './useResident';

interface ProfileCondoDetailProps extends Pick<ScreenProps, 'push' | 'setButtons' | 'setNavTitle' | 'setNavSubtitle'> {
  /** The signed-in user unless told otherwise. */
  user?: ShownUser;
  condoId: string;
  condo?: Pick<CondoRowInfo, '_id' | 'condoName'>;
  /** Shown until the current record has come. */
  residentInfo?: ResidentDocument;
  canRemoveFromCondo?: boolean;
  /** Calls `onGone` once that is known, which may be long after a failure was told. */
  removeFromCondo?: (onGone: () => unknown) => Promise<unknown>;
  /** Called once the user was removed, unless the page was left meanwhile. */
  onClose?: () => unknown;
}

/** What one building knows of one user. */
const ProfileCondoDetail = ({ condoId, condo, residentInfo, onClose, push, ...props }: ProfileCondoDetailProps) => {
  const { canRemoveFromCondo, removeFromCondo, setButtons, setNavTitle, setNavSubtitle } = props;
  const me = useUser();
  const user = props.user ?? me;
  const isMine = user._id === me._id;
  const canEditOthers = usePermission('trombi.edit', condoId);
  const canEdit = user.role === 'occupant' && (isMine || (me.role === 'manager' && canEditOthers));
  const { resident, sources } = useResident(user._id ?? '', residentInfo);
  const hasCome = useArrival(sources);
  const { isBusy: isRemoving, attempt } = useAttempt();
  const isOpen = useIsOpen();
  const question = useRef<PvAlertInputHandle>(null);

  const condoName = condo?.condoName ?? '';
  useEffect(() => {
    setNavTitle(condoName);
    setNavSubtitle('');
  }, [condoName]);
  const editCondo = () =>
    push({ screen: 'profile.editBuilding', passProps: { user, condoId, residentInfo: resident } });
  usePictureButtons(setButtons, [
    canEdit && { type: 'text', value: t('EDIT'), 'aria-label': t('EDIT'), onPress: editCondo },
  ]);

  if (!condo) return <PvEmptyData title={t('ERROR')} />;

  const removeCondo = () => attempt(async () => removeFromCondo?.(() => isOpen.current && onClose?.()), tellFailure);
  const confirmRemoval = () =>
    question.current?.show(
      t(user.role === 'manager' ? 'CONFIRM_DELETE_MANAGER_CONDO' : 'CONFIRM_DELETE_OCCUPANT_CONDO'),
      t('OCCUPANTS_ACCEPT_DELETE', { name: getUserName(user), condo: condoName }),
      null,
      [
        { title: t('CANCEL'), isCancel: true },
        { title: t('DELETE'), color: color.status.red, onPress: removeCondo },
      ],
      false,
    );
  return (
    <PvPageContent border>
      <Loaded from={hasCome ? [] : sources}>
        <ScrollView contentContainerStyle={gStyles.pb24}>
          <CondoInfoList user={user} condoId={condoId} residence={findResidence(resident, condoId)} />
          {canRemoveFromCondo && (
            <PvButton borderFlat title={t('DELETE_FROM_CONDO')} onPress={confirmRemoval} style={gStyles.m16} />
          )}
        </ScrollView>
      </Loaded>
      <PvSpinner visible={isRemoving} />
      <PvAlertInput ref={question} rowButtons />
    </PvPageContent>
  );
};
export default ProfileCondoDetail;
