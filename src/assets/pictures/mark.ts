/** The product's mark, in the square of 256 that the glyphs use: two buildings, and behind an open door the light. */
export const mark = {
  buildings:
    'M24 240V32a16 16 0 0 1 16-16h96a16 16 0 0 1 16 16v208h-36v-60a28 28 0 0 0-56 0v60ZM52 48v36h28V48ZM96 48v36h28V48Z' +
    'M168 240V100h48a16 16 0 0 1 16 16v124Z',
  light: 'M52 240V140h72v100Z',
};
