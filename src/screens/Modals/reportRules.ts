/** What an opener says about the content that is reported. */
export interface ReportedItem {
  messageId?: string;
  postId?: string;
  adsId?: string;
  newsId?: string;
  contentId?: string;
  userId?: string;
  /** Neither for an ad, a person or anything else. */
  content?: 'post' | 'comment';
  title?: string;
  module?: string;
}

export const getContentId = ({ messageId, postId, adsId, newsId, contentId, userId }: ReportedItem) =>
  messageId ?? postId ?? adsId ?? newsId ?? contentId ?? userId ?? '';

/** Managers only report what the client's feed shows. */
export const canReport = (role: string | undefined, { module }: ReportedItem) =>
  role === 'occupant' || module === 'kesu';

export const headings = {
  post: 'REPORT_POST_TITLE',
  comment: 'REPORT_COMMENT_TITLE',
  other: 'REPORT_CONTENT_TITLE',
} as const;

export const thanks = {
  post: ['REPORT_CONTENT_POST_SUCCESS', 'REPORT_POST_SUCCESS_MESSAGE'],
  comment: ['REPORT_CONTENT_COMMENT_SUCCESS', 'REPORT_CONTENT_SUCCESS_MESSAGE'],
  other: ['REPORT_CONTENT_POST_SUCCESS', 'REPORT_CONTENT_SUCCESS_MESSAGE'],
} as const;
