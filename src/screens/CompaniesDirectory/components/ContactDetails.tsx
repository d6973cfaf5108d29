import { View } from 'react-native';
import { ContactRow } from '~/components/ContactRow';
import { PvHeader } from '~/components/PvHeader';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import type { DetailLine } from '../detailLines';

/** A section of facts, each with its icon. */
export const ContactDetails = ({ lines }: { lines: DetailLine[] }) => (
  <View>
    <PvHeader title={t('CONTACT_DETAILS')} />
    <View style={gStyles.ph16}>
      {lines.map(({ icon, text }, place) => (
        <ContactRow
          key={`${icon} ${text}`}
          icon={icon}
          text={text}
          style={place < lines.length - 1 && gStyles.border.bottom}
        />
      ))}
    </View>
  </View>
);
