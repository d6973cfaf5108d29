/** For a part of the application that only some need. */
export { lazy as lazyPart } from 'react';
