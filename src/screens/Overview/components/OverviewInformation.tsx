import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { DovraActionSheet } from '~/components/DovraActionSheet';
import { IconLine } from '~/components/IconLine';
import { PvButton } from '~/components/PvButton';
import { PvText } from '~/components/PvText';
import { RowBoundary } from '~/components/RowBoundary';
import { useCondo, usePermission } from '~/core/buildings';
import { getDateText } from '~/core/dates';
import { navigateToTab, pushScreen } from '~/navigation/operations';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { OverviewDocument, UpcomingNews } from '../overviewDocument';
import { getLatestNews } from '../overviewRules';
import { Panel } from './Panel';
import { PanelRow } from './PanelRow';

const openNews = () => navigateToTab({ screen: 'informations.index' });
const openEvents = () => navigateToTab({ screen: 'events.index' });

const heading = () => ({
  label: t('INFORMATION_MANAGER_FEED_TITLE'),
  sectionTestID: 'upcoming-news-section',
});

const InformationItem = ({ _id, type, title, condoId, start, end }: UpcomingNews) => {
  const { fullName } = useCondo(condoId);
  const open = () =>
    type === 'event'
      ? pushScreen({ screen: 'events.detail', passProps: { postId: _id } })
      : pushScreen({ screen: 'informations.detail', passProps: { newsId: _id } });
  return (
    <PanelRow onPress={open}>
      <PvText title={title} style={gStyles.text.bold14} />
      {type === 'event' && start ? (
        <IconLine icon="calendar" text={getDateText(start, end, t('DATE_FORMAT_DETAIL_TXT'))} numberOfLines={2} />
      ) : null}
      {fullName ? <IconLine icon="building" text={fullName} numberOfLines={2} /> : null}
    </PanelRow>
  );
};

const EmptyComponent = () => (
  <>
    <Panel {...heading()}>
      <View style={styles.empty}>
        <PvText title={t('INFORMATION_MANAGER_EMPTY_MSG')} style={[gStyles.text.bold14, gStyles.text.center]} />
        <PvText title={t('INFORMATION_MANAGER_EMPTY_DETAIL')} style={[gStyles.text.regular14, gStyles.text.center]} />
      </View>
    </Panel>
    <PvButton toggle title={t('INFORMATION_NEW')} onPress={openNews} style={gStyles.m16} />
  </>
);

/** The latest news and events, where no posts take their place. */
export const OverviewInformation = ({ overview }: { overview: OverviewDocument }) => {
  const canSeeNews = usePermission('actuality.see');
  const canSeePosts = usePermission('kesu.see');
  const sheet = useRef<{ showSelector(): void }>(null);
  if (!canSeeNews || canSeePosts) return null;

  const news = getLatestNews(overview);
  if (news.length === 0) return <EmptyComponent />;
  return (
    <Panel {...heading()} hideTitleBorder>
      {news.map((item) => (
        <RowBoundary key={item._id}>{() => <InformationItem {...item} />}</RowBoundary>
      ))}
      <PanelRow hideBorder onPress={() => sheet.current?.showSelector()}>
        <PvText title={t('FEED_SEE_ALL_NEWS')} style={gStyles.text.regular14} />
      </PanelRow>
      <DovraActionSheet
        ref={sheet}
        title={t('INFORMATIONS')}
        actions={[
          { label: t('EVENTS'), action: openEvents },
          { label: t('INFORMATIONS'), action: openNews },
        ]}
      />
    </Panel>
  );
};

const styles = StyleSheet.create({ empty: { gap: wx(4), padding: wx(16) } });
