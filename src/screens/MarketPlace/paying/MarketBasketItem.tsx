import { StyleSheet, View } from 'react-native';
import { Alerts } from '~/components/alerts';
import { Loaded } from '~/components/Loaded';
import { PvButton } from '~/components/PvButton';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { popScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { useOneFromCollection, usePublication } from '~/server/meteor';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { BasketLineCredits, BasketLinePromo } from '../basket';
import { getLinePrice, getTakenNotes } from './basketRules';
import { PurchaseLine } from './components/PurchaseLine';
import { useBasket, useLineDeletion } from './useBasket';

interface BasketItemProps extends Pick<ScreenProps, 'componentId' | 'push'> {
  marketReservationsId: string;
  serviceId: string;
  /** As the basket shows it. */
  title: string;
  credits?: BasketLineCredits;
  promo?: BasketLinePromo;
}

/** A line of the basket, to be changed or taken out. */
const MarketBasketItem = ({ componentId, push, ...item }: BasketItemProps) => {
  const { marketReservationsId, serviceId, title, credits, promo } = item;
  const { basket, publication, condo, condoId, rights } = useBasket();
  const orderLoad = usePublication('market_place_reservation_details', marketReservationsId);
  const serviceLoad = usePublication('market_place_service_details', serviceId);
  const order = useOneFromCollection('marketReservations', marketReservationsId);
  const service = useOneFromCollection('marketServices', serviceId);
  const { isDeleting, deleteLine } = useLineDeletion(condoId);
  const line = basket?.services?.find((other) => other.marketReservationsId === marketReservationsId);

  const deleteThis = () =>
    deleteLine({ marketReservationsId, serviceId, title: service?.title ?? title, type: service?.type }, () =>
      popScreen(componentId),
    );

  const openForm = () =>
    push({
      screen: 'marketPlace.serviceDetails',
      passProps: {
        serviceId,
        reservationId: marketReservationsId,
        description: line?.description,
        reservationTitle: title,
        onDone: () => popScreen(componentId),
      },
    });

  const edit = () => {
    const ask = (question: string, message: string, onOk: () => unknown) =>
      Alerts.confirm(question, t(message), () => void onOk());
    if (!service) {
      return ask(t('WARNING_SERVICE_DELETED_TITLE'), 'WARNING_SERVICE_DELETED_DESCRIPTION', deleteThis);
    }
    const hasChanged = Number(order?.updatedAt) < Number(service.updatedAt);
    if (hasChanged) return ask(t('MODIFICATIONS'), 'ALERT_SERVICE_MARKET_PLACE_CHANGED', openForm);
    return openForm();
  };

  return (
    <PvPageContent border>
      <Loaded from={[publication, orderLoad, serviceLoad]}>
        {line ? (
          <>
            <PvHeader title={t('SERVICE_ITEM')} containerStyle={styles.header} />
            <View style={styles.card}>
              <PurchaseLine
                title={title}
                quantity={line.quantity}
                description={line.description}
                excerptLength={60}
                notes={getTakenNotes(line, { credits, promo }, rights, condo.currency)}
                {...getLinePrice(line, condo)}
              />
            </View>
            <View style={styles.buttons}>
              <PvButton title={t('EDIT')} disabled={isDeleting} onPress={edit} />
              <PvButton borderFlat title={t('DELETE')} disabled={isDeleting} onPress={deleteThis} />
            </View>
            <PvSpinner visible={isDeleting} />
          </>
        ) : (
          !isDeleting && <PvEmptyData title={t('EMPTY_BASKET_TITLE')} />
        )}
      </Loaded>
    </PvPageContent>
  );
};
export default MarketBasketItem;

const styles = StyleSheet.create({
  header: { backgroundColor: color.background.gray },
  card: { ...gStyles.border.bottom, flexDirection: 'row', padding: wx(16) },
  buttons: { gap: wx(12), margin: wx(16) },
});
