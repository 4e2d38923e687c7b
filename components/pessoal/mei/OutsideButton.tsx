import { Button } from '@/components/ui';
import { openOutside } from '@/native/links';

/** Leads to a page of the government, or to one of its apps. */
export const OutsideButton = ({ label, address }: { label: string; address: string }) => (
  <Button
    small
    variant="secondary"
    icon="open-outline"
    label={label}
    onPress={() => void openOutside(address)}
    style={{ flexGrow: 1 }}
  />
);
