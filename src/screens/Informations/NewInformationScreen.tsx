import { useEffect, useState } from 'react';
import { useWatch } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import { Cmp, useForm } from '~/components/Form';
import { PostForm } from '~/components/Form/PostForm';
import { PostText } from '~/components/Form/PostText';
import type { InformationPost } from '~/components/InformationCard';
import { PvCondoInput, type PvCondoInputProps } from '~/components/PvCondoInput';
import { VisibleTo } from '~/components/VisibleTo';
import { isModuleAvailable, useCondo, useUser } from '~/core/buildings';
import { createMerger } from '~/core/values/merge';
import { dismissModal, pushScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { storeFiles } from '~/server/attachments';
import { Meteor } from '~/server/meteor';
import { createActuPost, editActuPost, readNews, setPostPinned } from '~/server/newsService';
import { readNow } from '~/server/othersChanges';
import { createSender, sendChange } from '~/server/sendOnce';
import { useFormButton } from '~/shell/useFormButton';
import { wx } from '~/theme';
import { t } from '~/translations';
import { findNews } from './informationService';
import { findMissing, getStartValues, type NewsValues, readPost } from './newsRules';

interface NewInformationProps extends Pick<ScreenProps, 'componentId' | 'setButtons' | 'setNavTitle'> {
  /** The one to change; without it a new one is written. */
  post?: InformationPost;
}

/** Writes or changes news. */
const NewInformationScreen = ({ post, componentId, setButtons, setNavTitle }: NewInformationProps) => {
  const isEdition = post !== undefined;
  const { id: selectedCondoId } = useCondo();
  /** Stays when another building is selected meanwhile. */
  const [homeCondoId] = useState(post ? post.condoId : selectedCondoId);
  const { _id: userId, role } = useUser();
  const isManager = role === 'manager';
  const [opened] = useState(() => getStartValues(post, homeCondoId));
  const [merge] = useState(() => createMerger(opened));
  const form = useForm<NewsValues>({ defaultValues: opened, validate: findMissing });
  const [condoIds, groupIds] = useWatch({ control: form.control, name: ['condoIds', 'groupIds'] });
  const [condoId, ...otherCondoIds] = condoIds;
  useFormButton(setButtons, form, {
    value: t(isEdition ? 'SAVE' : 'PUBLISH'),
    testID: 'post-button-id',
    disableIfUntouched: isEdition,
  });
  useEffect(() => {
    if (isEdition) setNavTitle(t('EDIT_AN_INFORMATION'));
  }, []);

  const chooseCondos = (ids: string[]) => {
    form.setValue('condoIds', ids, { shouldDirty: true, shouldValidate: true });
    form.setValue('groupIds', []); // they were another building's
  };
  const [sendOnce] = useState(createSender<string>);
  const save = async (edited: NewsValues) => {
    const stored = post && (await readNow(() => readNews(post._id)));
    const values = merge(edited, stored && getStartValues(stored));
    const files = await storeFiles('info', values.files, { condoId: homeCondoId, userId });
    const written = readPost(values, files, homeCondoId);
    if (post) {
      await sendChange(() => editActuPost(post._id, written));
      // Only managers may pin: an author's post keeps the pin that it has.
      if (written.pinned && isManager) await sendChange(() => setPostPinned(written.condoId, 'info', post._id, true));
    } else {
      const newsId = await sendOnce({
        choice: values,
        send: () => createActuPost(written),
        look: () => findNews(written),
        known: () => Object.keys(Meteor.rawCollection('ActuPosts')),
      });
      await pushScreen({ screen: 'informations.detail', passProps: { newsId, condoIds: written.condoIds } });
    }
    await dismissModal(componentId);
  };

  const condoInput: Pick<PvCondoInputProps, 'required' | 'disabled' | 'module' | 'right'> = {
    required: true,
    disabled: isEdition,
    module: 'actuality',
    right: ['write', 'see'],
  };
  return (
    <PostForm form={form} onData={save}>
      <View>
        {isManager ? (
          <PvCondoInput {...condoInput} multiple selectedCondo={condoIds} onChange={chooseCondos} />
        ) : (
          <PvCondoInput
            {...condoInput}
            selectedCondo={condoId}
            onChange={(condo) => chooseCondos(condo ? [condo._id] : [])}
          />
        )}
        {condoId && otherCondoIds.length === 0 && isModuleAvailable('userGroups', condoId) && (
          <VisibleTo condoId={condoId} groupIds={groupIds} onChange={(ids) => form.setValue('groupIds', ids)} />
        )}
      </View>
      <PostText place="place" descriptionTitle={t('CREATE_AN_INFORMATION')} />
      {isManager && (
        <View style={styles.switch}>
          <Cmp.Switch config={{ name: 'pinned' }} title={t('PIN_THIS_POST')} />
        </View>
      )}
    </PostForm>
  );
};
export default NewInformationScreen;

const styles = StyleSheet.create({
  switch: { marginHorizontal: -wx(16) }, // it has margins of its own
});
