import { StyleSheet, View } from 'react-native';
import { PvHeader } from '~/components/PvHeader';
import { PvRichTextViewer } from '~/components/PvRichTextViewer';
import { PvText } from '~/components/PvText';
import { PvViewAttachmentCarousel } from '~/components/PvViewAttachmentCarousel';
import { PvWarning } from '~/components/PvWarning';
import { type Condo, useCondoColors } from '~/core/buildings';
import { getTextColor } from '~/core/colors';
import { getPhoneNumber } from '~/core/people/phoneNumber';
import { linkTo } from '~/platform/linking';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getPriceLine } from '../../offer';
import type { MarketService } from '../../service';

interface ServiceFactsProps {
  title: string;
  /** In place of the service's own. */
  description?: string;
  service: MarketService;
  /** Stands in for what a variant doesn't say. */
  parent?: MarketService;
  condo: Pick<Condo, 'currency' | 'priceNoTax'>;
}

const getPhone = (service?: MarketService) =>
  service?.phoneCode && service.phone ? getPhoneNumber(service.phone, service.phoneCode) : undefined;

/** What a service is, what it costs, and whom to ask. */
export const ServiceFacts = ({ title, description, service, parent, condo }: ServiceFactsProps) => {
  const { primary } = useCondoColors();
  const { price, tax } = getPriceLine(service, condo);
  const note = service.note || parent?.note;
  const text = description || service.description || parent?.description;
  const phone = getPhone(service) ?? getPhone(parent);
  const address = service.address || parent?.address;
  const files = service.attachments?.length ? service.attachments : service.files;
  return (
    <>
      <View style={styles.head}>
        <PvText role="heading" title={title} style={gStyles.text.bold18} />
        {price && !service.multiple_article ? (
          <View style={styles.price}>
            <PvText title={price} style={[gStyles.text.bold16, { color: getTextColor(primary) }]} />
            {tax ? <PvText title={tax} style={gStyles.text.gray12} /> : null}
          </View>
        ) : null}
      </View>
      {note ? <PvWarning text={note} containerStyle={styles.note} /> : null}
      {text ? <PvRichTextViewer message={text} style={styles.text} /> : null}
      {phone ? (
        <>
          <PvHeader title={t('PHONE')} />
          <PvText
            {...linkTo(`tel:${phone.replaceAll(' ', '')}`)}
            title={phone}
            style={[styles.text, { color: getTextColor(primary) }]}
          />
        </>
      ) : null}
      {address ? (
        <>
          <PvHeader title={t('ADDRESS')} />
          <PvText title={address} style={styles.text} />
        </>
      ) : null}
      {files?.length ? (
        <PvViewAttachmentCarousel
          attachments={files}
          section="MarketPlaceFiles"
          margin={wx(16)}
          borderRound
          hideFileName
        />
      ) : null}
    </>
  );
};

const styles = StyleSheet.create({
  head: { gap: wx(4), padding: wx(16) },
  price: { flexDirection: 'row', alignItems: 'baseline', gap: wx(4) },
  note: { marginTop: 0 },
  text: { ...gStyles.text.regular14, paddingHorizontal: wx(16), paddingBottom: wx(16) },
});
