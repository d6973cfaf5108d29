/*
 * Turns a text into a QR code with a WebAssembly writer that is loaded at first use.
 */
import { readFile } from 'node:fs/promises';

const openWriter = async () => {
  const { prepareZXingModule, writeBarcode } = await import('zxing-wasm/writer');
  // Read from the installed package, so the library needn't fetch it over the network.
  const { buffer } = await readFile(new URL(import.meta.resolve('zxing-wasm/writer/zxing_writer.wasm')));
  prepareZXingModule({ overrides: { wasmBinary: buffer as ArrayBuffer } });
  return writeBarcode;
};
let writer: ReturnType<typeof openWriter> | undefined;

/** The QR code of a text, as the address of a picture. */
export const drawCode = async (text: string) => {
  // Keeps the promise, not its result, so calls made during loading share one load.
  writer ??= openWriter();
  const { svg } = await (await writer)(text, { format: 'QRCode', scale: 4 });
  return `data:image/svg+xml,${encodeURIComponent(svg.trim())}`;
};
