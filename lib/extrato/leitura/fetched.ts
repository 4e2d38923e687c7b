import { ImportError } from './ImportError';

/** Waits for what reads a kind of file: a browser fetches it with the first of them, and that takes a connection. */
export const fetched = <Reader>(reader: Promise<Reader>, cannot = 'abre PDF nem Excel'): Promise<Reader> =>
  reader.catch(() => {
    throw new ImportError(
      `Sem internet, o navegador não ${cannot} pela primeira vez. Conecte-se e tente de novo.`,
    );
  });
