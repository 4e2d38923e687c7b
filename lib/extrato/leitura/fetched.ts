import { ImportError } from './ImportError';

/** Waits for what reads PDFs or workbooks: a browser fetches it with the first of them, and that takes a connection. */
export const fetched = <Reader>(reader: Promise<Reader>): Promise<Reader> =>
  reader.catch(() => {
    throw new ImportError(
      'Sem internet, o navegador não abre PDF nem Excel pela primeira vez. Conecte-se e tente de novo.',
    );
  });
