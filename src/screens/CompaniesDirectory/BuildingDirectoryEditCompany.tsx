import { useState } from 'react';
import { showToast } from '~/components/alerts';
import { Cmp } from '~/components/Form';
import { FormPage } from '~/components/Form/FormPage';
import { PhoneField } from '~/components/Form/PhoneField';
import { useStripForm } from '~/components/Form/useStripForm';
import { getUsualCode } from '~/components/PvPhoneInput/phoneRules';
import { useCondo } from '~/core/buildings';
import { useIsOpen } from '~/core/hooks';
import { createMerger } from '~/core/values/merge';
import { dismissAllModals, popScreen, pushScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { getErrorText, tellFailure } from '~/server/errorText';
import { readNow } from '~/server/othersChanges';
import { useFormButton } from '~/shell/useFormButton';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { cleanWeek, findCompanyFaults, getCompanyEdit, readCompany, readCompanyWeek } from './companyForm';
import { BuildingUserType, type CompanyEntry } from './directoryEntries';
import { editCompany, getCompany } from './directoryService';

interface BuildingDirectoryEditCompanyProps extends Pick<ScreenProps, 'push' | 'setButtons'> {
  contact: CompanyEntry;
}

/** Corrects how a company presents itself; its opening hours are the second step, which also saves. */
const BuildingDirectoryEditCompany = ({ contact: company, push, setButtons }: BuildingDirectoryEditCompanyProps) => {
  const { info } = useCondo();
  const read = (from: CompanyEntry) => readCompany(from, getUsualCode(info));
  const { form, error, setError } = useStripForm({ defaultValues: read(company), validate: findCompanyFaults });
  const [week, setWeek] = useState(() => readCompanyWeek(company));
  const [merge] = useState(() => createMerger({ ...read(company), week: cleanWeek(week) }));
  const [isSaving, setIsSaving] = useState(false);
  const isOpen = useIsOpen();
  useFormButton(setButtons, form, { value: t('NEXT'), disabled: isSaving });

  /** Leads from the form to the company as it is now, unless the user has gone elsewhere meanwhile. */
  const leave = async () => {
    const saved = await getCompany(company._id).catch(() => undefined);
    if (isOpen.current) {
      await popScreen(); // the company as it was
      await dismissAllModals();
      if (saved) {
        const passProps = { type: BuildingUserType.COMPANY, user: saved };
        return pushScreen({ screen: 'screen.userDetails', passProps });
      }
    }
    return showToast({ type: 'success', text: t('SUCCESSFULLY_SAVED') });
  };
  const save = async (edited: typeof week) => {
    setWeek(edited);
    setError(undefined);
    setIsSaving(true);
    try {
      const stored = await readNow(() => getCompany(company._id));
      const merged = merge(
        { ...form.getValues(), week: cleanWeek(edited) },
        stored && { ...read(stored), week: cleanWeek(readCompanyWeek(stored)) },
      );
      await editCompany(getCompanyEdit(company, merged, merged.week));
      await leave();
    } catch (failure) {
      if (isOpen.current) setError(getErrorText(failure));
      else tellFailure(failure);
    } finally {
      setIsSaving(false);
    }
  };
  const openHours = () =>
    push({
      screen: 'trombi.formOpeningTime',
      passProps: {
        schedule: week.schedule,
        allDay: week.sameSlot,
        disable24: true,
        setSchedule: (sameSlot, schedule) => save({ sameSlot, schedule }),
      },
    });

  return (
    <FormPage form={form} onData={openHours} allowMultipleSubmit error={error} isBusy={isSaving} style={gStyles.ph16}>
      <Cmp.ManagerInput
        config={{ name: 'sector' }}
        required
        label={t('INDUSTRY')}
        placeholder={t('TYPE_INDUSTRY_PH')}
      />
      <Cmp.ManagerInput
        config={{ name: 'email' }}
        required
        label={t('EMAIL')}
        placeholder={t('TYPE_EMAIL_PH')}
        autoCapitalize="none"
        autoCorrect={false}
        keyboardType="email-address"
      />
      <Cmp.ManagerInput config={{ name: 'address' }} required label={t('ADDRESS')} placeholder={t('TYPE_ADDRESS_PH')} />
      <Cmp.ManagerInput config={{ name: 'city' }} required label={t('CITY')} placeholder={t('TYPE_CITY_PH')} />
      <Cmp.ManagerInput
        config={{ name: 'zipcode' }}
        required
        label={t('ZIP_CODE')}
        placeholder={t('TYPE_ZIP_CODE_PH')}
      />
      <PhoneField config={{ name: 'phone' }} required label={t('PHONE')} placeholder={t('PHONE_PH')} />
      <Cmp.Switch config={{ name: 'isActive' }} title={t('COMPANY_ACTIVE')} containerStyle={gStyles.ph0} />
    </FormPage>
  );
};
export default BuildingDirectoryEditCompany;
