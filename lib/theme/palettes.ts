/**
 * Lists the colour schemes and suggests one for a profession. The profession's text runs through
 * the ordered rules, and the id of the first hit is looked up in the list; without a hit the
 * default scheme comes back. A new id needs its own entry in the list, since the compiler doesn't
 * ask for one.
 */
export type PaletteId = 'padrao' | 'beleza' | 'saude' | 'fitness' | 'pet' | 'educacao' | 'barbearia';

export type Palette = {
  id: PaletteId;
  name: string;
  /** Empty where the app's own accent stays. */
  accent: string;
  hint: string;
};

const padrao: Palette = {
  id: 'padrao',
  name: 'Velmora',
  accent: '',
  hint: 'Verde da marca (#00724A) com fundo claro suave',
};

export const PALETTES: Palette[] = [
  padrao,
  { id: 'beleza', name: 'Beleza', accent: '#C2417A', hint: 'Rosé para salões e estética' },
  { id: 'saude', name: 'Saúde', accent: '#1F6FB2', hint: 'Azul calmo para clínicas e terapias' },
  { id: 'fitness', name: 'Fitness', accent: '#2F8A2F', hint: 'Verde energia para treinos' },
  { id: 'pet', name: 'Pet', accent: '#C2600F', hint: 'Laranja para pet shops e veterinária' },
  { id: 'educacao', name: 'Educação', accent: '#6D3FC0', hint: 'Roxo para aulas e cursos' },
  { id: 'barbearia', name: 'Barbearia', accent: '#8A5A2B', hint: 'Marrom clássico' },
];

/** Tried in this order; a profession belongs to the first rule with a fragment found in it. */
export const PROFESSION_PALETTES: [RegExp, PaletteId][] = [
  [/barb/i, 'barbearia'],
  [/cabel|manicur|est[eé]tic|maqui|sobrancel|c[ií]lio|depila|unha|beleza|sal[aã]o|tranc/i, 'beleza'],
  [/psic|fisio|nutri|terap|dent|m[eé]dic|enferm|fono|cl[ií]nic|massag|acupun|podol/i, 'saude'],
  [/personal|treina|pilates|yoga|ioga|academia|crossfit|dan[cç]a/i, 'fitness'],
  [/pet|veterin|tosa|adestr/i, 'pet'],
  [/professor|aula|tutor|curso|idioma|m[uú]sica|refor[cç]o/i, 'educacao'],
];

/** The palette to suggest; nothing applies it by itself. */
export function paletteForProfession(profession?: string | null): Palette {
  // "Professor de pilates" fits the rules of both fitness and educacao, and gets fitness because
  // it stands first. The rules must stay without the g flag, with which `test` would remember its
  // position between calls.
  const id = PROFESSION_PALETTES.find(([rule]) => rule.test(profession ?? ''))?.[1];
  return paletteById(id) ?? padrao;
}

/**
 * Reading the preferences checks a stored id only for being text, so an unknown one gives
 * undefined here.
 */
export function paletteById(id?: string): Palette | undefined {
  return PALETTES.find((palette) => palette.id === id);
}
