import { whatsAppNumber } from '@/lib/perfil/whatsapp';
import { openOutside } from '@/native/links';

import { Button } from './Button';

/** Opens a chat with the professional, if clients may know the number. */
export function ChatButton({ label, phone }: { label: string; phone: string | null }) {
  if (!phone) return null;
  return (
    <Button
      small
      variant="secondary"
      icon="chat"
      label={label}
      onPress={() => void openOutside(`https://wa.me/${whatsAppNumber(phone)}`)}
    />
  );
}
