import { hasCountryCode, toE164 } from '@/lib/format/e164';
import { digits } from '@/lib/format/search';
import { openInApp } from '@/native/appLink';

export const SEND_PAGE = 'https://api.whatsapp.com/send';

/** Opens WhatsApp with a text ready to be sent. The person sends it, not the app. */
export async function openWhatsApp(phone: string, text: string): Promise<void> {
  const number = whatsAppNumber(phone);
  const query = `${number && `phone=${number}&`}text=${encodeURIComponent(text)}`;
  await openInApp(`whatsapp://send?${query}`, `${SEND_PAGE}?${query}`);
}

/** The page that opens a chat, with a text ready to be sent; null for what is no whole number. */
export function waLink(phone: string | null, text = ''): string | null {
  if (digits(phone).length < 10) return null;
  const number = whatsAppNumber(phone!);
  return text ? `${SEND_PAGE}?phone=${number}&text=${encodeURIComponent(text)}` : `https://wa.me/${number}`;
}

/** A number as WhatsApp wants it: country code first. Up to 11 digits without one are taken for Brazilian. */
export function whatsAppNumber(phone: string): string {
  const number = digits(toE164(phone) ?? phone);
  return number.length > 11 || number === '' || hasCountryCode(phone) ? number : `55${number}`;
}
