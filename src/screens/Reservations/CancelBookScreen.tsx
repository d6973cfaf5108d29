import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvCheckboxRow } from '~/components/PvCheckboxRow';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { PvTextInput } from '~/components/PvTextInput';
import { useCondo, useUser } from '~/core/buildings';
import { useAttempt, useLoadable } from '~/core/hooks';
import { parseCentPrice } from '~/core/money';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardScrollView } from '~/platform/keyboard';
import { type Booking, getResourcesList, type RefundData, type RefundOffer } from '~/screens/Booking';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { RefundOptions } from './components/RefundOptions';
import { checkError, getRefundData, isFormValid, startChoice } from './refundRules';
import { getResourceOptions } from './resourceChoice';

interface SuggestedResource {
  _id: string;
  name: string;
}

/** What the opener is to send. */
export interface CancelBookResult {
  note?: string;
  refundData?: RefundData;
  /** Where a rejected booking can move instead. */
  selectedResourceSuggestion: SuggestedResource | null;
}

interface CancelBookProps extends Pick<ScreenProps, 'componentId' | 'push'> {
  reservation: Booking;
  refundData: RefundOffer;
  cancellationType: 'cancelled' | 'rejected';
  /** Receives the result, and then, or without a confirmation at once, null as the screen closes. */
  onDone: (result: CancelBookResult | null) => unknown;
}

/** Other resources of its kind that are free while the booking lasts. */
const getRessourceSuggestion = ({ resourceId, startUTC, endUTC, __resource }: Booking) =>
  getResourcesList(__resource?.condoId ?? '', {
    criteriaType: 'later',
    duration: 0,
    types: [__resource?.type ?? ''],
    durationMin: __resource?.durationMin ?? undefined,
    startDate: new Date(startUTC),
    endDate: new Date(endUTC),
    excludeIds: [resourceId],
    freeOnly: true,
  });

const getPlaceholder = (isManager: boolean, isRejection: boolean) => {
  if (!isManager) return t('RESERVATION__CANCEL_BOOKING_PH_OCCUPANT');
  return t(isRejection ? 'RESERVATION__REJECTED_BOOKING_REASON' : 'RESERVATION__CANCEL_BOOKING_PH');
};

/** Asks what is to come with a cancellation or a rejection: a word, a refund, another resource. Its opener sends it. */
const CancelBookScreen = ({ reservation, refundData: offer, cancellationType, ...props }: CancelBookProps) => {
  const { componentId, push, onDone } = props;
  const condo = useCondo();
  const isManager = useUser().role === 'manager';
  const refunder = { isManager, offer, reservation };
  const [message, setMessage] = useState('');
  const [choice, setChoice] = useState(() => startChoice(isManager));
  const [selectedSuggestion, setSelectedSuggestion] = useState<SuggestedResource | null>(null);
  const { data: resourceSuggestions = [] } = useLoadable(() => getRessourceSuggestion(reservation));
  const { isBusy, attempt } = useAttempt();
  const leave = useEffectEvent(() => void onDone(null));
  useEffect(() => () => leave(), []);

  const currency = reservation.currency ?? condo.currency;
  const names = {
    resource: reservation.__resource?.name ?? '',
    cost: parseCentPrice(offer.priceToRefund, currency, null, false),
  };
  const mainTitle = t(
    reservation.isFree ? 'RESERVATION__CANCEL_BOOKING_TITLE_FREE' : 'RESERVATION__CANCEL_BOOKING_TITLE',
    names,
  );
  const placeholder = getPlaceholder(isManager, cancellationType === 'rejected');
  const canRefund = offer.canRefundTab || offer.canBeRefundPerso || offer.canBeRefunded;
  const canConfirm = isFormValid(choice) && !checkError(offer, choice);

  const openSelectResource = () =>
    push({
      screen: 'reservations.resourceSelect',
      passProps: {
        options: getResourceOptions(offer),
        selectedOptions: choice.forResource,
        onDone: (forResource: string[]) => setChoice((current) => ({ ...current, forResource })),
      },
    });
  const validateCancel = () =>
    attempt(async () => {
      await onDone({
        note: message || undefined,
        refundData: getRefundData(refunder, choice, new Date()),
        selectedResourceSuggestion: selectedSuggestion,
      });
      return dismissModal(componentId);
    });

  return (
    <PvPageContent border iphoneXMargin style={gStyles.utils.mainBackgroundFlex}>
      <KeyboardScrollView contentContainerStyle={styles.page}>
        <View style={styles.question}>
          <PvText role="heading" title={mainTitle} style={gStyles.text.bold18} />
          <PvText title={t('RESERVATION__CANCEL_BOOKING_MESSAGE')} style={gStyles.text.regular14} />
          <PvTextInput
            multiline
            autoCorrect
            aria-label={placeholder}
            placeholder={placeholder}
            value={message}
            onChangeText={setMessage}
            textStyle={styles.message}
          />
        </View>
        {canRefund && (
          <RefundOptions
            refunder={refunder}
            currency={currency}
            choice={choice}
            onChange={setChoice}
            onSelectResources={openSelectResource}
          />
        )}
        {reservation.isFree && resourceSuggestions.length > 0 && (
          <View>
            <PvHeader title={t('RESA__REJECTED_BOOKING_SUGGEST')} />
            {resourceSuggestions.map((resource) => (
              <PvCheckboxRow
                key={resource._id}
                label={resource.name}
                checked={resource._id === selectedSuggestion?._id}
                onSelect={(isTicked) => setSelectedSuggestion(isTicked ? resource : null)}
              />
            ))}
          </View>
        )}
        <View style={styles.buttons}>
          <PvButton
            title={t('RESERVATION__CANCEL_BOOKING_BUTTON2')}
            disabled={!canConfirm || isBusy}
            useDisabledStyle
            isLoading={isBusy}
            onPress={validateCancel}
          />
          <PvButton
            borderFlat
            title={t('RESERVATION__CANCEL_BOOKING_BUTTON1')}
            disabled={isBusy}
            onPress={() => dismissModal(componentId)}
          />
        </View>
      </KeyboardScrollView>
    </PvPageContent>
  );
};
export default CancelBookScreen;

const styles = StyleSheet.create({
  page: { gap: wx(16), paddingVertical: wx(16) },
  question: { gap: wx(8), paddingHorizontal: wx(16) },
  message: { minHeight: wx(96) },
  buttons: { gap: wx(8), paddingTop: wx(8), paddingHorizontal: wx(16) },
});
