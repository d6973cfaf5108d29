import { useState } from 'react';
import { filter, firstValueFrom, timeout } from 'rxjs';
import { showToast } from '~/components/alerts';
import { changeToCondo } from '~/core/buildings';
import { useAttempt, useIsOpen } from '~/core/hooks';
import { StatsService } from '~/core/reports';
import { dismissModal, popScreen, pushScreen, showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { fileListIsValid, storeFiles } from '~/server/attachments';
import { getErrorText } from '~/server/errorText';
import { collection, Meteor } from '~/server/meteor';
import { t } from '~/translations';
import type { MarketBasket } from '../basket';
import type { MarketService } from '../service';
import { openBasket } from '../useBasketButton';
import { isPriced, writeRequest } from './orderRules';
import { createOrderSaver } from './orderSaving';
import type { MarketOrderRequest } from './orderService';
import type { OrderForm } from './useOrderForm';

/** Where the form was opened from, and what follows it. */
export interface OrderOpening {
  /** It lies in the modal of the category selector. */
  multiService?: boolean;
  /** Shows the occupant's current orders. */
  goToUpcoming?: () => void;
  /** Takes over after an edited line or a free order. */
  onDone?: () => void;
}

interface Submission extends OrderOpening, Pick<ScreenProps, 'componentId'> {
  form: OrderForm;
  service: MarketService;
  /** Of the basket's line that is edited. */
  lineId?: string;
}

const record = ({ _id, condoId, title, type, price }: MarketService, quantity: string, isBooked: boolean) => {
  const tags = { objectId: _id, objectLabel: title, filters: { 1: type } };
  const add = (kpi: string, value?: number) => void StatsService.addRecord(kpi, { condoId, tags, value });
  if (isBooked) return add('service.book');
  const count = Number(quantity);
  add('service.basketAdd');
  add('service.basketAddQty', count);
  add('service.basketAddPrice', count * Number(price ?? 0));
};

/** In milliseconds. */
const longestWait = 10_000;

/** The id of the open basket, once it has come with the new line. */
const findBasketOf = async (lineId: string, condoId: string) => {
  const selector = { condoId, userId: Meteor.userId, status: 'in_progress' };
  const holdsLine = (basket?: MarketBasket): basket is MarketBasket =>
    Boolean(basket?.services?.some(({ marketReservationsId }) => marketReservationsId === lineId));
  const baskets = Meteor.collection(collection.marketBasket).watchOne(selector);
  const { _id } = await firstValueFrom(baskets.pipe(filter(holdsLine), timeout(longestWait)));
  return _id;
};

const noReductions = { credits: 0, tab: 0, persoCredits: 0 };

/** Orders: free services at once, the others through the basket or, where they are paid elsewhere, the checkout. */
export const useOrderSubmission = ({ form, service, lineId, componentId, ...opening }: Submission) => {
  const { condoId } = service;
  const { multiService, goToUpcoming, onDone } = opening;
  const { isBusy, attempt } = useAttempt();
  const isOpen = useIsOpen();
  const [save] = useState(createOrderSaver);
  const close = () => (multiService ? dismissModal(componentId) : popScreen(componentId));
  const follow = () => (onDone ?? goToUpcoming)?.();

  const goOn = async (savedId: string, { promoCode }: MarketOrderRequest) => {
    if (!isPriced(service)) {
      await close();
      await pushScreen({ screen: 'marketPlace.orderDetails', passProps: { orderId: savedId } });
      return follow();
    }
    if (lineId) {
      await close();
      return multiService ? undefined : follow();
    }
    // Without an answer the order still waits in the basket, and can be confirmed there.
    const basketId = service.pay_outside_platform && (await findBasketOf(savedId, condoId).catch(() => undefined));
    await close();
    if (!basketId) return openBasket(goToUpcoming);
    return showModal({
      screen: 'marketPlace.termsAndConditions',
      passProps: {
        basketId,
        isBook: true,
        total: (form.amounts.left / 100).toFixed(2),
        creditsAndTab: noReductions,
        promoCode,
        goToUpcoming,
      },
    });
  };

  /** In the form, unless the user has left it meanwhile. */
  const tellProblem = (text: string) => (isOpen.current ? form.setError(text) : showToast({ type: 'error', text }));

  const submit = async () => {
    const { draft, files, choice, promoCode, setError, setFileError } = form;
    const isBooked = !isPriced(service);
    setError('');
    if (!fileListIsValid(files)) return undefined;
    setFileError('');
    const filesId = await storeFiles('basket', files, { condoId });
    // It may be paid for what they show.
    if (filesId.length < files.length) return setFileError(t('FILES_MISSING_IN_ORDER'));
    const payment = { choice, code: promoCode?.valid ? promoCode.code : undefined };
    const request = writeRequest(service, draft, payment, filesId);
    const savedId = await save({ service, request, lineId, isBooked });
    if (!savedId) return tellProblem(t('RESOURCE_SLOT_NOT_AVAILABLE'));
    record(service, request.quantity, isBooked);
    // Nothing comes over what the user is doing elsewhere by now.
    if (!isOpen.current) {
      return showToast({ type: 'success', text: t(isBooked ? 'THANK_BOOKING' : 'SUCCESSFULLY_SAVED') });
    }
    // A link may have led here from another building, and basket and checkout are those of the selected one.
    changeToCondo(condoId);
    await goOn(savedId, request);
    return true;
  };

  return {
    isSaving: isBusy,
    submit: () => attempt(submit, (error) => tellProblem(getErrorText(error))),
  };
};
