/*
 * Shows the form that writes a new forum post or poll, or changes an existing one when `post` is
 * given. On saving, the files are stored first, because the post carries their ids. A change is
 * then sent and the post read again, while a new post is created and its details opened; either
 * way the form closes last. Managers writing something new can choose several buildings, and user
 * groups can be chosen only while there is exactly one.
 */
import { useEffect, useState } from 'react';
import { useWatch } from 'react-hook-form';
import { View } from 'react-native';
import { useForm } from '~/components/Form';
import { PostForm } from '~/components/Form/PostForm';
import { PvCondoInput } from '~/components/PvCondoInput';
import { VisibleTo } from '~/components/VisibleTo';
import { isModuleAvailable, useCondo, useUser } from '~/core/buildings';
import { dismissModal, pushScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { storeFiles } from '~/server/attachments';
import { createSender, sendChange } from '~/server/sendOnce';
import { useFormButton } from '~/shell/useFormButton';
import { t } from '~/translations';
import { CreateForumPoll } from './components/CreateForumPoll';
import { CreateForumPost } from './components/CreateForumPost';
import {
  endsTooSoon,
  type ForumPost,
  type ForumValues,
  findMissing,
  getStartValues,
  readPoll,
  readPost,
} from './forumRules';
import { createForum, editForum, findForumPosts } from './forumService';

interface CreateUpdateTopicProps extends Pick<ScreenProps, 'componentId' | 'setButtons' | 'setNavTitle'> {
  isCreatePoll?: boolean;
  /** The one to change; without it a new one is written. */
  post?: ForumPost;
  /** Reads the changed post again. */
  refetch?: () => void;
}

const getTitle = (isCreatePoll: boolean, isEdition: boolean) => {
  if (isEdition) return t(isCreatePoll ? 'EDIT_POLL' : 'EDIT_POST');
  return t(isCreatePoll ? 'FORUM_POLL' : 'FORUM_POST');
};

/** Writes or changes a post or a poll. */
const CreateUpdateTopicHook = ({ isCreatePoll = false, post, refetch, ...chrome }: CreateUpdateTopicProps) => {
  const { componentId, setButtons, setNavTitle } = chrome;
  const isEdition = post !== undefined;
  const { id: selectedCondoId } = useCondo();
  const isManager = useUser().role === 'manager';
  const form = useForm<ForumValues>({
    defaultValues: getStartValues(post, isCreatePoll, selectedCondoId),
    validate: findMissing,
  });
  // The first building stands for the post wherever only one can be used. With ['a', 'b'],
  // `condoId` is 'a' and `otherCondoIds` is ['b'], which hides the choice of groups; with an empty
  // list `condoId` is undefined.
  const [[condoId, ...otherCondoIds], groupIds] = useWatch({ control: form.control, name: ['condoIds', 'groupIds'] });
  useFormButton(setButtons, form, { value: t('PUBLISH'), testID: 'post-button', disableIfUntouched: isEdition });
  useEffect(() => setNavTitle(getTitle(isCreatePoll, isEdition)), []);

  // `createSender` is passed, not called: React calls it on the first render and keeps its result,
  // so repeated attempts go through the same sender.
  const [sendOnce] = useState(createSender<Awaited<ReturnType<typeof createForum>>>);
  const save = async (values: ForumValues) => {
    const filesId = await storeFiles('forum', values.files, { condoId });
    const written = readPost(values, filesId);
    // A changed poll sends only whether others can add options, whereas a new one sends what
    // `readPoll` takes from the form.
    if (post) {
      const poll = isCreatePoll ? { othersCanAddOptions: values.canAddOptions } : undefined;
      await sendChange(() => editForum({ postId: post._id, post: written, poll }));
      refetch?.();
    } else {
      const poll = isCreatePoll ? readPoll(values) : null;
      // `look` searches by the first building and the message, the two things known of a new post
      // before an answer brings its id.
      const created = await sendOnce({
        choice: values,
        send: () => createForum({ condoList: values.condoIds, post: written, poll }),
        look: () => findForumPosts(values.condoIds[0], written.message),
      });
      // Opens the new post with the id and building from the answer, not with those in the form.
      await pushScreen({ screen: 'forum.details', passProps: { postId: created._id, condoId: created.condoId } });
    }
    // Reached only when all before it has succeeded; if storing, sending or opening fails, the
    // form isn't dismissed and the text is still there.
    await dismissModal(componentId);
  };

  return (
    <PostForm
      form={form}
      onData={save}
      findObstacle={(values) => (endsTooSoon(values) ? t('POLL_DATE_ERROR') : undefined)}
    >
      <View>
        {isManager && !isEdition && (
          <PvCondoInput
            multiple
            required
            module="forum"
            right={isCreatePoll ? 'writePoll' : ['writeSubject', 'seeSubject']}
            selectedCondo={[condoId, ...otherCondoIds].filter((id) => id !== undefined)}
            onChange={(condoIds) => {
              // Marks the form as changed and validates at once, so a message about missing
              // buildings doesn't wait for the next attempt to publish.
              form.setValue('condoIds', condoIds, { shouldDirty: true, shouldValidate: true });
              form.setValue('groupIds', []); // they were another building's
            }}
          />
        )}
        {condoId && otherCondoIds.length === 0 && isModuleAvailable('userGroups', condoId) && (
          <VisibleTo
            condoId={condoId}
            groupIds={groupIds}
            onChange={(ids) => form.setValue('groupIds', ids, { shouldDirty: true })}
          />
        )}
      </View>
      {isCreatePoll ? <CreateForumPoll isEdition={isEdition} condoId={condoId} /> : <CreateForumPost />}
    </PostForm>
  );
};
export default CreateUpdateTopicHook;
