/*
 * Keeps track of which legal texts a user still has to read in each building. A flag that is true
 * means unread, so marking a text as read sets it to false.
 */
import { unreadTexts, unreadTextsId } from '../../building/texts.mts';
import { type Feature, method } from '../feature.mts';
import { text } from '../shapes.mts';

/**
 * Makes one method for each text, which touches only its own flag.
 */
const markAsRead = (name: 'cgu' | 'privacyPolicy') =>
  method([text], ({ building, user }, condoId) => {
    building.update(unreadTexts, unreadTextsId(user._id, condoId), { [name]: false });
  });

const feature: Feature = {
  methods: {
    'check-last-read': method([text], ({ building, user }, condoId) => {
      // Without a record, or without one of the flags, the text counts as read.
      const { cgu = false, privacyPolicy = false } = building.get(unreadTexts, unreadTextsId(user._id, condoId)) ?? {};
      return { cgu, privacyPolicy };
    }),
    'set-last-cgu-read': markAsRead('cgu'),
    'set-last-privacy-policy-read': markAsRead('privacyPolicy'),
  },
};
export default feature;
