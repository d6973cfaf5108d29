import { useEffect, useRef, useState } from 'react';
import { Pressable, ScrollView, type ScrollViewInstance, StyleSheet, useWindowDimensions } from 'react-native';
import { PvErrorBox } from '~/components/PvErrorBox';
import { PvSpinner } from '~/components/PvSpinner';
import { PvSwitch } from '~/components/PvSwitch';
import { useCondoColors, usePermission } from '~/core/buildings';
import { useKeyboardVisible } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardPlace } from '~/platform/keyboard';
import { canSlide } from '~/platform/motion';
import { PvRestrictedAccess } from '~/shell/gates/PvRestrictedAccess';
import { useDoneButton } from '~/shell/useDoneButton';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { AddedContent } from './components/AddedContent';
import { AnnouncementOptions } from './components/AnnouncementOptions';
import { BottomModal, useLowHeight } from './components/BottomModal';
import { KesuCondoPicker } from './components/KesuCondoPicker';
import { KesuPostEditor, type KesuPostEditorHandle } from './components/KesuPostEditor';
import { PostAuthor } from './components/PostAuthor';
import { WritingBar } from './components/WritingBar';
import { getPostAdditions } from './getPostAdditions';
import { isBlank } from './postDraft';
import { usePostClosing } from './usePostClosing';
import { type PostFormOptions, usePostForm } from './usePostForm';

interface CreateKesuPostProps
  extends PostFormOptions,
    Pick<ScreenProps, 'push' | 'setButtons' | 'setNavTitle' | 'setCloseFn'> {
  title?: string;
  /** Of the text's field. */
  inputTestID?: string;
}

const KesuPostForm = ({
  title = '',
  inputTestID,
  push,
  setButtons,
  setNavTitle,
  setCloseFn,
  ...options
}: CreateKesuPostProps) => {
  const { componentId, isEdit = false, editData } = options;
  const { primary } = useCondoColors();
  const scroll = useRef<ScrollViewInstance>(null);
  const editor = useRef<KesuPostEditorHandle>(null);
  const [hasFocus, setFocus] = useState(false);
  const [html, setHtml] = useState('');
  const [tagQuery, setTagQuery] = useState('');
  const form = usePostForm(editor, options);
  const { draft, change, isEditable, canAnnounce, send, isSending } = form;
  const { isAnnouncement, announcementTitle } = draft;
  const canChangeAll = !isEdit || isEditable;
  const hasText = !isBlank(html);
  const { height: windowHeight } = useWindowDimensions();
  const lowHeight = useLowHeight();

  // Between the keyboard with its bar and the top there is room for the text's field, but for nothing over it.
  const isWriting = useKeyboardVisible() && hasFocus;
  const fieldPlace = useRef({ form: 0, field: 0 });
  const showField = () => {
    const { form, field } = fieldPlace.current;
    if (isWriting) scroll.current?.scrollTo({ y: form + field, animated: canSlide() });
  };
  useEffect(showField, [isWriting]);

  useEffect(() => setNavTitle(title), [title, setNavTitle]);
  useDoneButton(setButtons, () => send(), {
    value: t(isEdit ? 'SAVE' : 'POST'),
    testID: 'done-button-id',
    disabled: !hasText || isSending,
  });
  usePostClosing({
    componentId,
    setCloseFn,
    isSending,
    isWritten: hasText || (isAnnouncement && announcementTitle !== ''),
    keepWriting() {
      void editor.current?.focus();
      setTimeout(() => scroll.current?.scrollToEnd({ animated: canSlide() }), 50);
    },
  });

  const leaveText = () => void editor.current?.blur();
  const additions = getPostAdditions({ editor, form, post: editData, canChangeAll, hasText, push });
  const chooseDate = () =>
    push({
      screen: 'kesu.schedule',
      passProps: { scheduleDate: draft.scheduleDate, setScheduleDate: (scheduleDate) => change({ scheduleDate }) },
    });

  return (
    <KeyboardPlace style={styles.page}>
      <PvErrorBox text={form.failure} />
      <ScrollView
        ref={scroll}
        keyboardShouldPersistTaps="handled"
        onLayout={showField}
        contentContainerStyle={styles.content}
      >
        {(isAnnouncement || (canAnnounce && !isEdit)) && (
          <PvSwitch
            title={t('FEED__ANNOUNCEMENT_TITLE')}
            value={isAnnouncement}
            disabled={isEdit}
            onValueChange={(value) => change({ isAnnouncement: value, isCommentable: true })}
          />
        )}
        <Pressable
          accessible={false}
          tabIndex={-1}
          onPress={leaveText}
          onLayout={({ nativeEvent }) => {
            fieldPlace.current.form = nativeEvent.layout.y;
          }}
          style={styles.form}
        >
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
            onLayout={({ nativeEvent }) => {
              fieldPlace.current.field = nativeEvent.layout.y;
            }}
            style={[styles.editor, { height: windowHeight * 0.35 }, hasFocus && { borderColor: primary }]}
          />
          <AddedContent form={form} html={html} post={editData} isEdit={isEdit} openPoll={additions.openPoll} />
        </Pressable>
        <KesuCondoPicker
          condoId={form.condoId}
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
            canChangeComments={!editData?._id || isEditable}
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
      <PvSpinner visible={isSending} />
    </KeyboardPlace>
  );
};

/** Writes a post or changes one. Whoever offers the change knows who may make it. */
const CreateKesuPostScreen = (props: CreateKesuPostProps) => {
  const canAdd = usePermission('kesu.add');
  if (!canAdd && !props.editData?._id) return <PvRestrictedAccess setButtons={props.setButtons} />;
  return <KesuPostForm {...props} />;
};
export default CreateKesuPostScreen;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.mainBackground },
  content: { flexGrow: 1, gap: wx(8), paddingVertical: wx(8) },
  form: { gap: wx(16), paddingHorizontal: wx(16) },
  editor: { ...gStyles.border.bordered, minHeight: wx(206), overflow: 'hidden', borderRadius: wx(8) },
  rest: { flexGrow: 1 },
});
