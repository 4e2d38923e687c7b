import { SUPPORT_EMAIL } from '@/lib/ajuda/support';
import { useToast } from '@/lib/toast/useToast';
import { openOutside } from '@/native/links';

/** Opens a new mail; where no program takes it, the person learns the address. */
export function useSupportMail(): (mailto: string) => void {
  const { show } = useToast();
  return (mailto) =>
    void openOutside(mailto).catch(() =>
      show(`Não foi possível abrir o e-mail. O endereço é ${SUPPORT_EMAIL}.`),
    );
}
