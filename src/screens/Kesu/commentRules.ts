interface Situation {
  isOwn: boolean;
  /** Whether the post is out. */
  isLive: boolean;
  /** The right to delete what others wrote. */
  canDeleteAny: boolean;
}

/** What the user may do with a comment; everybody may copy it. */
export const getCommentActions = ({ isOwn, isLive, canDeleteAny }: Situation) => ({
  canEdit: isOwn,
  canReport: !isOwn && isLive,
  canDelete: isOwn || canDeleteAny,
});
