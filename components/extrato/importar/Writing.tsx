import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { ProgressBar } from '@/components/ui';
import { useColumn } from '@/components/ui/Screen';
import { written } from '@/lib/data/sync/unsentSql';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** How far an import is written. Each entry is one row, and another that says that the backend doesn't have it yet. */
export function Writing({ entries }: { entries: number }) {
  const { sp } = useTheme();
  const column = useColumn();
  const [rows, setRows] = useState(0);
  useEffect(() => written.listen((more) => setRows((before) => before + more)), []);
  return (
    <View style={[column, { paddingVertical: sp(8) }]}>
      <ProgressBar value={rows / (2 * entries)} label="Gravando os lançamentos" />
    </View>
  );
}
