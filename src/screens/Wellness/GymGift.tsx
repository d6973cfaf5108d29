/*
 * Invites the user to a trial session, with a button that opens the form to print and sign. The
 * invitation is fixed text and stays the same in every language of the app, while the button's
 * label is translated.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { openAddress } from '~/platform/linking';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { ClubPageProps } from './clubProfile';

/** The clubs that offer it are French. */
const invitation = `Pour découvrir l’Espace Forme gratuitement et sans engagement, venez vous entraîner le jour de votre choix.

Pour cela, il vous suffit d’imprimer, de remplir et de signer le formulaire joint et de le présenter au conseiller de l’Espace Forme le jour de votre séance d’essai.`;

/** A first session for nothing. */
const GymGift = ({ data }: ClubPageProps) => {
  // Until the club's data is there the page is blank, text included, because the address of the
  // form comes with that data and the button would have nothing to open.
  if (!data) return <PvPageContent border />;
  return (
    <PvPageContent border>
      <ScrollView contentContainerStyle={styles.page}>
        <PvText title={invitation} style={gStyles.text.bold14} />
        <PvButton title={t('DOWNLOAD_FORM')} onPress={() => void openAddress(data.trialUrl ?? '')} />
      </ScrollView>
    </PvPageContent>
  );
};
export default GymGift;

const styles = StyleSheet.create({
  page: { gap: wx(24), padding: wx(16) },
});
