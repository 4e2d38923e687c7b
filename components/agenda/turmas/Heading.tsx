import { T } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** Names a part of an opened class. */
export function Heading({ children }: { children: string }) {
  const { sp } = useTheme();
  return (
    <T heading={3} weight="700" style={{ marginTop: sp(16), marginBottom: sp(6) }}>
      {children}
    </T>
  );
}
