import type { FileReference, FileSize } from '~/server/attachments';
import { wx } from '~/theme';

type Text = string | null;

/** What the avatar reads of a user, a person, a company or a ticket's author. */
export interface AvatarRecord {
  _id?: string;
  profile?: { firstname?: Text; lastname?: Text } | null;
  firstname?: Text;
  lastname?: Text;
  firstName?: Text;
  lastName?: Text;
  name?: Text;
  /** A stored file, or a picture at a complete address. */
  avatar?: (FileReference & { path?: string }) | null;
  logo?: FileReference | null;
  status?: { online?: boolean; idle?: boolean };
}

interface AvatarSizes {
  iconSize: number;
  /** The dot that tells the presence. */
  bubbleSize: number;
  bubbleSpace: number;
  file: FileSize;
}

const sizes = (iconSize: number, bubbleSize: number, bubbleSpace = 0, file: FileSize = 'avatar'): AvatarSizes => ({
  iconSize,
  bubbleSize,
  bubbleSpace,
  file,
});

/** In the order in which they count. */
const presets = {
  enormous: sizes(wx(164), wx(39), wx(1), 'original'),
  veryLarge: sizes(wx(144), wx(39), wx(1), 'original'),
  thumbnail: sizes(22, 7, 0, 'thumbnail40'),
  medium: sizes(wx(45), wx(12), wx(1)),
  message: sizes(wx(40), wx(8)),
  qaProfile: sizes(wx(72), wx(8)),
  xlarge: sizes(wx(120), wx(45), wx(1), 'large'),
  small: sizes(wx(32), wx(8), wx(1)),
  feed: sizes(wx(44), wx(12)),
  xsmall: sizes(wx(24), wx(6)),
};

export type SizeFlags = Partial<Record<keyof typeof presets, boolean>>;
export type FreeSize = Partial<Omit<AvatarSizes, 'file'>>;

export const getSizes = (flags: SizeFlags, free: FreeSize = {}) => {
  const preset = (Object.keys(presets) as (keyof typeof presets)[]).find((name) => flags[name]);
  return preset ? presets[preset] : sizes(free.iconSize || 34, free.bubbleSize || 9, free.bubbleSpace || 0);
};
