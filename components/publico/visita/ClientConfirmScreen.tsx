/*
 * Looks up the business's style by the visit's token and gives it both to the wrapper and to the
 * page inside.
 */
import { usePublicStyle } from '@/lib/publico/usePageStyle';

import { PublicStyled } from '../frame/PublicStyled';
import type { PageProps } from '../pageProps';

import { ClientConfirm } from './ClientConfirm';

/** /c/<token> */
export default function ClientConfirmScreen({ id }: PageProps) {
  const style = usePublicStyle({ token: id });
  return (
    <PublicStyled style={style}>
      <ClientConfirm token={id} ps={style} />
    </PublicStyled>
  );
}
