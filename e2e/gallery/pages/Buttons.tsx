import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvSpinner } from '~/components/PvSpinner';
import { Case } from './Case';

export const Buttons = () => (
  <>
    <Case name="raised, loading, disabled, destructive">
      <View style={{ gap: 8 }}>
        <PvButton title="Book this room" />
        <PvButton title="Book this room" isLoading />
        <PvButton title="Book this room" disabled useDisabledStyle />
        <PvButton title="Delete the booking" isDestructive />
        <PvButton
          title="A label that is much too long for the width of the telephone is cut to one line"
          iconName="building"
          iconColor="#fff"
        />
      </View>
    </Case>
    <Case name="outlined, flat, flat error">
      <View style={{ gap: 8 }}>
        <PvButton borderFlat title="Invite a visitor" />
        <PvButton borderFlat title="Invite a visitor" disabled useDisabledStyle />
        <PvButton flat title="Forgotten password" />
        <PvButton flatError title="Forgotten password" />
        <PvButton borderFlat title="Retry" style={styles.wide} />
      </View>
    </Case>
    <Case name="toggle">
      <View style={{ flexDirection: 'row', gap: 8 }}>
        <PvButton toggle selected title="Morning" style={{ flex: 1 }} />
        <PvButton toggle title="Afternoon" style={{ flex: 1 }} />
      </View>
    </Case>
    <Case name="spinner">
      <View style={{ height: 60 }}>
        <PvSpinner visible />
      </View>
    </Case>
  </>
);

const styles = StyleSheet.create({ wide: { alignSelf: 'center', paddingHorizontal: 40 } });
