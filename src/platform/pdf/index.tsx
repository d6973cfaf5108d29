import Pdf from 'react-native-pdf';
import { createCachePath } from '../documents/folder';
import type { PdfViewProps } from './types';

/** An address ends in what tells its file from others. */
const nameOf = (address: string) => `${address.replace(/[^a-z0-9]+/gi, '_').slice(-150)}.pdf`;

/** The pages of a PDF, one below the other. */
export const PdfView = ({ address, firstPage, onLoad, onPageChange, onError, style }: PdfViewProps) => (
  <Pdf
    source={{ uri: address, cache: true, cacheFileName: createCachePath(nameOf(address)) }}
    page={firstPage}
    trustAllCerts={false}
    onLoadComplete={onLoad}
    onPageChanged={onPageChange}
    onError={onError}
    style={style}
  />
);
