import { BarcodeDetector, prepareZXingModule, type BarcodeFormat } from 'barcode-detector/ponyfill';
import engine from 'zxing-wasm/reader/zxing_reader.wasm';

import type { Readable } from './scanner';

// Left alone, the package would fetch its engine from a stranger's server.
prepareZXingModule({ overrides: { locateFile: () => engine }, fireImmediately: true }).catch(() => undefined);

const FORMATS: Record<Readable, BarcodeFormat[]> = {
  product: ['ean_13', 'ean_8', 'upc_a', 'upc_e', 'code_128', 'code_39'],
  boleto: ['itf'],
  qr: ['qr_code'],
};

/** Finds codes in a picture, for the browsers. */
export function codeReader(reads: Readable): (picture: HTMLVideoElement) => Promise<string[]> {
  const detector = new BarcodeDetector({ formats: FORMATS[reads] });
  return async (picture) => (await detector.detect(picture)).map(({ rawValue }) => asOnPhones(rawValue));
}

/** The twelve digits of a UPC-A: here they come with a zero before them, as the EAN-13 that they also are. */
const asOnPhones = (code: string): string => code.replace(/^0(\d{12})$/, '$1');
