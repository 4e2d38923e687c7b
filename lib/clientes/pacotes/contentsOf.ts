/** What a package includes, as its name says: "4 sessões · Corte" of "Pacote 4 sessões · Corte". */
export const contentsOf = (name: string): string => name.replace(/^pacote (de )?(?=\S)/i, '');
