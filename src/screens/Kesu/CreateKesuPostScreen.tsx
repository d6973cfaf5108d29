import { useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  Keyboard,
  Pressable,
  ScrollView,
  type ScrollViewInstance,
  StyleSheet,
  useWindowDimensions,
} from 'react-native';
import { Alerts } from '~/components/alerts';
import { PVLinkPreview } from '~/components/PVLinkPreview';
import { PvErrorBox } from '~/components/PvErrorBox';
import { PvSpinner } from '~/components/PvSpinner';
import { PvSwitch } from '~/components/PvSwitch';
import { useCondoColors, usePermission } from '~/core/buildings';
import { dismissModal, showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardPlace } from '~/platform/keyboard';
import { PvRestrictedAccess } from '~/shell/gates/PvRestrictedAccess';
import { useDoneButton } from '~/shell/useDoneButton';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { AnnouncementOptions } from './components/AnnouncementOptions';
import { AttachmentsContainer } from './components/AttachmentsContainer';
import { BottomModal, useLowHeight } from './components/BottomModal';
import { KesuCondoPicker } from './components/KesuCondoPicker';
import { KesuPostEditor, type KesuPostEditorHandle } from './components/KesuPostEditor';
import { PollPreview } from './components/PollPreview';
import { PostAuthor } from './components/PostAuthor';
import { PVGalleryTileView } from './components/PVGalleryTileView';
import { WritingBar } from './components/WritingBar';
import { isBlank, takesComments } from './postDraft';
import { type PostFormOptions, usePostForm } from './usePostForm';

interface CreateKesuPostProps
  extends PostFormOptions,
    Pick<ScreenProps, 'push' | 'setButtons' | 'setNavTitle' | 'setCloseFn'> {
  title?: string;
  /** Of the text's field. */
  inputTestID?: string;
}

const PostForm = ({
  title = '',
  inputTestID,
  push,
  setButtons,
  setNavTitle,
  setCloseFn,
  ...options
}: CreateKesuPostProps) => {
  const { componentId, isEdit = false, editData } = options;
  const postId = editData?._id;
  const { primary } = useCondoColors();
  const scroll = useRef<ScrollViewInstance>(null);
  const editor = useRef<KesuPostEditorHandle>(null);
  const [hasFocus, setFocus] = useState(false);
  const [html, setHtml] = useState('');
  const [tagQuery, setTagQuery] = useState('');
  const form = usePostForm(editor, options);
  const { draft, change, isEditable, canAnnounce, send } = form;
  const { isAnnouncement, announcementTitle, attachments, pollData, urlPreview } = draft;
  const canChangeAll = !isEdit || isEditable;
  const { height: windowHeight } = useWindowDimensions();
  const lowHeight = useLowHeight();

  const isPostButtonDisabled = isBlank(html);
  useDoneButton(setButtons, () => send(), {
    value: t(isEdit ? 'SAVE' : 'POST'),
    testID: 'done-button-id',
    disabled: isPostButtonDisabled || form.isSending,
  });

  const keepWriting = () => {
    void editor.current?.focus();
    setTimeout(() => scroll.current?.scrollToEnd(), 50);
  };
  const close = useEffectEvent(() => {
    const leave = () => void dismissModal(componentId);
    if (isBlank(html) && !(isAnnouncement && announcementTitle)) leave();
    else {
      const [question, detail] = [t('DISCARD_POST'), t('DISCARD_POST_DETAILS')];
      Alerts.confirmLoss(question, detail, t('DISCARD'), leave, t('KEEP_EDIT'), keepWriting);
    }
  });
  useEffect(() => {
    setNavTitle(title);
    setCloseFn(() => close());
  }, [title, setNavTitle, setCloseFn]);

  const leaveText = () => void editor.current?.blur();
  const stopWriting = () => {
    Keyboard.dismiss();
    leaveText();
  };
  const additions = {
    async openPreview() {
      stopWriting();
      const subject = JSON.stringify(await editor.current?.getContents());
      const post = { attachments, urlPreview, pollData, announcementTitle, isCommentable: takesComments(draft) };
      const passProps = { ...post, subject, isPostButtonDisabled, kesuPost: editData, addAnnouncement: isAnnouncement };
      await push({ screen: 'kesu.preview', passProps: { ...passProps, onDone: send } });
    },
    onAddPhotoPress() {
      stopWriting();
      void form.addPhotos();
    },
    openPoll() {
      stopWriting();
      const onDonePoll = (poll: typeof pollData) => change({ pollData: poll });
      void showModal({ screen: 'kesu.poll', passProps: { onDonePoll, pollData, editable: canChangeAll } });
    },
    isPollDisabled: !canChangeAll,
  };
  const chooseDate = () =>
    push({
      screen: 'kesu.schedule',
      passProps: { scheduleDate: draft.scheduleDate, setScheduleDate: (scheduleDate) => change({ scheduleDate }) },
    });

  return (
    <KeyboardPlace style={styles.page}>
      <PvErrorBox text={form.failure} />
      <ScrollView ref={scroll} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        {(isAnnouncement || (canAnnounce && !isEdit)) && (
          <PvSwitch
            title={t('FEED__ANNOUNCEMENT_TITLE')}
            value={isAnnouncement}
            disabled={isEdit}
            onValueChange={(value) => change({ isAnnouncement: value, isCommentable: true })}
          />
        )}
        <Pressable accessible={false} tabIndex={-1} onPress={leaveText} style={styles.form}>
          <PostAuthor
            author={form.author}
            isAnnouncement={isAnnouncement}
            announcementTitle={announcementTitle}
            onChangeTitle={(text) => change({ announcementTitle: text })}
            canChangeTitle={canAnnounce}
            isTitleMissing={form.isTitleMissing}
          />
          <KesuPostEditor
            ref={editor}
            message={editData?.message ?? ''}
            testID={inputTestID}
            onFocus={() => setFocus(true)}
            onBlur={() => setFocus(false)}
            onHtmlChange={(text) => setHtml(text.html)}
            onStartHashtag={setTagQuery}
            onStopHashtag={() => setTagQuery('')}
            style={[styles.editor, { height: windowHeight * 0.35 }, hasFocus && { borderColor: primary }]}
          />
          {attachments.length > 0 ? (
            <PVGalleryTileView medias={attachments} onMediasChanged={(medias) => change({ attachments: medias })} />
          ) : (
            <PVLinkPreview
              isEditMode
              text={html}
              urlPreview={urlPreview}
              onLinkChanged={(url) => change({ urlPreview: url })}
            />
          )}
          {pollData && (
            <PollPreview
              options={pollData.options}
              postId={postId}
              editable={isEditable}
              openPoll={additions.openPoll}
              removePoll={() => change({ pollData: null })}
            />
          )}
          <AttachmentsContainer
            attachments={attachments}
            onFileChanged={(files) => change({ attachments: files })}
            isEditMode={isEdit}
          />
        </Pressable>
        <KesuCondoPicker
          selectedCondos={draft.condoIds}
          setSelectedCondos={(condoIds) => change({ condoIds })}
          isCondoPickerEditable={canChangeAll}
          isAnnouncement={isAnnouncement}
        />
        {isAnnouncement && (
          <AnnouncementOptions
            draft={draft}
            change={change}
            isExpanded={Boolean(isEdit && editData?.schedule)}
            canChangeComments={!postId || isEditable}
            canSchedule={canChangeAll}
            chooseDate={chooseDate}
          />
        )}
        <Pressable
          accessible={false}
          tabIndex={-1}
          onPress={leaveText}
          style={[styles.rest, { minHeight: lowHeight }]}
        />
      </ScrollView>
      <BottomModal isModalVisible={!hasFocus} {...additions} />
      {hasFocus && (
        <WritingBar
          {...additions}
          editor={editor}
          tagQuery={tagQuery}
          onTagPress={(word) => {
            void editor.current?.insertHashtag(word);
            setTagQuery('');
          }}
        />
      )}
      <PvSpinner visible={form.isSending} />
    </KeyboardPlace>
  );
};

/** Writes a post or changes one. Whoever offers the change knows who may make it. */
const CreateKesuPostScreen = (props: CreateKesuPostProps) => {
  const canAdd = usePermission('kesu.add');
  if (!canAdd && !props.editData?._id) return <PvRestrictedAccess setButtons={props.setButtons} />;
  return <PostForm {...props} />;
};
export default CreateKesuPostScreen;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.mainBackground },
  content: { flexGrow: 1, gap: wx(8), paddingVertical: wx(8) },
  form: { gap: wx(16), paddingHorizontal: wx(16) },
  editor: { ...gStyles.border.bordered, minHeight: wx(206), overflow: 'hidden', borderRadius: wx(8) },
  rest: { flexGrow: 1 },
});
