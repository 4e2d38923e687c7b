import { useKit } from '@/lib/perfil/kits/useKit';

import { Highlight } from './Highlight';

/** What is worth knowing in the trade; nothing for a trade without a kit. */
export function KitLine() {
  const { kind, emoji, label, tip } = useKit().kit;
  return kind === 'outro' ? null : <Highlight>{`${emoji} Kit ${label}: ${tip}`}</Highlight>;
}
