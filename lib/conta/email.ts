/** The address trimmed and in lower case, or null for anything that is no e-mail address. */
export function normEmail(text?: string | null): string | null {
  const email = (text ?? '').trim().toLowerCase();
  return /^[^\s@]+@[^\s@]+\.[^\s@]{2,}$/.test(email) ? email : null;
}

/** Enough to send the form with: whether the address exists, only a mail can tell. */
export const looksLikeEmail = (text: string): boolean => /^\S+@\S+\.\S+$/.test(text.trim());

/** The address as others may see it: "ma••••@gmail.com". */
export function maskEmail(email: string): string {
  const [local = '', domain] = email.split('@');
  if (!domain) return email;
  const shown = local.length <= 2 ? 1 : 2;
  const hidden = local.length <= 2 ? 1 : Math.min(4, local.length - 2);
  return `${local.slice(0, shown)}${'•'.repeat(hidden)}@${domain}`;
}

export const localPart = (email: string): string => email.split('@')[0] ?? '';
