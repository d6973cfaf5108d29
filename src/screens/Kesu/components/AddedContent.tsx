import { PVLinkPreview } from '~/components/PVLinkPreview';
import type { KesuPost } from '../kesuPost';
import type { PostFormState } from '../usePostForm';
import { AttachmentsContainer } from './AttachmentsContainer';
import { PollPreview } from './PollPreview';
import { PVGalleryTileView } from './PVGalleryTileView';

interface AddedContentProps {
  form: Pick<PostFormState, 'draft' | 'change' | 'isEditable'>;
  /** What is written so far: its first link has a card. */
  html: string;
  /** The post that is being edited. */
  post?: KesuPost;
  /** It has a text already. */
  isEdit: boolean;
  openPoll: () => void;
}

/** What a post has beside its text, while it is being written: pictures or the card of a link, a poll, files. */
export const AddedContent = ({ form, html, post, isEdit, openPoll }: AddedContentProps) => {
  const { draft, change, isEditable } = form;
  const { attachments, pollData, urlPreview } = draft;
  return (
    <>
      {attachments.length > 0 ? (
        <PVGalleryTileView medias={attachments} onMediasChanged={(medias) => change({ attachments: medias })} />
      ) : (
        <PVLinkPreview
          isEditMode
          text={html.replace(/<\/?span[^>]*>/g, '')} // the anchor of a link is marked as a hashtag
          urlPreview={urlPreview}
          onLinkChanged={(url) => change({ urlPreview: url })}
        />
      )}
      {pollData && (
        <PollPreview
          options={pollData.options}
          postId={post?._id}
          editable={isEditable}
          openPoll={openPoll}
          removePoll={() => change({ pollData: null })}
        />
      )}
      <AttachmentsContainer
        attachments={attachments}
        onFileChanged={(files) => change({ attachments: files })}
        isEditMode={isEdit}
      />
    </>
  );
};
