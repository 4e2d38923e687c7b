import { anyOf } from '@/lib/format/anyOf';

/**
 * Who supplies a household, in a normalised description. People call the bill "Luz", the bank names the company. What was
 * bought in a shop called "Light" is found here, too.
 */
export const SUPPLIERS = {
  power:
    /energia|eletricidade|eletropaulo|elektro|energisa|equatorial|celesc|cemig|celpe|coelba|copel\b|cosern|cpfl|enel\b|light\b|\b(ceee|edp|rge)\b/,
  water:
    /\baguas?\b|saneamento|sabesp|copasa|cedae|embasa|compesa|sanepar|saneago|corsan|caesb|cagece|\b(caern|casan|cesan|deso|saae)\b/,
  gas: /gas natural|nacional gas|comgas|naturgy|ultragaz|liquigas|supergasbras|copagaz|gasmig|sulgas|\bceg\b/,
  /** These are everyday words, too: "Oi Lanches" sells no phones. */
  phone:
    /\bsky\b|telecom|\b(claro|vivo|tim|oi|net)\b(?=[^a-z]*($|[a-z]{2}$|(s[./ ]?a|tv|net|celular|movel|fibra|servicos|telecom\w*|telefon\w*|internet|virtua|controle|flex|pos|pre|empresas?|brasil)\b))/,
  rent: /imobiliaria|quinto ?andar/,
} as const;

/** Any of them. */
export const SENDERS = anyOf(Object.values(SUPPLIERS));

const CALLED = {
  power: /\b(luz|energia)\b/,
  water: /\bagua\b/,
  gas: /\bgas\b/,
  phone: /\b(internet|wi-?fi|celular|telefone)\b/,
  rent: /\baluguel\b/,
} as const;

/** Whoever may send a bill of this normalised name. */
export const suppliersOf = (name: string): RegExp[] =>
  (Object.keys(CALLED) as (keyof typeof CALLED)[])
    .filter((kind) => CALLED[kind].test(name))
    .map((kind) => SUPPLIERS[kind]);

/** Other words for a bill of this normalised name: "Luz" is what "Coelba" or "Energia" asks for. */
export const alsoCalled = (name: string): RegExp[] =>
  (Object.keys(CALLED) as (keyof typeof CALLED)[])
    // "Internet Vivo" is not the phone.
    .filter((kind) => (CALLED[kind].test(name) ? kind !== 'phone' : SUPPLIERS[kind].test(name)))
    .map((kind) => CALLED[kind]);
