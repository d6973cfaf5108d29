import { useSyncExternalStore } from 'react';
import { BehaviorSubject, merge } from 'rxjs';
import { Meteor } from '~/server/meteor';
import { color } from '~/theme';
import { Condo } from './Condo';
import { type CondoPalette, findPalette, isSamePalette } from './palette';

/** The colours where a building has none of its own. */
export const defaultColor: CondoPalette = {
  primary: color.customColor.brand,
  secondary: color.outline.tagRed,
  third: color.customColor.washed,
};

const palettes = new BehaviorSubject<CondoPalette>({ ...defaultColor });

const update = () => {
  const isLogged = Meteor.loaded && Boolean(Meteor.user.role);
  const palette = isLogged
    ? findPalette({
        condos: Meteor.rawCollection('condos'),
        palettes: Meteor.rawCollection('condoPalette'),
        selectedId: Condo.getSelectedCondoId(),
        fallback: defaultColor,
      })
    : defaultColor;
  if (!isSamePalette(palette, palettes.value)) palettes.next({ ...palette });
};

let isFed = false;
/** Before the first connection there is nothing to follow: the next call tries again. */
const feed = () => {
  if (isFed || !Meteor.loaded) return;
  isFed = true;
  merge(Meteor.watchUser(), Meteor.watchRawCollection('condoPalette'), Condo.watch()).subscribe(update);
};

/** The colours of the selected building. */
export const CondoColors = {
  get() {
    feed();
    return palettes.value;
  },
  watch() {
    feed();
    return palettes.asObservable();
  },
};

/** Takes the client's own colour for buildings without one. */
export const setCompanyColors = (palette?: { primary?: string }) => {
  defaultColor.primary = palette?.primary?.trim() || defaultColor.primary;
  update();
};

const subscribe = (notify: () => void) => {
  const subscription = CondoColors.watch().subscribe(notify);
  return () => subscription.unsubscribe();
};

export const useCondoColors = () => useSyncExternalStore(subscribe, () => palettes.value);
