import { StyleSheet, View, type ViewProps } from 'react-native';
import { Label } from '~/components/designSystem/Label';
import { space } from '~/theme/design';

interface Props extends ViewProps {
  title?: string;
}

/** A group of rows under their title. */
export const MenuItemsContainer = ({ title, children, ...viewProps }: Props) => (
  <View {...viewProps} style={[styles.column, viewProps.style]}>
    {title ? (
      <Label size="m" weight="medium" color="text-dark" role="heading">
        {title}
      </Label>
    ) : null}
    {children}
  </View>
);

const styles = StyleSheet.create({ column: { gap: space('2xs') } });
