import { useEffect, useEffectEvent } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { getAvailabilityLook } from '~/components/AvailabilitySheet';
import { PvButton } from '~/components/PvButton';
import { PvImage } from '~/components/PvImage';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { PvViewAttachmentCarousel } from '~/components/PvViewAttachmentCarousel';
import { PvWarning } from '~/components/PvWarning';
import { useUser } from '~/core/buildings';
import { capitalize, toWord } from '~/core/texts';
import type { ScreenProps } from '~/navigation/types';
import { NavigationButton } from '~/shell/NavigationButton';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { AvailabilityStatus } from '../availability/rangeRules';
import type { Resource } from '../resourceTypes';
import { ResourceFacts } from './components/ResourceFacts';
import { ResourcePrices } from './components/ResourcePrices';
import { type CreditsEuroValue, checkResourceImageIsCustomized } from './resourceOffer';

const ResourcePictures = ({ type, photos }: Resource) => {
  const { width } = useWindowDimensions();
  if (type === 'workstation') return null;
  if (photos?.length)
    return <PvViewAttachmentCarousel attachments={photos} section="reservation" hideFileName isFilled />;
  const picture = checkResourceImageIsCustomized(type);
  return (
    <View style={[styles.picture, { width }]}>
      {picture === 'noImage' ? (
        <PvImage name={picture} size={wx(24)} />
      ) : (
        <PvImage name={picture} resizeMode="cover" style={gStyles.utils.wh100} />
      )}
    </View>
  );
};

const Validation = () => {
  const isManager = useUser().role === 'manager';
  return (
    <View style={styles.line}>
      {isManager ? (
        <PvImage name="tickGreen" size={wx(24)} />
      ) : (
        <View style={styles.lock}>
          <PvImage name="lockWhite" size={wx(16)} />
        </View>
      )}
      <PvText
        title={t(isManager ? 'RESERVATION__BOOKING_APPROVED_MANAGER' : 'RESERVATION__NEED_VALIDATION')}
        style={[gStyles.text.regular14, gStyles.utils.flexShrink1]}
      />
    </View>
  );
};

interface ResourceDetailsScreenProps extends Pick<ScreenProps, 'setNavTitle' | 'setButtons'> {
  resource: Resource;
  status: AvailabilityStatus;
  /** In the user's language. */
  typeName: string;
  creditsEuroValue: CreditsEuroValue;
  canBook: boolean;
  onBook: () => void;
  onToggleFavorite: () => void;
}

const webAddress = /\bhttps?:\/\/\S+/i;

export const ResourceDetailsScreen = ({ resource, status, canBook, ...props }: ResourceDetailsScreenProps) => {
  const { setNavTitle, setButtons, onBook } = props;
  const { name, description, note, isFavorite } = resource;
  const toggleFavorite = useEffectEvent(props.onToggleFavorite);
  useEffect(() => setNavTitle(`${capitalize(name ?? '')} ${toWord(t('DETAILS'))}`), [name, setNavTitle]);
  useEffect(() => {
    const heart = isFavorite ? 'heart_filled' : 'heart_empty';
    setButtons([
      <NavigationButton
        key="favorite"
        type="icon"
        value={heart}
        aria-label={t(isFavorite ? 'REMOVE_FROM_FAVORITES' : 'ADD_TO_FAVORITES')}
        onPress={() => toggleFavorite()}
      />,
    ]);
  }, [isFavorite, setButtons]);

  const look = getAvailabilityLook({ status });
  return (
    <PvPageContent style={gStyles.utils.mainBackground}>
      <ScrollView>
        <ResourcePictures {...resource} />
        <View style={styles.content}>
          <View style={styles.main}>
            <PvText role="heading" title={name ?? ''} style={gStyles.text.bold24} />
            <View style={styles.line}>
              <PvImage name={look.icon} size={wx(16)} />
              <PvText title={look.text} style={gStyles.text.gray14} />
            </View>
            <ResourcePrices resource={resource} creditsEuroValue={props.creditsEuroValue} />
            {resource.needsValidation && <Validation />}
          </View>
          <ResourceFacts resource={resource} typeName={props.typeName} />
          {description ? (
            <PvText title={description} hyperlink={webAddress.test(description)} style={gStyles.text.regular14} />
          ) : null}
        </View>
        {note ? <PvWarning text={note} /> : null}
        {resource.acceptOutsidePayment && resource.paymentLocation ? (
          <PvWarning text={`${t('PAYMENT_LOCATION')} : ${resource.paymentLocation}`} />
        ) : null}
        {!canBook && <PvText title={t('ERROR_CAN_NOT_SEE_RESOURCE')} style={styles.refusal} />}
      </ScrollView>
      <View style={styles.bar}>
        <PvButton
          title={t('RESERVATION__BOOK_THIS_RESOURCE')}
          disabled={!canBook}
          useDisabledStyle
          onPress={() => onBook()}
        />
      </View>
    </PvPageContent>
  );
};

const styles = StyleSheet.create({
  picture: { height: wx(240), alignItems: 'center', justifyContent: 'center', backgroundColor: color.lightGray },
  content: { gap: wx(24), padding: wx(16) },
  main: { gap: wx(8) },
  line: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
  lock: {
    width: wx(24),
    height: wx(24),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: wx(12),
    backgroundColor: color.status.red,
  },
  refusal: { ...gStyles.text.regular12, color: color.status.red, padding: wx(16) },
  bar: { padding: wx(16), borderTopWidth: 1, borderColor: color.cardBorder, backgroundColor: color.mainBackground },
});
