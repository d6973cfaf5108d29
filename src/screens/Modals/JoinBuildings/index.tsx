import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Cmp, useForm } from '~/components/Form';
import { FormPage } from '~/components/Form/FormPage';
import { PvCheckboxRow } from '~/components/PvCheckboxRow';
import { PvHeader } from '~/components/PvHeader';
import { Condo, changeToCondo, saveLastCondo } from '~/core/buildings';
import { wait } from '~/core/values';
import { useSetBuildingsFromSignupDomainsMutation } from '~/graphql';
import { tellFailure } from '~/server/errorText';
import { createSender } from '~/server/sendOnce';
import { findOpenBuildings } from '~/shell/joinBuildings';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { type JoinForm, type OfferedBuilding, toggleBuilding, validateJoin } from './joinRules';

/** How long a joined building may take to reach the device. */
const patience = 10_000;

interface JoinBuildingsProps {
  buildings: OfferedBuilding[];
  /** Receives true once a joined building is selected, and nothing when the user leaves or it doesn't come. */
  onDone: (isJoined?: true) => unknown;
}

/** Lets the user join the company's other buildings. */
const JoinBuildings = ({ buildings, onDone }: JoinBuildingsProps) => {
  const form = useForm<JoinForm>({ defaultValues: { buildings: [] }, validate: validateJoin });
  const joined = form.watch('buildings');
  const [setBuildings] = useSetBuildingsFromSignupDomainsMutation();
  const [sendOnce] = useState(createSender<string>);
  const isClosed = useRef(false);
  const leave = useEffectEvent(() => void onDone());
  useEffect(
    () => () => {
      isClosed.current = true;
      leave();
    },
    [],
  );

  const send = async (chosen: JoinForm['buildings']) => {
    const { data } = await setBuildings({ variables: { buildingsDatas: chosen } });
    const condoId = data?.setBuildingsFromSignupDomains;
    if (!condoId) throw new Error('The server names no building');
    return condoId;
  };
  /** What was joined isn't offered any more. */
  const findJoined = async (chosen: JoinForm['buildings']) => {
    const open = (await findOpenBuildings()).map(({ _id }) => _id);
    return chosen.map(({ condoId }) => condoId).filter((condoId) => !open.includes(condoId));
  };

  const join = async ({ buildings: chosen }: JoinForm) => {
    const condoId = await sendOnce({
      choice: chosen,
      send: () => send(chosen),
      look: () => findJoined(chosen),
      known: () => [],
    });
    const condo = await Promise.race([Condo.get(condoId).waitReady(), wait(patience)]);
    if (isClosed.current) return;
    if (condo) {
      changeToCondo(condoId);
      // The application is about to start anew, sooner than the change would be told.
      await saveLastCondo(condoId);
    }
    onDone(condo ? true : undefined);
  };
  const { isSubmitting, isSubmitSuccessful } = form.formState;
  const isBusy = isSubmitting || isSubmitSuccessful; // until the modal has gone

  const toggle = (building: OfferedBuilding) =>
    form.setValue('buildings', toggleBuilding(joined, building), { shouldDirty: true, shouldValidate: true });
  const inert = isBusy && { disabled: true };

  return (
    <FormPage form={form} onData={join} onFailure={tellFailure} isBusy={isBusy} style={styles.form}>
      <PvHeader title={t('JOIN__BUILDING_SELECT')} />
      {buildings.map((building) => {
        const { _id, name, companies } = building;
        const place = joined.findIndex(({ condoId }) => condoId === _id);
        const options = (companies ?? []).map((company) => ({ value: company._id, label: company.name ?? '' }));
        return (
          <View key={_id}>
            <PvCheckboxRow
              reverseRow
              label={name ?? ''}
              checked={place >= 0}
              onSelect={() => toggle(building)}
              style={styles.building}
              {...inert}
            />
            {place >= 0 && (
              <Cmp.BottomSelect
                config={{ name: `buildings.${place}.companyId` }}
                modalTitle={t('COMPANY')}
                placeholder={t('SELECT')}
                options={options}
                required
                isChevronEnabled
                disabled={options.length < 2 || isBusy}
                style={gStyles.mh16}
              />
            )}
          </View>
        );
      })}
      <View style={styles.buttons}>
        <Cmp.Button type="submit" title={t('CONFIRM')} {...inert} />
        <Cmp.Button borderFlat alwaysEnabled title={t('CANCEL')} onPress={() => onDone()} {...inert} />
      </View>
    </FormPage>
  );
};
export default JoinBuildings;

const styles = StyleSheet.create({
  form: { gap: wx(8) },
  // In line with the title above and the company below: the label has a margin of its own.
  building: { marginLeft: wx(16) - wx(8) },
  buttons: { gap: wx(8), marginTop: wx(8), paddingHorizontal: wx(16) },
});
