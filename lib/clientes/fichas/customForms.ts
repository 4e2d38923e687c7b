/*
 * Shapes the forms that clients fill in and the texts sent around them. Whatever the source, a
 * form passes through normalizeForm, which cleans each question and applies the limits below.
 * Typed options and stored ones share the same clean-up, distinct. The rest turns a form or its
 * answers into a count, a link or a message.
 */
import type { FormAnswer, FormField } from '@/lib/data/records';
import { cut } from '@/lib/format/cut';
import { isoToBr } from '@/lib/format/dates';
import type { CustomForm, IntakeQuestion } from '@/lib/perfil/areaSettings';

/** How a question can be answered, in the order in which the editor offers it. */
export const FIELD_TYPES: readonly (readonly [FormField['type'], label: string])[] = [
  ['texto', 'Texto'],
  ['simnao', 'Sim/Não'],
  ['escolha', 'Escolha'],
  ['numero', 'Número'],
  ['data', 'Data'],
];

export const MAX_FORMS = 20;
export const MAX_FIELDS = 40;
const MAX_OPTIONS = 12;
export const LONGEST_TITLE = 80;
export const LONGEST_LABEL = 200;
const LONGEST_OPTION = 60;

/** A form as it is kept: without what is empty, said twice or too much. */
export function normalizeForm({ id, title, fields, signature }: CustomForm): CustomForm {
  // Keyed by id, so the first question with an id wins and the typed order is kept.
  const kept = new Map<string, FormField>();
  for (const field of fields.map(normalizeField)) {
    // The limit counts kept questions, so blank or repeated ones take no place.
    if (field.id && field.label && !kept.has(field.id) && kept.size < MAX_FIELDS) kept.set(field.id, field);
  }
  return {
    id,
    title: formTitle(title),
    fields: [...kept.values()],
    signature: Boolean(signature),
  };
}

/**
 * Spaces alone leave nothing after the trim and get the default title.
 */
export const formTitle = (typed: string): string => cut(typed.trim(), LONGEST_TITLE) || 'Formulário';

function normalizeField({ id, label, type, options = [], required }: FormField): FormField {
  // An unknown type falls back to plain text, so the question is still asked.
  const known = FIELD_TYPES.some(([key]) => key === type) ? type : 'texto';
  // Options stay only on a choice question, and required is written only when true: a field with
  // required false is stored without that key.
  return {
    id,
    label: cut(label.trim(), LONGEST_LABEL),
    type: known,
    ...(known === 'escolha' && {
      options: distinct(options.map((option) => cut(option.trim(), LONGEST_OPTION))),
    }),
    ...(required && { required: true }),
  };
}

/** The options that were typed, with something between them. */
export const parseOptions = (typed: string): string[] =>
  distinct(typed.split(/[,;\n]/).map((option) => option.trim()));

/**
 * Blanks and repeats go before the cut, so "P,,P,M" gives P and M and uses two of the twelve
 * places.
 */
const distinct = (options: string[]): string[] => [...new Set(options)].filter(Boolean).slice(0, MAX_OPTIONS);

export const countQuestions = ({ fields }: CustomForm): string =>
  fields.length === 1 ? '1 pergunta' : `${fields.length} perguntas`;

/**
 * The questions are copied into a form that must be signed.
 */
export const formFromIntake = (questions: readonly IntakeQuestion[], id: string): CustomForm =>
  normalizeForm({ id, title: 'Anamnese', fields: [...questions], signature: true });

/**
 * The slash is added here, so the base must not end in one.
 */
export const formLink = (base: string, token: string): string => `${base}/ficha/${token}`;

export const formShareText = (firstName: string, title: string, link: string): string =>
  `Oi ${firstName}! Pode preencher o formulário "${title}" antes do atendimento? Leva 1 minuto: ${link}`;

/** What a client answered, to be handed on as text. */
export const answersText = ({ title, at, questions, answers }: FormAnswer): string =>
  [
    `${title} — ${isoToBr(at)}`,
    ...questions.map(({ id, label }) => `• ${label}: ${answers[id] || '—'}`),
  ].join('\n');
