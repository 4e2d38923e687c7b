/*
 * Checks that a mailed link is rebuilt on the backend's own address.
 */
import { mailedLink } from './mailedLink';

const LINK = 'https://b.co/auth/v1/verify?token=abc&type=signup&redirect_to=velmora%3A%2F%2Fx';

// Unencoded, the link ends at its first "&", so `type` and `redirect_to` arrive beside it.
test.each([
  ['as one value', encodeURIComponent(LINK)],
  ['as it is', LINK],
  ['to another place', encodeURIComponent(LINK.replace('b.co', 'evil.com'))],
])('a link mailed %s leads to our own service', (_, link) => {
  const query = Object.fromEntries(new URLSearchParams(`link=${link}`));
  expect(mailedLink(query, 'https://b.co')).toBe(LINK);
});

test('a page opened without a link leads nowhere', () => expect(mailedLink({}, 'https://b.co')).toBeNull());
