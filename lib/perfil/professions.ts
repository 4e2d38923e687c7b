/*
 * Sorts the free text of a profession into one of a fixed set of kinds by trying word patterns in
 * turn. The patterns and the type of the kinds come from one table, so a kind added there is at
 * once searched for and accepted by the check for stored values.
 */
import { fold } from '@/lib/format/search';

/** In the order in which they are tried: a text that fits several kinds takes the first. */
const WORDS = {
  automotivo:
    /automo|oficina|mecanic|lava ?-?jato|lavagem de (carro|moto)|funilar|carro|veicul|\bmotos?\b|polimento|martelinho|vitrific|insulfilm|auto ?center|borrachar|autopec/,
  pets: /\bpets?\b|petshop|veterin|banho e tosa|\btosa|adestr|canil|gatil|\bdog|animal|cachorr/,
  barbearia: /barb/,
  sobrancelha: /sobrancel|cilio|lash|brow|micropig|henna/,
  unhas: /manicur|pedicur|unha|nail|podolog/,
  estetica: /estetic|massag|massot|depil|spa\b|drenag|pele|dermo|biomed|harmoniz/,
  salao: /cabel|salao|hair|maqui|make|penteado|tranc|colorist|visagis|beleza/,
  saude:
    /fisio|nutri|psicolog|psicoter|terapeut|consultorio|clinica|medic|dentist|odonto|fonoaud|enferm|pilates|acupunt|quiropr|saude|osteopat/,
  alimentacao:
    /confeit|doce|bolo|marmit|salgad|lanch|restaur|comida|food|cozinh|padar|acai|hamburg|pizz|buffet|chef|brigadeir|cafeteria|bebida/,
  aulas:
    /personal|professor|aula|consult|coach|mentor|tutor|instrut|treinador|idioma|ingles|musica|reforco|curso/,
  comercio:
    /loja|comerc|varej|revend|boutique|brecho|papelar|vendedor|vendas|e-?commerce|atacad|mercad|distribui|artesan/,
  autonomo:
    /diarist|faxin|limpez|tecnic|eletric|encanad|pedreir|pintor|marido de aluguel|manuten|reform|montad|jardin|fotograf|motorist|frete|freela|autonom|costur|lavand|cuidador|baba|servicos gerais/,
};

export type ProfessionKind = keyof typeof WORDS | 'outro';

/**
 * Keeps the order of the table, and that decides: "Clínica de estética" fits estetica and saude,
 * and estetica comes first.
 */
const KINDS = Object.keys(WORDS) as (keyof typeof WORDS)[];

/** The kind of a profession, whichever way it was written. */
export function profKind(profession?: string | null): ProfessionKind {
  // The patterns have no capitals or accents, so the text must be folded before the test:
  // "Podóloga" has to meet "podolog".
  const text = fold(profession);
  return KINDS.find((kind) => WORDS[kind].test(text)) ?? 'outro';
}

/**
 * "outro" is no key of the table, so it needs its own comparison.
 */
export const isProfessionKind = (value: unknown): value is ProfessionKind =>
  value === 'outro' || KINDS.some((kind) => kind === value);

export const BEAUTY_KINDS: readonly ProfessionKind[] = [
  'barbearia',
  'salao',
  'estetica',
  'unhas',
  'sobrancelha',
];
