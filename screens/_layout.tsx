import { Inner } from '@/components/home/Inner';
import { Providers } from '@/components/home/Providers';
import { DialogLayer } from '@/components/ui';

export { ErrorScreen as ErrorBoundary } from '@/components/home/ErrorScreen';

export default function RootLayout() {
  return (
    <Providers>
      <Inner />
      <DialogLayer />
    </Providers>
  );
}
