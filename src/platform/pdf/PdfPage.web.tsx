import type { PDFDocumentProxy, RenderTask } from 'pdfjs-dist';
import { useEffect, useRef, useState } from 'react';

interface PdfPageProps {
  file: PDFDocumentProxy;
  number: number;
  /** Its width by its height, until its own is known. */
  ratio: number;
}

/** Drawn while it is in view or next to it; its text is there for screen readers. */
export const PdfPage = ({ file, number, ratio }: PdfPageProps) => {
  const frame = useRef<HTMLDivElement>(null);
  const canvas = useRef<HTMLCanvasElement>(null);
  const [isNear, setIsNear] = useState(false);
  const [ownRatio, setOwnRatio] = useState(ratio);
  const [text, setText] = useState('');

  useEffect(() => {
    if (!frame.current) return;
    const watcher = new IntersectionObserver((entries) => setIsNear(entries.some((entry) => entry.isIntersecting)), {
      root: frame.current.parentElement,
      rootMargin: '100% 0px',
    });
    watcher.observe(frame.current);
    return () => watcher.disconnect();
  }, []);

  useEffect(() => {
    if (!isNear) return;
    let isGone = false;
    let drawing: RenderTask | undefined;
    const draw = async () => {
      const page = await file.getPage(number);
      const { width, height } = page.getViewport({ scale: 1 });
      if (isGone || !canvas.current) return;
      setOwnRatio(width / height);
      const viewport = page.getViewport({ scale: (canvas.current.clientWidth * devicePixelRatio) / width });
      canvas.current.width = viewport.width;
      canvas.current.height = viewport.height;
      drawing = page.render({ canvas: canvas.current, viewport });
      await drawing.promise;
      const { items } = await page.getTextContent();
      if (!isGone) setText(items.map((item) => ('str' in item ? item.str : '')).join(' '));
    };
    draw().catch((error) => isGone || console.warn('A page was not drawn', error));
    return () => {
      isGone = true;
      drawing?.cancel();
    };
  }, [isNear, file, number]);

  return (
    <div ref={frame} style={{ aspectRatio: ownRatio, marginBottom: 8, backgroundColor: 'white' }}>
      {isNear && (
        <canvas
          ref={canvas}
          role="img"
          aria-label={text || String(number)}
          style={{ display: 'block', width: '100%' }}
        />
      )}
    </div>
  );
};
