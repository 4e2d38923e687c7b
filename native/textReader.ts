import type { RecognizeResult } from 'tesseract.js';

const FOLDER = '/vendor/ocr';
const WORKER = `${FOLDER}/worker.min.js`;
const ENGINE = `${FOLDER}/tesseract-core-simd-lstm`;
const PARTS = [WORKER, `${ENGINE}.js`, `${ENGINE}.wasm`, `${FOLDER}/por.traineddata.gz`];

export type ReadText = RecognizeResult['data'];

/** Fetches what recognises text (3 MB), which comes with the first picture. */
export async function loadTextReader() {
  const [reader] = await Promise.all([import('tesseract.js'), ...PARTS.map(fetchPart)]);
  return reader;
}

/** Reads the text in a picture, for the browsers. The picture stays on the device. */
export async function readText(
  picture: string | HTMLCanvasElement,
  /** Also says where each word stands, of the cells of a table too. */
  places = false,
  /** Gets parts of 1. */
  onProgress?: (done: number) => void,
): Promise<ReadText> {
  const { createWorker, OEM, PSM } = await loadTextReader();
  const reader = await createWorker('por', OEM.LSTM_ONLY, {
    workerPath: WORKER,
    workerBlobURL: false, // it looks for the engine beside itself
    corePath: `${ENGINE}.js`,
    langPath: FOLDER,
    cacheMethod: 'none', // the browser keeps the files anyway
    logger: ({ status, progress }) => status === 'recognizing text' && onProgress?.(progress),
    errorHandler: () => undefined, // whoever waits is told too
  });
  try {
    if (places) await reader.setParameters({ tessedit_pageseg_mode: PSM.SPARSE_TEXT });
    return (await reader.recognize(picture, {}, { text: true, blocks: places })).data;
  } finally {
    await reader.terminate();
  }
}

/** Asked for beforehand: for a part that doesn't come, the package would wait for ever. */
async function fetchPart(address: string): Promise<void> {
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`${address}: ${answer.status}`);
  await answer.arrayBuffer();
}
