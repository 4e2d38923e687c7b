import { readProfile } from './profileStore';
import { DEFAULT_TEMPLATES, EARLIER_TEMPLATES } from './templates';

test('a stored profile gets what it lacks, and the new wording where it never had its own', () => {
  const templates = { cobranca: EARLIER_TEMPLATES.cobranca, vaga: 'Abriu!' };
  expect(readProfile(JSON.stringify({ name: 'Ana', templates }))).toEqual({
    name: 'Ana',
    onboarded: false,
    profession: '',
    services: [],
    templates: { ...DEFAULT_TEMPLATES, vaga: 'Abriu!' },
  });
  for (const unreadable of [null, '', 'null', '{"name"']) expect(readProfile(unreadable).name).toBe('');
});
