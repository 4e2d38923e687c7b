/**
 * Where a mailed link signs in. Mail programs open links by themselves to look for viruses, which would use this one up,
 * and the code beside it: so the mail leads to a page with a button, and the button there. `query` is that of the page;
 * whatever it says, the way leads to our own service.
 */
export function mailedLink(query: Partial<Record<string, string>>, backendAddress: string): string | null {
  const { link = '', ...rest } = query;
  const given = new URLSearchParams(link.split('?')[1]);
  // Mailed as it was, the link ends at its first "&" for the page: what follows stands beside it.
  const read = (name: string) => given.get(name) ?? rest[name] ?? '';
  if (!read('token')) return null;
  const wanted = ['token', 'type', 'redirect_to'].map((name) => [name, read(name)]);
  return `${backendAddress}/auth/v1/verify?${new URLSearchParams(wanted)}`;
}
