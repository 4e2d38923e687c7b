/*
 * Checks that fragment values win over those of the query, that an error's description replaces
 * its code, and that a link with no token, code or error gives null, even with a type.
 */
import { parseAuthUrl } from './authLink';

test.each([
  [
    'velmora://redefinir-senha#access_token=a&refresh_token=b&type=recovery',
    { access_token: 'a', refresh_token: 'b', type: 'recovery' },
  ],
  ['https://x.br/?access_token=query#access_token=fragment', { access_token: 'fragment' }],
  ['velmora://auth-callback?code=c', { code: 'c' }],
  [
    'velmora://#error=access_denied&error_description=Email+link+has%20expired',
    { error: 'Email link has expired' },
  ],
  ['velmora://agenda?type=hoje', null],
  ['', null],
])('the link %s brings %o', (link, values) => {
  expect(parseAuthUrl(link)).toEqual(values);
});
