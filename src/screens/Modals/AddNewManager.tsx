import { useRef, useState } from 'react';
import { AttachmentFileUpload } from '~/components/AttachmentFileUpload';
import { Alerts } from '~/components/alerts';
import { PvManagerInput, type PvManagerInputHandle } from '~/components/PvManagerInput';
import { PvPageContent } from '~/components/PvPageContent';
import { PvPhoneInput } from '~/components/PvPhoneInput';
import { getUsualCode } from '~/components/PvPhoneInput/phoneRules';
import { PvSection } from '~/components/PvSection';
import { PvSpinner } from '~/components/PvSpinner';
import { useCondo } from '~/core/buildings';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardScrollView } from '~/platform/keyboard';
import { AttachmentService, type PickedFile } from '~/server/attachments';
import { saveNewUnregisteredManager } from '~/server/managerService';
import { useDoneButton } from '~/shell/useDoneButton';
import { gStyles } from '~/theme';
import { t } from '~/translations';

const uploadPicture = async (file: PickedFile | undefined) => {
  if (!file) return { id: '', name: '' };
  const [stored] = await AttachmentService.uploadFiles('user', [file]);
  return { id: typeof stored === 'object' ? stored.fileId : stored, name: file.name ?? '' };
};

/** Adds a manager of the building who has no account. */
const AddNewManager = ({ componentId, setButtons }: Pick<ScreenProps, 'componentId' | 'setButtons'>) => {
  const { id: condoId, info } = useCondo();
  const [firstname, setFirstname] = useState('');
  const [lastname, setLastname] = useState('');
  const [status, setStatus] = useState('');
  const [phone, setPhone] = useState({ code: getUsualCode(info), number: '' });
  const [isPhoneValid, setPhoneValid] = useState(false);
  const [picture, setPicture] = useState<PickedFile>();
  const [isSaving, setSaving] = useState(false);
  const lastnameInput = useRef<PvManagerInputHandle>(null);
  const statusInput = useRef<PvManagerInputHandle>(null);

  const save = async () => {
    if (!condoId) return;
    setSaving(true);
    try {
      const stored = await uploadPicture(picture);
      await saveNewUnregisteredManager(condoId, {
        firstname,
        lastname,
        function: status,
        phoneCode: phone.code,
        phoneRaw: phone.number,
        phone: `${phone.code} ${phone.number}`,
        pictureId: stored.id,
        picture: stored,
      });
      await dismissModal(componentId);
    } catch (error) {
      Alerts.alert(t('ERROR'), (error as Error).message);
      setSaving(false);
    }
  };
  const isComplete = Boolean(firstname && lastname && status && phone.code && phone.number && isPhoneValid);
  useDoneButton(setButtons, save, { value: t('SAVE'), disabled: !isComplete || isSaving });

  return (
    <PvPageContent border iphoneXMargin>
      <KeyboardScrollView style={gStyles.mt16}>
        <PvSection paddingHorizontal>
          <PvManagerInput
            required
            label={t('FIRST_NAME')}
            placeholder={t('FIRST_NAME')}
            value={firstname}
            onChangeText={setFirstname}
            returnKeyType="next"
            onSubmitEditing={() => lastnameInput.current?.focus()}
          />
          <PvManagerInput
            ref={lastnameInput}
            required
            label={t('LAST_NAME')}
            placeholder={t('LAST_NAME')}
            value={lastname}
            onChangeText={setLastname}
            returnKeyType="next"
            onSubmitEditing={() => statusInput.current?.focus()}
          />
          <PvManagerInput
            ref={statusInput}
            required
            label={t('STATUS_TO_OCCUPANT')}
            placeholder={t('STATUS_TO_OCCUPANT')}
            value={status}
            onChangeText={setStatus}
            maxLength={65}
            autoCapitalize="none"
            returnKeyType="done"
          />
          <PvPhoneInput
            required
            label={t('PHONE')}
            placeholder={t('PHONE_PH')}
            selectedCode={phone.code}
            value={phone.number}
            onChange={(code, number) => setPhone({ code, number })}
            isValid={setPhoneValid}
          />
          <AttachmentFileUpload mediaType="photo" onSelect={(picked) => setPicture([picked ?? []].flat()[0])} />
        </PvSection>
      </KeyboardScrollView>
      <PvSpinner visible={isSaving} />
    </PvPageContent>
  );
};
export default AddNewManager;
