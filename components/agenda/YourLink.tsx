import { Panel } from '@/components/ui';

import { LinkRow } from './LinkRow';
import { OpenLink } from './OpenLink';

/** The address of one's own page for clients; others get it with the message. */
export const YourLink = ({ link, message }: { link: string; message: string }) => (
  <Panel title="Seu link">
    <LinkRow link={link} message={message}>
      <OpenLink link={link} />
    </LinkRow>
  </Panel>
);
