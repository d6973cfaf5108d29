import { StyleSheet } from 'react-native';
import { PvText } from '~/components/PvText';
import { useGetRequestCenterDeleteAttachmentsDelayQuery } from '~/graphql';
import { gStyles } from '~/theme';
import { t } from '~/translations';

interface DeletionNoticeProps {
  condoId: string;
  settingsId: string;
  /** The files of the ticket. */
  fileCount: number;
}

/** Says how long the files of a ticket are kept once it is done, where a building deletes them. */
export const DeletionNotice = ({ condoId, settingsId, fileCount }: DeletionNoticeProps) => {
  const { data } = useGetRequestCenterDeleteAttachmentsDelayQuery({ variables: { condoId, settingsId } });
  const delay = data?.delay;
  if (!delay) return null;
  const files = fileCount === 1 ? 'one_attachment' : 'many_attachments';
  const days = delay === 1 ? 'one_day' : 'many_days';
  return <PvText title={t(`RC_ATTACHMENT_DELETION_WARNING.${files}_${days}`, { delay })} style={styles.notice} />;
};

const styles = StyleSheet.create({ notice: { ...gStyles.text.gray12, fontStyle: 'italic' } });
