import { useEffect, useState } from 'react';
import { useForm } from '~/components/Form';
import { PostForm } from '~/components/Form/PostForm';
import { useCondo, useUser } from '~/core/buildings';
import { readHtmlLines } from '~/core/texts';
import { dismissModal, pushScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { storeFiles } from '~/server/attachments';
import { Meteor } from '~/server/meteor';
import { createSender, sendChange } from '~/server/sendOnce';
import { useFormButton } from '~/shell/useFormButton';
import { t } from '~/translations';
import { type AdValues, findMissing, getStartValues, readAd } from './adsRules';
import { type ClassifiedAd, createAds, findAds, updateAds } from './classifiedsService';
import { AdFields } from './components/AdFields';

interface CreateUpdateAdsProps extends Pick<ScreenProps, 'componentId' | 'setButtons' | 'setNavTitle'> {
  /** The one to change; without it a new one is written. */
  ads?: ClassifiedAd;
}

/** Writes or changes an ad. */
const CreateUpdateAdsScreen = ({ ads: ad, componentId, setButtons, setNavTitle }: CreateUpdateAdsProps) => {
  const isEdition = ad !== undefined;
  const { _id: userId } = useUser();
  const { id: selectedCondoId } = useCondo();
  const form = useForm<AdValues>({ defaultValues: getStartValues(ad, selectedCondoId), validate: findMissing });
  useFormButton(setButtons, form, {
    value: t(isEdition ? 'SAVE' : 'PUBLISH'),
    testID: 'post-new-ad-button',
    disableIfUntouched: isEdition,
  });
  useEffect(() => {
    if (!isEdition) return;
    setNavTitle(t('EDIT_ADS'));
    // Without the HTML of other clients the text is another one, which can be saved as it is.
    form.setValue('description', readHtmlLines(ad.description), { shouldDirty: true, shouldValidate: true });
  }, []);

  const [sendOnce] = useState(createSender<string>);
  const save = async (values: AdValues) => {
    const files = await storeFiles('ads', values.files);
    const written = readAd(values, files, { userId, ad });
    if (ad) await sendChange(() => updateAds(ad._id, written));
    else {
      const adsId = await sendOnce({
        choice: values,
        send: () => createAds(written),
        look: () => findAds(written),
        known: () => Object.keys(Meteor.rawCollection('ClassifiedsAds')),
      });
      await pushScreen({ screen: 'classifieds.details', passProps: { adsId } });
    }
    await dismissModal(componentId);
  };

  return (
    <PostForm form={form} onData={save}>
      <AdFields isEdition={isEdition} />
    </PostForm>
  );
};
export default CreateUpdateAdsScreen;
