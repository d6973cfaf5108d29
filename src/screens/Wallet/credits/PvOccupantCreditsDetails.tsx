/*
 * Shows an occupant's credit balances in the current building and leads to the purchase, the
 * remaining credits per resource and the history. One request brings both the balance and the
 * sales settings; the settings decide whether packs can be bought and travel on to the purchase
 * screen. When that screen closes, the credits are read again.
 */
import { ScrollView } from 'react-native';
import { LoadFailure } from '~/components/LoadFailure';
import { PvButton } from '~/components/PvButton';
import { PvHeader } from '~/components/PvHeader';
import { PvRowButton } from '~/components/PvRowButton';
import { PvSpinner } from '~/components/PvSpinner';
import { useCondo, usePermission } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { pushScreen, showModal } from '~/navigation/operations';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { formatCredits } from './creditMovements';
import { loadOwnCredits } from './creditsService';

/**
 * Tests for a number rather than a truthy value, so a balance of 0 gets its row while an unknown
 * one gets none.
 */
const Balance = ({ title, credits }: { title: string; credits?: number }) =>
  typeof credits === 'number' && (
    <PvRowButton
      title={title}
      rightText={formatCredits(credits)}
      rightTextStyle={gStyles.text.bold18}
      hideArrow
      style={gStyles.pr16}
      borderBottom
    />
  );

/** The occupant's own credits in the building. */
export const PvOccupantCreditsDetails = () => {
  const condo = useCondo();
  const sellsCredits = usePermission('trombi.buyServicesCredits');
  const canUseCredits = usePermission('trombi.canUseCredit');
  const credits = useLoadable(() => loadOwnCredits(condo.id ?? ''), [condo.id]);
  // Both conditions count: loading alone leaves the content in place, and outdated data that isn't
  // loading goes on to the retry line below.
  if (credits.isOutdated && credits.isLoading) return <PvSpinner visible />;

  // After a failed load there may be no data; the balance and the purchase button are then left
  // out, while the two links remain.
  const { balance, settings } = credits.data ?? {};
  // Takes both permissions and at least one entry in the form; an empty form has length 0 and
  // hides the button.
  const canBuy = sellsCredits && canUseCredits && Boolean(settings?.packForm?.length);
  // `condo` goes along with `settings` so that the purchase screen can tell whose they are before
  // using them.
  const buy = () =>
    pushScreen({ screen: 'digitalWallet.addCredits', passProps: { condo, settings, onClose: credits.refresh } });
  return (
    <ScrollView contentContainerStyle={gStyles.pv8}>
      {credits.isOutdated && <LoadFailure isFooter onRetry={credits.retry} />}
      {balance?.hasData && (
        <>
          <PvHeader title={t('COMPANIES__CURRENT_BALANCE')} />
          <Balance title={t('COMPANIES__PRINT_CREDITS')} credits={balance.print} />
          <Balance title={t('COMPANIES__CREDITS_SERVICE')} credits={balance.services} />
        </>
      )}
      {canBuy && <PvButton borderFlat title={t('ADD_CREDITS')} onPress={buy} style={gStyles.m16} />}
      <PvRowButton
        title={t('COMPANIES__SEE_REMAINING_CREDITS')}
        borderBottom
        onPress={() => showModal({ screen: 'digitalWallet.creditPerResource' })}
      />
      <PvRowButton
        title={t('OCCUPANTS__CREDIT_HISTORY')}
        borderBottom
        onPress={() => showModal({ screen: 'digitalWallet.creditHistory' })}
      />
    </ScrollView>
  );
};
