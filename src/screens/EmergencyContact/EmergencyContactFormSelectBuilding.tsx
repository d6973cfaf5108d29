import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Alerts } from '~/components/alerts';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { Condo, useCondo } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import type { EmergencyContactRecord } from '~/screens/CompaniesDirectory';
import { getErrorText } from '~/server/errorText';
import { useRawCollection } from '~/server/meteor';
import { useDoneButton } from '~/shell/useDoneButton';
import { wx } from '~/theme';
import { t } from '~/translations';
import { PlaceFields } from './components/PlaceFields';
import { type ContactPlace, type ContactValues, setWeek, startPlace, toEditorWeek } from './contactRules';
import { type ContactMerger, saveContact } from './emergencyContactService';

interface SelectBuildingProps extends Pick<ScreenProps, 'push' | 'setButtons'> {
  /** As the server has it. */
  _contactId: string;
  form: ContactValues;
  /** The one to change, as it was when the form opened. */
  contact?: EmergencyContactRecord;
  /** Of that one: knows what earlier presses have sent, also before the user went back to the first step. */
  merge?: ContactMerger;
  onSubmit: (places: readonly ContactPlace[]) => Promise<void>;
}

/** Where the contact is listed, and at which hours it can be reached there. */
const EmergencyContactFormSelectBuilding = (props: SelectBuildingProps) => {
  const { _contactId, form, contact, merge, onSubmit, push, setButtons } = props;
  const { id: condoId } = useCondo();
  const own = useRawCollection('condos');
  const [places, setPlaces] = useState<readonly ContactPlace[]>(contact?.condos ?? [startPlace([], condoId)]);
  const { isBusy, attempt } = useAttempt();
  const isComplete = places.every(({ id }) => id);
  const isFree = (id: string) => places.every((place) => place.id !== id);
  const canAdd = isComplete && Condo.listCondoUserHasRight('emergencyContact.add').some(isFree);

  const save = () =>
    attempt(
      async () => {
        const edited = { values: form, places };
        const merged = merge ? await merge(edited) : edited;
        await saveContact(_contactId, merged.values, merged.places);
        await onSubmit(merged.places);
        return true;
      },
      (error) => Alerts.alert(t('ERROR'), getErrorText(error)),
    );
  useDoneButton(setButtons, save, { value: t('SAVE'), disabled: !isComplete || isBusy });

  const change = (index: number, edit: (place: ContactPlace) => ContactPlace) =>
    setPlaces((latest) => latest.map((place, at) => (at === index ? edit(place) : place)));
  const openHours = (index: number, place: ContactPlace) =>
    push({
      screen: 'trombi.formOpeningTime',
      passProps: {
        schedule: toEditorWeek(place),
        allDay: place.allDay,
        disable24: true,
        setSchedule: (allDay, week) => change(index, (latest) => setWeek(latest, allDay, week)),
      },
    });

  return (
    <PvPageContent border>
      <ScrollView>
        {places.map((place, index) => {
          // Others have listed the contact in buildings of theirs: these stay as they are.
          if (place.id && !own[place.id]) return null;
          return (
            <PlaceFields
              key={place.id ?? ''}
              place={place}
              freeCondoIds={Object.keys(own).filter(isFree)}
              onChoose={(id) => change(index, (latest) => ({ ...latest, id }))}
              onOpenHours={() => openHours(index, place)}
              onRemove={places.length > 1 ? () => setPlaces(places.filter((_, at) => at !== index)) : undefined}
            />
          );
        })}
        {canAdd && (
          <PvImageTouchable
            name="addMore"
            aria-label={t('RESERVATION__ADD')}
            containerStyle={styles.add}
            onPress={() => setPlaces([...places, startPlace(places, condoId)])}
          />
        )}
      </ScrollView>
      <PvSpinner visible={isBusy} />
    </PvPageContent>
  );
};
export default EmergencyContactFormSelectBuilding;

const styles = StyleSheet.create({ add: { alignSelf: 'center', margin: wx(16) } });
