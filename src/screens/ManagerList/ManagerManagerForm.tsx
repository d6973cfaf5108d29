/*
 * Collects a new manager's details and the buildings they get, each with a role, and sends both as
 * one record. The details live in the form, which validates them; the places live in state beside
 * it, so their completeness has to be checked separately. Saving closes the screen only after the
 * send has succeeded, while a failure is shown in an alert.
 */
import { useState } from 'react';
import { Alerts } from '~/components/alerts';
import { useForm } from '~/components/Form';
import { FormPage } from '~/components/Form/FormPage';
import { Loaded } from '~/components/Loaded';
import { PvButton } from '~/components/PvButton';
import { PvHeader } from '~/components/PvHeader';
import { PvSpinner } from '~/components/PvSpinner';
import { Condo, useCondo, useUser } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { StatsService } from '~/core/reports';
import { popScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { getErrorText } from '~/server/errorText';
import { createManagerSender } from '~/server/managerService';
import { getRoleOptions } from '~/server/rolesService';
import { useFormButton } from '~/shell/useFormButton';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { AccountFields } from './components/AccountFields';
import { PlaceList, PlaceSelect } from './components/PlaceList';
import {
  beginManager,
  findManagerFaults,
  getManagerRecord,
  getManagerRoles,
  type ManagerPlace,
  type NewManager,
} from './newManager';

/**
 * Empty strings stand for what isn't chosen yet. A place begun with a building still has no role,
 * because the roles on offer depend on the building.
 */
const beginPlace = (id = ''): ManagerPlace => ({ id, role: '' });

/** The buildings to which the user may add managers. */
const listOwnCondos = () => {
  // A building must be in both lists: with the right to add in a, b and c but to see only in b and
  // c, this gives b and c.
  const seen = Condo.listCondoUserHasRight('managerList.seeManager');
  return Condo.listCondoUserHasRight('managerList.addManager').filter((id) => seen.includes(id));
};

/** Makes an account for another manager, with a role in each of their buildings. */
const ManagerManagerForm = ({ componentId, setButtons }: Pick<ScreenProps, 'componentId' | 'setButtons'>) => {
  const { info } = useCondo();
  const entity = useUser().identities?.gestionnaireId;
  const form = useForm<NewManager>({ defaultValues: beginManager(info), validate: findManagerFaults });
  const roles = useLoadable(async () => (await getRoleOptions(null, null, { type: 'manager' })) ?? []);
  // One empty place to begin with, so saving stays off until a building and a role are chosen.
  const [places, setPlaces] = useState([beginPlace()]);
  // The function itself is handed to useState, so it runs once and a repeated save goes through
  // the same sender.
  const [send] = useState(createManagerSender);

  const isComplete = places.every(({ id, role }) => id && role);
  // Keeps a building from being chosen twice. With a, b and c allowed and b taken, a and c are
  // free; the row that holds b gets b, a and c, as its own choice must stay among its options.
  const freeIds = listOwnCondos().filter((condoId) => places.every(({ id }) => id !== condoId));

  const save = async (manager: NewManager) => {
    const record = getManagerRecord(manager, places, entity);
    // The send is started first and awaited below, so the statistics, one record for each
    // building, don't hold it up. Nothing waits for them.
    const saving = send(record);
    for (const condoId of record.condos) void StatsService.addRecord('user.inscription', { condoId });
    await saving;
    // A rejected send never gets this far, so the screen stays open with what was typed.
    await popScreen(componentId);
  };
  useFormButton(setButtons, form, { value: t('SAVE'), disabled: !isComplete });

  return (
    <FormPage form={form} onData={save} onFailure={(error) => Alerts.alert(t('ERROR'), getErrorText(error))}>
      <PvHeader title={t('PERSONAL_DETAIL')} />
      <AccountFields asksStatus />
      <Loaded from={roles} loading={<PvSpinner visible isRelative />}>
        {(known) => (
          <PlaceList
            places={places}
            onChange={setPlaces}
            begin={beginPlace}
            getCondoIds={({ id }) => (id ? [id, ...freeIds] : freeIds)}
          >
            {({ id, role }, change) => (
              <PlaceSelect
                disabled={!id}
                label={t('ROLE')}
                placeholder={t('SELECT_ROLE')}
                options={getManagerRoles(known, id)}
                selected={role}
                onSelect={(chosen) => change({ role: chosen })}
              />
            )}
          </PlaceList>
        )}
      </Loaded>
      {isComplete && freeIds.length > 0 && (
        <PvButton
          borderFlat
          title={t('ADD_OTHER_BUILDING_ROLE')}
          onPress={() => setPlaces([...places, beginPlace()])}
          style={gStyles.mh16}
        />
      )}
    </FormPage>
  );
};
export default ManagerManagerForm;
