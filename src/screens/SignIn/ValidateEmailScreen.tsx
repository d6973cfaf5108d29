import { ScrollView, StyleSheet } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { useValidateEmailQuery } from '~/graphql';
import { handleApolloError } from '~/server/graphql';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';

/** Opened by the link of a mail, validates the address that the mail went to. */
export default function ValidateEmailScreen({ token = '' }: { token?: string }) {
  const { data, error, loading } = useValidateEmailQuery({
    variables: { tokenId: token },
    fetchPolicy: 'network-only',
  });
  const isValid = Boolean(data?.validateEmail);
  const title = error ? handleApolloError(error) : isValid && t('AUTH__VALIDATION_SUCCESS');
  if (loading) return <PvSpinner visible />;
  return (
    <PvPageContent border>
      <ScrollView contentContainerStyle={styles.page}>
        <PvImage name={isValid ? 'success' : 'noResult'} size={wx(260)} />
        {title && <PvText title={title} role="heading" style={[gStyles.text.bold18, gStyles.text.center]} />}
        {isValid && (
          <PvText title={t('AUTH__VALIDATION_EXPLAIN')} style={[gStyles.text.primary14, gStyles.text.center]} />
        )}
      </ScrollView>
    </PvPageContent>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: wx(16), padding: wx(24) },
});
