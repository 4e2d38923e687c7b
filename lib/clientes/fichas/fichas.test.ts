/*
 * Checks client forms from the editor to the news of an answer. normalizeForm and readField decide
 * what a question may look like, and validateAnswers what may be answered to it. readIntake and
 * the stroke functions cover the signature, as a day and as a drawing. newAnswers compares clients
 * before and after a change. Most cases build on the one small question made by field.
 */
import type { Client, FormField } from '@/lib/data/records';
import { DEFAULT_INTAKE } from '@/lib/perfil/defaults';

import { answersText, formFromIntake, normalizeForm, parseOptions } from './customForms';
import { NEW_FIELD, readField, type FieldForm } from './fieldForm';
import { readIntake } from './intake';
import { newAnswers } from './news';
import { drawable, strokeFrom, strokeTo } from './signature';
import { validateAnswers } from './validateAnswers';

const field = (fields: Partial<FormField> = {}): FormField => ({
  id: 'q',
  label: 'Tamanho',
  type: 'texto',
  ...fields,
});

test('a form is kept without what is empty, said twice or too much', () => {
  // Of 45 questions, the repeated id and the blank label go, which leaves 43; the limit then drops
  // the last three.
  const typed = {
    id: 'f',
    title: '  ',
    signature: false,
    fields: [
      field({ label: ` ${'x'.repeat(201)}`, options: ['P'], required: false }),
      field({ label: 'same id' }),
      field({ id: 'blank', label: ' ' }),
      field({ id: 'size', type: 'escolha', options: [' P ', 'P', '', 'M'.repeat(70)], required: true }),
      field({ id: 'odd', type: 'cor' as 'texto' }),
      ...Array.from({ length: 40 }, (_, n) => field({ id: `${n}` })),
    ],
  };
  const { title, fields } = normalizeForm(typed);
  expect([title, fields.length]).toEqual(['Formulário', 40]);
  // The label is trimmed before it is cut, so 200 letters remain. Options vanish from the text
  // question, and the unknown type "cor" becomes text.
  expect(fields.slice(0, 3)).toEqual([
    { id: 'q', label: 'x'.repeat(200), type: 'texto' },
    { id: 'size', label: 'Tamanho', type: 'escolha', options: ['P', 'M'.repeat(60)], required: true },
    { id: 'odd', label: 'Tamanho', type: 'texto' },
  ]);
  const copy = { id: 'c', title: 'Anamnese', fields: DEFAULT_INTAKE, signature: true };
  // The default questions come through unchanged, so they already keep to the rules of
  // normalizeForm.
  expect(formFromIntake(DEFAULT_INTAKE, 'c')).toEqual(copy);
});

test('options are read with whatever stands between them', () => {
  expect(parseOptions('P, M; G\nP')).toEqual(['P', 'M', 'G']);
  // Thirteen different numbers, of which the last is cut.
  expect(parseOptions(Array.from({ length: 13 }, (_, n) => n).join())).toHaveLength(12);
});

// With 39 others the new question is the fortieth and still fits. "P, P" is one option once
// repeats are gone, which is too few for a choice.
test.each<[Partial<FieldForm>, number, object]>([
  [{ label: ' ' }, 0, { label: 'Escreva a pergunta.' }],
  [{}, 40, { label: 'Máximo de 40 perguntas.' }],
  [{ type: 'escolha', options: 'P, P' }, 0, { options: 'Escreva ao menos 2 opções, separadas por vírgula.' }],
  [{ type: 'escolha', options: 'P, M' }, 39, { options: ['P', 'M'] }],
])('the new question %j beside %i others', (typed, others, expected) => {
  const read = readField(
    { fields: Array(others).fill(field()) },
    { ...NEW_FIELD, label: 'Tamanho?', ...typed },
  );
  expect('value' in read ? read.value : read.errors).toMatchObject(expected);
});

// Answers are matched exactly, so "m" is not the option "M" and "nao" is not "Não". A number takes
// a point or a comma for decimals but no thousands separator, and needs digits on both sides. A
// blank fails only where an answer is required.
test.each<[Partial<FormField>, string | undefined, string | null]>([
  [{ required: true }, ' ', 'Responda: Tamanho'],
  [{ type: 'numero' }, undefined, null],
  [{ type: 'escolha', options: ['P', 'M'] }, 'M', null],
  [{ type: 'escolha', options: ['P', 'M'] }, 'm', 'Resposta inválida: Tamanho'],
  ...['10', '2.5', '2,5', '-3'].map((number) => [{ type: 'numero' }, number, null] as never),
  ...['2,', ',5', '1.000,5', 'dez'].map(
    (number) => [{ type: 'numero' }, number, 'Digite um número: Tamanho'] as never,
  ),
  [{ type: 'data' }, '31/02/2024', null],
  [{ type: 'data' }, '1/2/2024', 'Data no formato DD/MM/AAAA: Tamanho'],
  [{ type: 'simnao' }, 'Não', null],
  [{ type: 'simnao' }, 'nao', 'Responda Sim ou Não: Tamanho'],
])('%j answered with "%s"', (asked, answer, refusal) => {
  // Both questions have the id "q" and share the answer; the first is optional text and accepts
  // it, so a refusal comes from the second.
  expect(
    validateAnswers([field(), field(asked)], answer === undefined ? {} : { q: answer })?.text ?? null,
  ).toBe(refusal);
});

test('answers are handed on as text', () => {
  // The second question has no answer, which the text shows as a dash.
  const questions = [field(), field({ id: 'open', label: 'Cor' })];
  const answer = { id: 'a', title: 'Briefing', at: '2024-03-05', questions, answers: { q: 'M' } };
  expect(answersText(answer)).toBe('Briefing — 05/03/2024\n• Tamanho: M\n• Cor: —');
});

test('a signature that was there keeps its day', () => {
  // Only answer "a" is changed below, so "b" must come through from the stored answers.
  const stored = { answers: { a: 'y', b: 'y' }, signature: 'M1.0 2.0', signedAt: '2027-01-05', remote: true };
  const read = (signature: string) => readIntake({ changed: { a: 'x' }, signature }, stored, '2027-02-01');
  const signed = (signature: string, signedAt: string) => ({
    value: { answers: { a: 'x', b: 'y' }, signature, signedAt },
  });
  // The same drawing keeps the day it was signed, while a new one takes the day passed in. The
  // stored remote mark is not carried over in either case.
  expect(read('M1.0 2.0')).toEqual(signed('M1.0 2.0', '2027-01-05'));
  expect(read('M3.0 4.0')).toEqual(signed('M3.0 4.0', '2027-02-01'));
  expect(read('')).toMatchObject({ message: 'Peça para o cliente assinar antes de salvar.' });
});

test('a signature is drawn stroke by stroke, and only what can be drawn is drawn again', () => {
  // Coordinates are rounded to one decimal: 40.46 becomes 40.5 and -1.25 becomes -1.3. M starts a
  // stroke and L continues it, so a path can hold several.
  const line = strokeTo(strokeFrom('', 12, 40.46), -1.25, 41);
  const path = strokeFrom(line, 60, 38);
  expect(path).toBe('M12.0 40.5 L-1.3 41.0 M60.0 38.0');
  expect(drawable(path)).toBe(path);
  // A line before the first stroke has no start, and "L..1 2" has no readable number; both are
  // dropped with the text at the end.
  expect(drawable(`L1 1 ${path} L..1 2 Z" onload="x`)).toBe(path);
  expect(drawable('<script>')).toBe('');
});

test('what clients have answered by a link is news, unless the client is', () => {
  const ana = { id: 'ana', name: 'Ana' } as Client;
  const answer = { id: '1', title: 'Briefing', remote: true };
  const signed = { signature: 'M1.0 2.0', remote: true };
  const news = (before: object, now: object) => {
    // Only Ana is known from before. The client with the id "new" has the same answers but gives
    // no news, as there is nothing to compare with.
    const known = { ana: { ...ana, ...before } } as Record<string, Client>;
    const clients = [
      { ...ana, ...now },
      { ...ana, ...now, id: 'new' },
    ] as Client[];
    return newAnswers((id) => known[id], clients).map(({ text }) => text);
  };
  // The signed intake comes before the form answers.
  expect(news({}, { intake: signed, formAnswers: [answer] })).toEqual([
    'Ana assinou a ficha de anamnese.',
    'Ana respondeu “Briefing”.',
  ]);
  const both = { intake: signed, formAnswers: [answer] };
  // Another change, such as a note, is no news when the answers were already there.
  expect(news(both, { ...both, notes: 'x' })).toEqual([]);
  // Without the remote mark, the signature did not come by a link.
  expect(news({}, { intake: { ...signed, remote: undefined } })).toEqual([]);
});
