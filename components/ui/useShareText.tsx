import { useToast } from '@/lib/toast/useToast';
import { copyText } from '@/native/clipboard';
import { shareText } from '@/native/share';

/** Hands a text to another app. Where there is no share sheet it is copied, which `copied` then says. */
export function useShareText(): (text: string, copied: string) => void {
  const { show } = useToast();
  const share = async (text: string, copied: string) => {
    if (!(await shareText(text)) && (await copyText(text))) show(copied);
  };
  // Whoever closes the share sheet has changed their mind.
  return (text, copied) => void share(text, copied).catch(() => undefined);
}
