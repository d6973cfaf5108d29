import { showModal } from '~/navigation/operations';
import { t } from '~/translations';

const titles = { post: 'REPORT_POST_TITLE_MODAL', comment: 'REPORT_COMMENT_TITLE_MODAL' } as const;

/** Lets the user report a post or a comment, which is hidden from them then. */
export const openReport = (content: 'post' | 'comment', contentId: string) => {
  const title = t(titles[content]);
  const passProps = { screenProps: { contentId, module: 'kesu', content, title } };
  return showModal({ screen: 'modal.reportContent', title, passProps });
};
