/*
 * Follows forms sent to a client by link, from the request that a professional makes to the
 * answers in the client's record. The client side calls the backend with the token alone, while a
 * simulated phone edits the same client and syncs. What the tests compare is the record on the
 * phone after that sync, where both changes have to meet.
 */
import type { ClientIntake } from '../../lib/data/records';
import { newDevice } from '../../lib/data/testing/devices';
import { readRecord } from '../../lib/data/testing/records';
import { today } from '../../lib/format/dates';

import { startBackend, type TestBackend } from './backend';
import { call, openBusiness } from './business';

let backend: TestBackend;
beforeAll(async () => {
  backend = await startBackend();
});
afterAll(() => backend.stop());

/**
 * A drawing as moves (M) and lines (L) to pairs of numbers, which may be negative.
 */
const SIGNATURE = 'M12.0 40.5 L13.5 41.0 M-1.0 2.0';
const QUESTIONS = [
  { id: 'alergia', label: 'Tem alguma alergia?', type: 'texto' },
  { id: 'gestante', label: 'Está gestante?', type: 'simnao' },
];

/** A client called Ana Lima, and what she was asked. */
async function openForm(form: object = {}) {
  const business = await openBusiness(backend);
  const phone = await newDevice(backend, business);
  const ana = await phone.saveClient({ id: 'ana', name: 'Ana Lima', phone: '' });
  // The client has to reach the backend first, as a request for a client unknown there is refused.
  await phone.sync();
  const request = { client_id: 'ana', questions: QUESTIONS, ...form };
  const row = business.client.from('intake_requests').insert(request).select('token').single();
  const p_token: string = (await row.throwOnError()).data.token;
  // Sends one real answer, an empty one, and one to a question that nobody asked; just the first
  // is kept. A test replaces single fields through answer.
  const submit = (answer: object = {}) =>
    call(backend.client(), 'submit_intake', {
      p_token,
      p_answers: { alergia: 'Látex', gestante: '', other: 'x' },
      p_signature: SIGNATURE,
      ...answer,
    });
  // Syncs before it reads, so it also sends the edits that the phone still holds.
  const stored = async () => {
    await phone.sync();
    return readRecord(phone.store, 'clients', 'ana');
  };
  return { business, phone, ana, p_token, submit, stored };
}

test('an intake signed while the professional, cut off, edits the client: both are kept', async () => {
  const { phone, submit, stored, p_token } = await openForm();
  const asked = { professional: 'Studio Ana', client: 'Ana', form: null, questions: QUESTIONS };
  expect(await call(backend.client(), 'get_intake', { p_token })).toMatchObject({ ...asked, done: false });
  // Saved on the phone but not synced: when the intake arrives, the backend still has the client
  // without these notes.
  await phone.saveClient({ id: 'ana', notes: 'Prefere de manhã' });
  await submit();
  const intake: ClientIntake = {
    answers: { alergia: 'Látex' },
    signature: SIGNATURE,
    signedAt: today(),
    remote: true,
  };
  expect(await stored()).toMatchObject({ notes: 'Prefere de manhã', intake });
  expect(await call(backend.client(), 'get_intake', { p_token })).toMatchObject({ done: true });
  // A link takes one submission.
  await expect(submit()).rejects.toThrow('já enviada');
});

test('answers to forms stand one after the other, whoever has which copy of the client', async () => {
  const form = { form_id: 'f', title: 'Briefing', signature: false };
  const { business, phone, p_token, submit, stored } = await openForm(form);
  // A second request for the same form and client, with a token of its own and no questions.
  const second = business.client.from('intake_requests').insert({ client_id: 'ana', questions: [], ...form });
  const { token } = (await second.select('token').single().throwOnError()).data;
  await submit({ p_signature: null });
  // The phone has not synced since the first submission, so this edit is made on a copy without
  // its answers.
  await phone.saveClient({ id: 'ana', notes: 'x' });
  // Text instead of an object of answers is accepted and stored as no answers at all.
  await submit({ p_token: token, p_answers: 'no answers' });
  const answer = { title: 'Briefing', at: today(), remote: true };
  const formAnswers = [
    { ...answer, questions: QUESTIONS, answers: { alergia: 'Látex' } },
    { ...answer, questions: [], answers: {} },
  ];
  expect(await stored()).toMatchObject({ notes: 'x', formAnswers });
  // The form asks for no signature, so none is noted in the record, not even as null.
  expect(JSON.stringify(await stored())).not.toContain('signature');
  const asked = { form: 'f', title: 'Briefing', signature: false, done: true };
  expect(await call(backend.client(), 'get_intake', { p_token })).toMatchObject(asked);
});

test('a link is good for 14 days, for a client who is there, and for a signature that can be drawn', async () => {
  const { business, phone, p_token, submit } = await openForm();
  // Nothing, half a point, a command other than M and L, a number with two dots, and markup: each
  // counts as no signature.
  const drawn = ['', 'M1.0', `${SIGNATURE} Z`, 'M1.0 2.0 L1..0 2.0', '<script>'];
  for (const p_signature of [null, ...drawn]) {
    await expect(submit({ p_signature })).rejects.toThrow('falta a assinatura');
  }
  // This business has no client 'bia'.
  const stranger = business.client.from('intake_requests').insert({ client_id: 'bia', questions: [] });
  expect((await stranger).error).not.toBeNull();
  const other = await backend.newUser();
  expect((await other.client.from('intake_requests').select()).data).toEqual([]);

  await phone.deleteClient('ana');
  await phone.sync();
  expect(await call(backend.client(), 'get_intake', { p_token })).toBeNull();
  // The refused signatures did not use the link up, or the error would be 'já enviada'. It ends
  // because the client is gone.
  await expect(submit()).rejects.toThrow('vencido');

  // A new business with a link of its own, made 15 days old and so one day past the limit.
  const late = await openForm();
  const age = `update public.intake_requests set created_at = now() - interval '15 days' where token = $1`;
  await backend.db.query(age, [late.p_token]);
  expect(await call(backend.client(), 'get_intake', { p_token: late.p_token })).toBeNull();
  await expect(late.submit()).rejects.toThrow('vencido');
});
