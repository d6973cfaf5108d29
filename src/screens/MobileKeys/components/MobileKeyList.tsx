import { useRef, useState } from 'react';
import { View } from 'react-native';
import { PvActionSheet, type PvActionSheetHandle } from '~/components/PvActionSheet';
import { PvErrorBox } from '~/components/PvErrorBox';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvSpinner } from '~/components/PvSpinner';
import { Condo, useCondo, useUser } from '~/core/buildings';
import { useAttempt, useBriefError } from '~/core/hooks';
import { t } from '~/translations';
import { type BuildingCards, getRefusalCode, readBuildings } from '../mobileKeysRules';
import { MobileKeys } from '../mobileKeysService';
import { KeyCard } from './KeyCard';

interface MobileKeyListProps {
  cards: BuildingCards;
  /** The holder. */
  userId: string;
  refresh: () => unknown;
  editKey: (condoId: string) => void;
}

/** In milliseconds. */
const errorTime = 2000;

/** The holder's newest key in each building, with what can be done to it. */
export const MobileKeyList = ({ cards, userId, refresh, editKey }: MobileKeyListProps) => {
  const { condos } = useUser();
  const { id: selectedId } = useCondo();
  const shownIds = condos ?? [selectedId];
  const sheet = useRef<PvActionSheetHandle>(null);
  const [chosen, setChosen] = useState('');
  const [error, tellError] = useBriefError();
  const { isBusy, attempt } = useAttempt();

  const withdraw = () =>
    attempt(async () => {
      await MobileKeys.cancelCard(chosen, userId).catch((refusal) => tellError(getRefusalCode(refusal), errorTime));
      refresh();
    });
  return (
    <View>
      <PvErrorBox text={error && `${t('ERROR_OCCURED')} [${error}]`} />
      {readBuildings(cards).map(({ building, card: [newest] }) =>
        newest && building && shownIds.includes(building) ? (
          <KeyCard key={building} condoId={building} card={newest}>
            <PvImageTouchable
              name="edit"
              aria-label={`${t('KEYS_OPTIONS')}, ${Condo.get(building).name}`}
              onPress={() => {
                setChosen(building);
                sheet.current?.show();
              }}
            />
          </KeyCard>
        ) : null,
      )}
      <PvActionSheet
        ref={sheet}
        header={t('KEYS_OPTIONS')}
        destructiveButtonIndex={2}
        items={[
          { label: t('EDIT_KEY'), action: () => editKey(chosen) },
          { label: t('DELETE_KEY'), action: withdraw },
        ]}
      />
      <PvSpinner visible={isBusy} />
    </View>
  );
};
