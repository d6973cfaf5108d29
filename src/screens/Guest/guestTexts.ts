/*
 * Puts a guest's phone, type and language into words.
 */
import { defaultLanguagesSimple } from '~/core/people';
import { getPhoneNumber } from '~/core/people/phoneNumber';
import type { NewGuestFragment } from '~/graphql';
import { t } from '~/translations';

export const getGuestPhone = ({ phone }: NewGuestFragment) =>
  getPhoneNumber(phone?.dialNumber ?? '', phone?.countryCode ?? '');

/** Each building names the types of its guests. */
export const getGuestTypeText = ({ guestType }: NewGuestFragment) =>
  guestType ? t(`GUEST__${guestType.toUpperCase()}_VISITOR`) : '';

/**
 * Only the first two letters count, so "en-GB" finds an entry with the id "en"; a missing or
 * unlisted language gives an empty text.
 */
export const getLanguageText = ({ language }: NewGuestFragment) =>
  defaultLanguagesSimple.find(({ _id }) => _id === language?.slice(0, 2))?.label ?? '';
