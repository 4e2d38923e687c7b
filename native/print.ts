import { File, Paths } from 'expo-file-system';
import { printToFileAsync } from 'expo-print';
import { isAvailableAsync, shareAsync } from 'expo-sharing';

export interface Print {
  /** The whole page. It loads nothing from outside: pictures are data addresses. */
  html: string;
  /** In points of 1/72 inch. */
  page: { width: number; height: number };
  /** Of the file, without its ending. */
  name?: string;
  /** Stands above the apps that the file can be sent with. */
  title: string;
}

/** Makes a PDF and offers it to other apps. Gives the address of the file; null where the device prints instead. */
export async function sharePdf({ html, page, name, title }: Print): Promise<string | null> {
  // The letters of the phone may be set larger; those on paper keep their size.
  let { uri } = await printToFileAsync({ html, ...page, textZoom: 100 });
  if (name) {
    const named = new File(Paths.cache, `${name}.pdf`);
    await new File(uri).move(named, { overwrite: true });
    uri = named.uri;
  }
  if (await isAvailableAsync()) {
    await shareAsync(uri, { mimeType: 'application/pdf', UTI: 'com.adobe.pdf', dialogTitle: title });
  }
  return uri;
}
