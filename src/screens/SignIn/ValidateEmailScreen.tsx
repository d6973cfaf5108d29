/*
 * Sends the token of the link for validation as soon as the screen opens, and shows a spinner
 * until there is a result. Success and failure come back in the same shape, a flag and a title, so
 * a single layout serves both.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { useLoadable } from '~/core/hooks';
import { handleApolloError } from '~/server/graphql';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { validateEmail } from './emailValidationService';

/**
 * Does not reject when the validation call fails: the error becomes a result with a title, so the
 * screen has data to show and leaves its spinner.
 */
const validate = async (token: string) => {
  try {
    const isValid = await validateEmail(token);
    // An address that is refused without an error gets false as its title, and then only the
    // picture is shown.
    return { isValid, title: isValid && t('AUTH__VALIDATION_SUCCESS') };
  } catch (error) {
    return { isValid: false, title: handleApolloError(error) };
  }
};

/** Opened by the link of a mail, validates the address that the mail went to. */
export default function ValidateEmailScreen({ token = '' }: { token?: string }) {
  // A different token starts a new validation.
  const { data } = useLoadable(() => validate(token), [token]);
  if (!data) return <PvSpinner visible />;
  const { isValid, title } = data;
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
