import { building } from './building.ts';
import { comfort } from './comfort.ts';
import { general } from './general.ts';
import { levels } from './levels.ts';
import { menus } from './menus.ts';
import { people } from './people.ts';
import type { Pictures } from './picture.ts';
import { scenes } from './scenes.ts';

export { glyphOf, type Picture, type Shape } from './picture.ts';

/** The built-in pictures by name. After a change run `npm run icons`. */
export const pictures: Pictures = { ...general, ...menus, ...building, ...people, ...scenes, ...levels, ...comfort };
