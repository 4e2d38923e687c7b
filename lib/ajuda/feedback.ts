/*
 * Turns what a person entered in the feedback form into a mail link. The chosen kind gives the
 * subject and the label in the signature, and the text is put together from the parts that are
 * there.
 */
import { supportMailto } from './support';

export const FEEDBACK_KINDS = [
  {
    id: 'problema',
    label: 'Algo não funciona',
    subject: 'Problema no Velmora',
    placeholder: 'O que aconteceu? Em que tela?',
  },
  {
    id: 'ideia',
    label: 'Tenho uma ideia',
    subject: 'Ideia para o Velmora',
    placeholder: 'O que faria o app ficar melhor para o seu trabalho?',
  },
  {
    id: 'elogio',
    label: 'Gostei de algo',
    subject: 'Elogio ao Velmora',
    placeholder: 'O que funcionou bem para você?',
  },
] as const;

/**
 * Derived from the list above, so a new entry there extends the type too.
 */
export type FeedbackKind = (typeof FEEDBACK_KINDS)[number]['id'];

export interface FeedbackInput {
  kind: FeedbackKind;
  text: string;
  /** From 0 to 10; null when the person gave none. */
  score: number | null;
  version: string | null;
  platform: string;
  profession?: string;
}

/**
 * An id that isn't in the list falls back to the first kind.
 */
export const kindOf = (id: FeedbackKind) =>
  FEEDBACK_KINDS.find((kind) => kind.id === id) ?? FEEDBACK_KINDS[0];

/** What the person writes, with the little that helps to understand it. */
export function feedbackText({ kind, text, score, version, platform, profession }: FeedbackInput): string {
  const signature = [kindOf(kind).label, `versão ${version || '?'}`, platform || '?', profession];
  // Only `false` is dropped, and the score is compared with null, so a score of 0 is kept. Blank
  // text, score 0 and no version give "(sem texto)", the line with 0, and a signature with "versão
  // ?".
  return [
    text.trim() || '(sem texto)',
    score !== null && `Chance de recomendar o Velmora a um colega (0 a 10): ${score}`,
    `— ${signature.filter(Boolean).join(' · ')}`,
  ]
    .filter((part) => part !== false)
    .join('\n\n');
}

export const feedbackMailto = (input: FeedbackInput): string =>
  supportMailto(kindOf(input.kind).subject, feedbackText(input));
