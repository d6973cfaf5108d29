import { getDocument, PDFWorker } from 'pdfjs-dist';

/** Reads a PDF away from the page's own work, until it is closed. */
export const openPdf = (address: string) => {
  const port = new Worker(new URL('pdfjs-dist/build/pdf.worker.min.mjs', window.location.href));
  const worker = PDFWorker.create({ port });
  const task = getDocument({ url: address, worker });
  const close = async () => {
    await task.destroy();
    worker.destroy();
    port.terminate();
  };
  return { file: task.promise, close };
};
