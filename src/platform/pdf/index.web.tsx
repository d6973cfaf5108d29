import type { PDFDocumentProxy } from 'pdfjs-dist';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { PdfPage } from './PdfPage.web';
import type { PdfViewProps } from './types';

interface Opened {
  file: PDFDocumentProxy;
  /** Of the first page: the others stand in for it until they are drawn. */
  ratio: number;
}

const measure = async (file: PDFDocumentProxy): Promise<Opened> => {
  const { width, height } = (await file.getPage(1)).getViewport({ scale: 1 });
  return { file, ratio: width / height };
};

/** What shows PDFs is large: it comes with the first of them. */
const useOpened = (address: string, latest: { current: PdfViewProps }) => {
  const [opened, setOpened] = useState<Opened>();
  useEffect(() => {
    let isGone = false;
    let close: (() => Promise<void>) | undefined;
    const open = async () => {
      const { openPdf } = await import('./openPdf.web');
      if (isGone) return;
      const opening = openPdf(address);
      close = opening.close;
      const result = await measure(await opening.file);
      if (isGone) return;
      setOpened(result);
      latest.current.onLoad?.();
    };
    open().catch((error) => isGone || latest.current.onError?.(error));
    return () => {
      isGone = true;
      setOpened(undefined);
      void close?.();
    };
  }, [address]);
  return opened;
};

/** The pages of a PDF, one below the other. */
export const PdfView = (props: PdfViewProps) => {
  const { address, firstPage = 1, style } = props;
  const latest = useRef(props);
  latest.current = props;
  const opened = useOpened(address, latest);
  const scroller = useRef<HTMLDivElement>(null);
  const shownPage = useRef(0);

  const follow = () => {
    if (!scroller.current || !opened) return;
    const { scrollTop, clientHeight, children } = scroller.current;
    const isAbove = (page: Element) => (page as HTMLElement).offsetTop <= scrollTop + clientHeight / 2;
    const page = Math.max([...children].filter(isAbove).length, 1);
    if (page === shownPage.current) return;
    shownPage.current = page;
    latest.current.onPageChange?.(page, opened.file.numPages);
  };
  useLayoutEffect(() => {
    if (!opened) return;
    shownPage.current = 0;
    scroller.current?.children[firstPage - 1]?.scrollIntoView();
    follow();
  }, [opened, firstPage]);

  return (
    <View style={style}>
      <div ref={scroller} onScroll={follow} style={{ flex: 1, minHeight: 0, overflowY: 'auto', position: 'relative' }}>
        {opened &&
          Array.from({ length: opened.file.numPages }, (_, index) => (
            <PdfPage key={index + 1} file={opened.file} number={index + 1} ratio={opened.ratio} />
          ))}
      </div>
    </View>
  );
};
