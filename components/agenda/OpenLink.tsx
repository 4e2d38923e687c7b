import { Button } from '@/components/ui';
import { openOutside } from '@/native/links';

/** Shows a page for clients as they see it. */
export const OpenLink = ({ link }: { link: string }) => (
  <Button
    small
    variant="secondary"
    icon="open-outline"
    label="Abrir"
    onPress={() => void openOutside(link)}
  />
);
