/*
 * Lists the payment methods saved for one building and lets the user remove them. PayZen's come
 * from a live collection and Stripe's from a request, and the two are merged into one list. A
 * removal goes from the row to a prompt and then to the service; the Stripe list is corrected
 * locally at once and read again a little later. The list's footer shows the loading or failure of
 * the sources, so the methods of one provider stay visible while the other is slow or fails.
 */
import { useRef, useState } from 'react';
import { Loaded } from '~/components/Loaded';
import { PvAlertInput, type PvAlertInputHandle } from '~/components/PvAlertInput';
import { PvErrorBox } from '~/components/PvErrorBox';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { RowList } from '~/components/RowList';
import { useDebounced } from '~/components/useDebounced';
import { useAttempt, useLoadable } from '~/core/hooks';
import { getErrorText } from '~/server/errorText';
import { channel, isMeteorError, useCollection, usePublication } from '~/server/meteor';
import { color, gStyles } from '~/theme';
import { t } from '~/translations';
import { getStripeMethods, removePaymentMethod } from '../walletService';
import type { PaymentMethod } from './cardRecords';
import { PaymentMethodRow } from './PaymentMethodRow';

/** In milliseconds: until then, Stripe may still list what was removed. */
const settlingTime = 1000;

/**
 * Gets the text for a failed removal, with a fallback for errors that have no text of their own.
 */
const getRefusal = (error: unknown) => {
  // Gives `false` or an empty string unless the error is a Meteor one with a textual code; the
  // general message then serves as the fallback.
  const code = isMeteorError(error) && typeof error.error === 'string' && error.error;
  return getErrorText(error, code || t('ERROR_OCCUPANT_ACTION'));
};

/** The cards and accounts that the user has saved for the building. */
export const WalletPaymentMethod = ({ condoId }: { condoId: string }) => {
  const aliases = usePublication(channel.gePayzenAlias, condoId);
  const information = usePublication(channel.payzenInformations);
  const payzenMethods = useCollection('usersPayzen', { condoId });
  // Runs again when the building changes, as the methods belong to a building.
  const stripeMethods = useLoadable(() => getStripeMethods(condoId), [condoId]);
  // Debounced, so that several removals in quick succession lead to one reading after the last of
  // them.
  const readAgain = useDebounced(stripeMethods.refresh, settlingTime);
  const prompt = useRef<PvAlertInputHandle>(null);
  const { isBusy, attempt } = useAttempt();
  // PayZen's come first. Until Stripe has answered, its part is empty rather than holding back the
  // others.
  const methods = [...payzenMethods, ...(stripeMethods.data ?? [])];
  // The token is kept beside the text so that the message can be tied to its method: if "a" was
  // refused but a later reading no longer lists "a", the error box is emptied.
  const [failure, setFailure] = useState<{ paymentToken: string; text: string }>();
  /** It may turn out to be gone. */
  const isStillThere = methods.some(({ paymentToken }) => paymentToken === failure?.paymentToken);

  const remove = (method: PaymentMethod) =>
    attempt(async () => {
      // Clears the message of an earlier try before the new one starts.
      setFailure(undefined);
      try {
        await removePaymentMethod(method);
        // A PayZen method needs no more work here, since its list is read from the collection.
        // Stripe's is a fetched copy that has to be changed by hand.
        if (!method.isStripe) return;
        // Takes the row away at once. An immediate reading could bring it back, which is why the
        // reading below waits.
        stripeMethods.mutate(
          stripeMethods.data?.filter(({ paymentToken }) => paymentToken !== method.paymentToken) ?? [],
        );
        readAgain();
      } catch (refusal) {
        // The error ends here and is shown above the list, so it doesn't go on to `attempt`.
        setFailure({ paymentToken: method.paymentToken, text: getRefusal(refusal) });
        if (method.isStripe) readAgain(); // it may have been removed all the same
      }
    });
  // Removal starts from the second button alone; the cancel button has no action.
  const askToRemove = (method: PaymentMethod) =>
    prompt.current?.show(
      t('DELETE_CARD'),
      t('DELETE_CARD_DETAIL'),
      null,
      [
        { title: t('CANCEL'), color: color.text.primary, isCancel: true },
        { title: t('DELETE'), color: color.text.lightRed, onPress: () => remove(method) },
      ],
      false,
    );
  return (
    <PvPageContent style={gStyles.utils.mainBackground}>
      <PvErrorBox text={isStillThere ? failure?.text : ''} />
      <RowList
        data={methods}
        extraData={isBusy}
        keyExtractor={({ paymentToken }) => paymentToken}
        renderItem={({ item }) => (
          <PaymentMethodRow method={item} disabled={isBusy} onRemove={() => askToRemove(item)} />
        )}
        ListHeaderComponent={
          <PvHeader title={t('CURRENT_PAYMENT_METHODS')} containerStyle={[gStyles.pt24, gStyles.border.bottom]} />
        }
        ListFooterComponent={
          <Loaded
            from={[stripeMethods, aliases, information]}
            isSection
            loading={<PvSpinner visible isRelative containerStyle={gStyles.p16} />}
          >
            {null}
          </Loaded>
        }
      />
      <PvAlertInput ref={prompt} rowButtons bolderTextTitle blackTextContent />
    </PvPageContent>
  );
};
