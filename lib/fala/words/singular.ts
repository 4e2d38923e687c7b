/** "Comissao" for "comissoes". Short words like "mes" end so by themselves. */
export const singular = (word: string): string =>
  word.length < 4
    ? word
    : word
        .replace(/[ao]es$/, 'ao')
        .replace(/([aeo])is$/, '$1l')
        .replace(/ns$/, 'm')
        .replace(/([rz])es$/, '$1')
        .replace(/s$/, '');
