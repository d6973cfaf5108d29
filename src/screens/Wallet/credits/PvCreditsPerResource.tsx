/*
 * Shows how many credits the occupant has left for each chosen room or service. The first load
 * takes the building's paid items, selects them all and asks for their credits. The top row opens
 * the selection modal, whose result is counted anew and put into the same loaded state, so that
 * the selection and its amounts change together. Groups take part in the selection but get no row
 * in the summary.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { Alerts } from '~/components/alerts';
import { Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { PvRowButton } from '~/components/PvRowButton';
import { PvText } from '~/components/PvText';
import { useCondo, useUser } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { showActionModal } from '~/navigation/operations';
import { getErrorText } from '~/server/errorText';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { formatCredits } from './creditMovements';
import { getCreditsPerItem, getPaidItems } from './creditsService';
import { getScopeLabel, getTypeLabel, isGroup, type PaidResourceOption } from './paidItems';

/** For what the occupant has credits left, and how many. */
const PvCreditsPerResource = () => {
  // The empty defaults give the requests below plain strings while the building or the user isn't
  // known.
  const condoId = useCondo().id ?? '';
  const { _id: userId = '' } = useUser();
  // Shared by the first load and by a new choice, so both ask for the same user and building. It
  // sends the ids of the given items and gets back amounts keyed by id.
  const count = (items: readonly PaidResourceOption[]) =>
    getCreditsPerItem(
      condoId,
      items.map(({ value }) => value.id),
      userId,
    );
  // The items have to come first, because their ids are what the credits are asked for. A change
  // of building starts over, which also drops the occupant's choice.
  const shown = useLoadable(async () => {
    const items = await getPaidItems(condoId);
    return { items, selected: items, credits: await count(items) };
  }, [condoId]);

  // Waits for the modal to hand back its result, then counts.
  const choose = async (resources: readonly PaidResourceOption[], selected: readonly PaidResourceOption[]) => {
    const passProps = { resources, selected };
    const chosen = await showActionModal<PaidResourceOption[]>({ screen: 'digitalWallet.selectResource', passProps })
      .result;
    try {
      // The count is awaited before `mutate` is called, so the former selection and amounts stay
      // on screen until the new ones are known. If the count fails, neither is touched and the
      // alert below tells why.
      shown.mutate({ selected: chosen, credits: await count(chosen) });
    } catch (error) {
      Alerts.alert(300, t('ERROR'), getErrorText(error));
    }
  };

  return (
    <PvPageContent border>
      <Loaded from={shown}>
        {({ items, selected, credits }) => {
          // An amount of zero or none gives no row: with credits { a: 3, b: 0 }, just "a" is
          // listed. If items are selected but no row is left, the empty state is shown under the
          // summary's header.
          const rows = selected.filter(({ value }) => !isGroup(value) && credits[value.id]);
          return (
            <ScrollView contentContainerStyle={gStyles.utils.flexGrow1}>
              <PvRowButton
                title={t('SELECT_RESOURCES')}
                rightText={selected.length > 0 ? getScopeLabel(selected.map(({ value }) => value)) : t('SELECT')}
                rightTextStyle={styles.scope}
                borderBottom
                onPress={() => choose(items, selected)}
              />
              {selected.length > 0 && <PvHeader title={t('SUMMARY')} />}
              {rows.map(({ value, displayValue }) => (
                <View key={value.id} style={styles.row}>
                  <View style={gStyles.utils.flex1}>
                    <PvText title={getTypeLabel(value)} style={gStyles.text.bold14} />
                    <PvText title={displayValue} style={gStyles.text.regular14} />
                  </View>
                  <PvText title={formatCredits(credits[value.id] ?? 0)} style={gStyles.text.bold14} />
                </View>
              ))}
              {selected.length > 0 && rows.length === 0 && <PvEmptyData title={t('NO_BREAK_RESULT')} />}
            </ScrollView>
          );
        }}
      </Loaded>
    </PvPageContent>
  );
};
export default PvCreditsPerResource;

const styles = StyleSheet.create({
  scope: { color: color.text.secondary },
  row: {
    ...gStyles.border.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(16),
    marginLeft: wx(16),
    paddingVertical: wx(12),
    paddingRight: wx(16),
  },
});
