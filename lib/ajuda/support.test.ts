/*
 * Pins the support window in São Paulo time, the layout of a feedback text and the form of the
 * support mail address.
 */
import { feedbackText, type FeedbackInput } from './feedback';
import { inSupportHours, supportMailto } from './support';

// The rows sit on both edges of the window: at three hours behind UTC, 20:59Z is 17:59 and still
// open, while 21:00Z is 18:00 and closed. 12:00Z is 09:00, the first open minute. The last row is
// noon on a Saturday, so only the weekday can close it.
test.each([
  ['2027-01-08T20:59Z', true], // Friday, 17:59 in São Paulo
  ['2027-01-08T21:00Z', false],
  ['2027-01-08T11:59Z', false],
  ['2027-01-08T12:00Z', true],
  ['2027-01-11T02:00Z', false], // Monday in London, Sunday night there
  ['2027-01-09T15:00Z', false],
])('at %s somebody answers: %s', (moment, open) => {
  expect(inSupportHours(Date.parse(moment))).toBe(open);
});

test('a message says what it needs and no more', () => {
  const input: FeedbackInput = {
    ...{ kind: 'elogio', text: '  Ótimo app  ', score: 10, version: '1.4.2', platform: 'android' },
    profession: 'Manicure',
  };
  expect(feedbackText(input)).toBe(
    'Ótimo app\n\nChance de recomendar o Velmora a um colega (0 a 10): 10\n\n— Gostei de algo · versão 1.4.2 · android · Manicure',
  );
  // Zero is a real score and must be printed; only null, as in the next case, drops the whole line
  // about recommending.
  expect(feedbackText({ ...input, score: 0 })).toContain('(0 a 10): 0');
  expect(feedbackText({ ...input, text: ' ', score: null, version: null, profession: '' })).toBe(
    '(sem texto)\n\n— Gostei de algo · versão ? · android',
  );
});

test('a mail without a text has no empty one', () => {
  // An unescaped "&" would end the subject and start another parameter. The closing "$" proves
  // that no "&body=" follows.
  expect(supportMailto('Ideia & mais')).toMatch(/^mailto:.+@.+\?subject=Ideia%20%26%20mais$/);
  expect(supportMailto('A', 'b\nc')).toMatch(/\?subject=A&body=b%0Ac$/);
});
