type Zip = Pick<typeof import('fflate'), 'unzipSync' | 'strFromU8' | 'zipSync' | 'strToU8'>;

let zip: Zip | undefined;

/** Whoever reads or makes an archive loads this first. A failed load is tried anew the next time. */
export const loadZip = async (): Promise<Zip> => (zip ??= await import('fflate'));

/**
 * Takes entries out of an archive (`unzipSync(bytes, { filter })`) and builds one (`zipSync`); `strFromU8` and
 * `strToU8` read and write their texts.
 */
export function zipLib(): Zip {
  if (!zip) throw new Error('Biblioteca de zip ainda não carregada (chame loadZip antes).');
  return zip;
}
