import { useCallback, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { type Condo, isModuleAvailable, useUser } from '~/core/buildings';
import { useAttempt, useLoadable } from '~/core/hooks';
import { getDoubtText } from '~/server/errorText';
import { t } from '~/translations';
import { incidentOffers } from '../incidentService';
import type { IncidentActionsHandle } from '../telling/components/IncidentActions';
import type { IncidentComposeResult } from './incidentCreation';
import { type IncidentFormData, newFormData } from './incidentFormData';
import {
  formDataBasedOnIncidentKeyType,
  getBubbleData,
  isFormCompleted,
  showValidateButton,
} from './incidentFormHelpers';
import { getIncidentKeyType, isIncidentType } from './incidentKeyType';
import { chooseDetail } from './placeChoices';

const loadOffers = async (condoId: string | null | undefined) => {
  const [types, details] = condoId
    ? await Promise.all([incidentOffers.getTypes(condoId), incidentOffers.getDetails(condoId)])
    : [[], []];
  return {
    types,
    details,
    typeData: getBubbleData('incidentTypes', types),
    detailsData: getBubbleData('incidentDetails', details),
  };
};

/** The form for one building, empty again when another one is chosen. `report` rejects when nothing was created. */
export const useIncidentForm = (condo: Condo, report: (composed: IncidentComposeResult) => Promise<unknown>) => {
  const { role, profile } = useUser();
  const isManager = role === 'manager';
  const offers = useLoadable(() => loadOffers(condo.id), [condo.id]);
  const [form, setForm] = useState(() => newFormData(condo));
  const [error, setError] = useState<string>();
  const { isBusy, attempt } = useAttempt();
  if (form.condoId !== (condo.id ?? '')) setForm(newFormData(condo));

  const setFormObject = useCallback(
    (fields: Partial<IncidentFormData>) => setForm((former) => ({ ...former, ...fields })),
    [],
  );
  const recipients = useRef<IncidentActionsHandle>(null);
  const [, setHasRecipients] = useState(false);
  /** They report nothing when they come, but may be all that the button waits for. */
  const setIncidentActions = useCallback((block: IncidentActionsHandle | null) => {
    recipients.current = block;
    setHasRecipients(block !== null);
  }, []);

  const type = offers.data?.types.find(({ _id }) => _id === form.typeId);
  const getKind = (integrationId?: string) =>
    type &&
    getIncidentKeyType(type, {
      displayCustomIncidentZones: isModuleAvailable('displayCustomIncidentZones', condo.id),
      isManager,
      integrationId,
    });
  const isIncident = isIncidentType(type);
  const kind = isIncident && !form.detailId ? undefined : getKind(form.integrationId);

  const onTypeSelected = (typeId: string) => {
    setError(undefined);
    setForm({ ...newFormData(condo), typeId });
  };
  const onDetailSelect = (detailId: string) => {
    const detail = offers.data?.details.find(({ _id }) => _id === detailId);
    if (detail) setFormObject(chooseDetail(form, detail, getKind(detail.integrationId) === kind));
  };

  const hasRecipients = Boolean(form.isAvailableToSend || recipients.current?.isAvailableToSend());
  const send = () =>
    attempt(async () => {
      if (!kind) return false;
      Keyboard.dismiss();
      setError(undefined);
      try {
        const share = await recipients.current?.getShareData();
        await report(formDataBasedOnIncidentKeyType(form, kind, { profile, share }));
        return true;
      } catch (failure) {
        console.warn('ERROR::Incident::create', failure);
        setError(getDoubtText(failure, t('ERROR_OCCURED')));
        return false;
      }
    });

  return {
    form: { ...form, setFormObject, setIncidentActions },
    isManager,
    offers,
    isIncident,
    /** Once enough is known to tell which sections follow. */
    kind,
    onTypeSelected,
    onDetailSelect,
    hasButton: kind !== undefined && showValidateButton(form, kind),
    isCompleted: kind !== undefined && isFormCompleted(form, kind, { isManager, hasRecipients }),
    isSending: isBusy,
    error,
    send,
  };
};
