import { StyleSheet, View } from 'react-native';
import { DovraFlatlist } from '~/components/DovraFlatlist';
import { PvText } from '~/components/PvText';
import { type RefusedCall, useDirectStreamMonitor } from '~/server/trafficMonitor';
import { color, gStyles, wx } from '~/theme';

const Check = ({ label, flag }: { label: string; flag?: boolean }) => {
  const hasFailed = flag === false;
  return (
    <View style={styles.check}>
      <PvText style={gStyles.text.regular12} title={`${label} => `} />
      <PvText
        style={[gStyles.text.regular12, { color: hasFailed ? color.status.red : color.status.green }]}
        title={hasFailed ? 'KO' : 'OK'}
      />
    </View>
  );
};

const Refusal = ({ refusal: { call, datas } }: { refusal: RefusedCall }) => (
  <View style={styles.refusal}>
    <PvText style={gStyles.text.bold14} title={call} />
    <Check label="Session" flag={datas.session} />
    <Check label="Permission" flag={datas.permission} />
    <Check label="Error" flag={datas.error} />
  </View>
);

export const RefusedCallList = () => (
  <DovraFlatlist
    data={useDirectStreamMonitor()}
    empty={{ title: 'All good!', style: { marginTop: wx(24) } }}
    renderItem={({ item }) => <Refusal refusal={item} />}
  />
);

const styles = StyleSheet.create({
  refusal: { padding: wx(8), borderBottomWidth: 1, borderColor: color.cardBorder },
  check: { flexDirection: 'row', marginTop: wx(8) },
});
