import { BlindConfigurationMode } from '~/platform/kits/distech';

interface Rotation {
  /** What is set, in degrees. */
  angle: number;
  image: string;
  /** Whether slats at that angle count as turned this way. */
  includes: (angle: number) => boolean;
}

/** How slats can be turned. There is no picture for 60 degrees: that of 45 stands for it. */
export const rotations: Record<BlindConfigurationMode, Rotation[]> = {
  [BlindConfigurationMode.NoRotations]: [],
  [BlindConfigurationMode.PositiveRotations]: [
    { angle: 0, image: 'blind_rotation0', includes: (angle) => angle < 30 },
    { angle: 30, image: 'blind_rotation30', includes: (angle) => angle >= 30 && angle < 60 },
    { angle: 60, image: 'blind_rotation45', includes: (angle) => angle >= 60 && angle < 90 },
    { angle: 90, image: 'blind_rotation90', includes: (angle) => angle === 90 },
  ],
  [BlindConfigurationMode.InfiniteRotations]: [
    { angle: -90, image: 'blind_rotation-90', includes: (angle) => angle === -90 },
    { angle: -45, image: 'blind_rotation-45', includes: (angle) => angle > -90 && angle <= -45 },
    { angle: 0, image: 'blind_rotation0', includes: (angle) => angle > -45 && angle < 45 },
    { angle: 45, image: 'blind_rotation45', includes: (angle) => angle >= 45 && angle < 90 },
    { angle: 90, image: 'blind_rotation90', includes: (angle) => angle === 90 },
  ],
};

export const getRotationIcon = (angle: number | null | undefined, blindMode?: BlindConfigurationMode) => {
  const choices = (blindMode !== undefined && rotations[blindMode]) || [];
  return choices.find(({ includes }) => includes(angle ?? 0))?.image ?? 'blind_rotation0';
};
