import { useState } from 'react';
import { Alerts } from '~/components/alerts';
import { useForm } from '~/components/Form';
import { FormPage } from '~/components/Form/FormPage';
import { Loaded } from '~/components/Loaded';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvSpinner } from '~/components/PvSpinner';
import { findCompanies, getCondoSubBuildings, getDefaultCondoData } from '~/components/SelectWithArrow';
import { Condo, useCondo } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { AccountFields, beginAccount, findAccountFaults, type NewAccount, PlaceList } from '~/screens/ManagerList';
import { getErrorText } from '~/server/errorText';
import { usePublication, useRawCollection } from '~/server/meteor';
import { createOccupantSender } from '~/server/occupantService';
import { getRoleOptions } from '~/server/rolesService';
import { useFormButton } from '~/shell/useFormButton';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { OccupantPlaceFields } from './components/OccupantPlaceFields';
import { canBeginIn, getOccupantRecord, getPlaceChoices, isPlaceComplete, type OccupantPlace } from './invitation';
import { toOption } from './useOccupantRoles';

/** Makes an account for an occupant, who is then invited to choose a password. */
const ManagerOccupantInvite = ({ componentId, setButtons }: Pick<ScreenProps, 'componentId' | 'setButtons'>) => {
  const condo = useCondo();
  const form = useForm<NewAccount>({ defaultValues: beginAccount(condo.info), validate: findAccountFaults });
  const roles = useLoadable(async () => (await getRoleOptions(null, null, { type: 'occupant' })) ?? []);
  const names = usePublication('create-user', 'occupant');
  const condos = useRawCollection('condos');
  const subBuildings = Object.values(useRawCollection('buildings'));
  const companies = Object.values(useRawCollection('companies'));
  const [places, setPlaces] = useState<OccupantPlace[]>([]);
  const [send] = useState(createOccupantSender);

  const begin = (condoId?: string | null): OccupantPlace =>
    getDefaultCondoData(condoId ?? undefined, condo, subBuildings, companies);
  const beginFurther = () => begin(condo.id && canBeginIn(condo.id, places, subBuildings) ? condo.id : undefined);
  // What is chosen from the start depends on what there is to choose from.
  if (places.length === 0 && roles.data && !names.isLoading && !names.hasFailed) setPlaces([begin(condo.id)]);

  const asksCompany = (condoId: string) => Boolean(condos[condoId]?.condoModuleSettings?.signup?.company);
  const isRight = (place: OccupantPlace) =>
    isPlaceComplete(place, {
      asksCompany: asksCompany(place.id),
      hasParts: getCondoSubBuildings(place.id, subBuildings).length > 0,
    });
  const isComplete = places.length > 0 && places.every(isRight);
  const ownIds = Condo.listCondoUserHasRight('trombi.addOccupant');
  const canAdd = isComplete && ownIds.some((condoId) => places.every(({ id }) => id !== condoId));

  const save = async (account: NewAccount) => {
    await send(getOccupantRecord(account, places));
    await dismissModal(componentId);
  };
  useFormButton(setButtons, form, { value: t('SAVE'), disabled: !isComplete });

  return (
    <FormPage form={form} onData={save} onFailure={(error) => Alerts.alert(t('ERROR'), getErrorText(error))}>
      <AccountFields />
      <Loaded from={[roles, names]} loading={<PvSpinner visible isRelative />}>
        {([known]) => (
          <PlaceList
            places={places}
            onChange={setPlaces}
            begin={begin}
            getCondoIds={(place) => getPlaceChoices(place, places, ownIds, subBuildings).condoIds}
          >
            {(place, change) => (
              <OccupantPlaceFields
                place={place}
                onChange={change}
                parts={getPlaceChoices(place, places, ownIds, subBuildings).parts}
                roles={known.filter(({ condoIds }) => condoIds?.includes(place.id)).map(toOption)}
                companies={asksCompany(place.id) ? findCompanies(place.id, companies) : []}
              />
            )}
          </PlaceList>
        )}
      </Loaded>
      {canAdd && (
        <PvImageTouchable
          name="addMore"
          size={wx(32)}
          color="primary"
          aria-label={t('ADD_OTHER_BUILDING_ROLE')}
          onPress={() => setPlaces([...places, beginFurther()])}
          containerStyle={gStyles.utils.alignSelfCenter}
        />
      )}
    </FormPage>
  );
};
export default ManagerOccupantInvite;
