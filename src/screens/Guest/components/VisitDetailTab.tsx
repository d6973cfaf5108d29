import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { PvHeader } from '~/components/PvHeader';
import { PvMarkDownPreview } from '~/components/PvMarkDownPreview';
import { PvRowButton } from '~/components/PvRowButton';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { getPhoneNumber } from '~/core/people/phoneNumber';
import { getRepeatText } from '~/core/recurrence';
import type { VisitFieldSettingsFragment } from '~/graphql';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { ITEM_HEIGHT } from '../guestHelpers';
import type { VisitDay } from '../visitRules';
import { getDayText, getHostName, getHoursText, getParkingText, label, yesOrNo } from '../visitTexts';
import { VisitStatus } from './VisitStatus';

interface VisitDetailTabProps {
  visit: VisitDay;
  /** What the building offers its guests. */
  config?: VisitFieldSettingsFragment | null;
}

interface Fact {
  icon: string;
  text?: string | null | false;
}

const Facts = ({ facts }: { facts: Fact[] }) =>
  facts.map(({ icon, text }) => (text ? <IconLine key={icon} icon={icon} text={text} /> : null));

const Section = ({ title, facts, children }: { title: string; facts: Fact[]; children?: ReactNode }) => (
  <>
    <PvHeader title={title} />
    <View style={styles.lines}>
      <Facts facts={facts} />
      {children}
    </View>
  </>
);

const HostCard = ({ visit }: { visit: VisitDay }) => {
  const { host, hostCompany } = visit;
  const { tel, telCode } = host?.profile ?? {};
  return (
    <View style={styles.card}>
      <PvUserAvatar forUser={host ?? undefined} small disableContactBtn />
      <View style={styles.cardLines}>
        <PvText title={getHostName(visit)} style={gStyles.text.bold14} />
        <Facts
          facts={[
            { icon: 'mail', text: host?.emails?.[0]?.address },
            { icon: 'mobile', text: getPhoneNumber(tel ?? '', telCode ?? '') },
            { icon: 'company', text: hostCompany },
          ]}
        />
      </View>
    </View>
  );
};

/** What was agreed for a visit, and how it stands on its day. */
export const VisitDetailTab = ({ visit, config }: VisitDetailTabProps) => {
  const hasParking = config?.parking?.isEnabled;
  const hasLunch = config?.lunch?.isEnabled;
  return (
    <View style={styles.page}>
      <PvRowButton title={t('STATUS')} hideArrow style={styles.status}>
        <VisitStatus visit={visit} />
      </PvRowButton>
      <PvHeader title={t('HOST')} />
      <HostCard visit={visit} />
      <Section
        title={t('GUEST__VISIT_DURATION')}
        facts={[
          { icon: 'calendar', text: getDayText(visit) },
          { icon: 'clock', text: getHoursText(visit) },
          { icon: 'recurring', text: getRepeatText(visit.recurrence) },
        ]}
      />
      {(hasParking || hasLunch) && (
        <Section
          title={t('EXTRAS')}
          facts={[
            { icon: 'tabbarParkHere', text: hasParking && getParkingText(visit) },
            { icon: 'tabbarFoodi', text: hasLunch && label('INTEGRATION_TITLE__RESTAURANT', yesOrNo(visit.lunch)) },
          ]}
        />
      )}
      <Section
        title={t('GUEST__FORM_VISIT_INFO')}
        facts={[{ icon: 'tabInfo', text: label('GUEST__FORM_REASON', visit.reason) }]}
      >
        <IconLine icon="mail">
          <PvMarkDownPreview
            markdownText={label('COMMENT_RECEPTION', visit.commentForReception)}
            containerStyle={gStyles.utils.flexShrink1}
          />
        </IconLine>
      </Section>
    </View>
  );
};

const styles = StyleSheet.create({
  page: { paddingBottom: wx(16) },
  status: { minHeight: ITEM_HEIGHT, paddingRight: wx(16) },
  lines: { gap: wx(8), paddingHorizontal: wx(16), paddingBottom: wx(8) },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(12),
    marginHorizontal: wx(16),
    marginBottom: wx(8),
    padding: wx(16),
    borderRadius: wx(8),
    backgroundColor: color.background.gray,
  },
  cardLines: { flex: 1, gap: wx(4) },
});
