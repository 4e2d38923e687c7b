/*
 * Renders PayPage inside InApp; no route parameter is read here.
 */
import { InApp } from '@/components/publico/InApp';
import { PayPage } from '@/components/publico/pages';

export default function Pagar() {
  return (
    <InApp>
      <PayPage />
    </InApp>
  );
}
