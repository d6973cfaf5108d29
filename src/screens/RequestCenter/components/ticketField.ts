import { StyleSheet } from 'react-native';
import { gStyles } from '~/theme';
import { t } from '~/translations';

const styles = StyleSheet.create({
  row: { ...gStyles.border.bottom, minHeight: 48 },
  skeleton: { width: '100%', height: 48 },
});

/** How the selects of a ticket's form look; to somebody who can only read them, like plain facts. */
export const getTicketField = (isReadOnly = false) =>
  ({
    isChevronEnabled: !isReadOnly,
    disabled: isReadOnly,
    disabledStyle: !isReadOnly,
    placeholder: isReadOnly ? '-' : t('SELECT'),
    numberOfLines: 1,
    style: styles.row,
  }) as const;

/** Stands in the place of one while nobody knows what it will offer. */
export const fieldSkeleton = styles.skeleton;
