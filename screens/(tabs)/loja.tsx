/*
 * Lays out the start screen of the shop. The day's figures, the quick actions, the drawer and the
 * low stock are drawn at once, and the remaining cards follow as one block when isFilled turns
 * true. The figures of the day are read once and shared by DayCard at the top and BestSellers in
 * the lower block.
 */
import { useRouter } from 'expo-router';

import { AreaHeader } from '@/components/home/AreaHeader';
import { InsightsCard } from '@/components/home/cards/InsightsCard';
import { SeparationCard } from '@/components/home/cards/SeparationCard';
import { LifeTodayCard } from '@/components/home/life/LifeTodayCard';
import { MarketingCard } from '@/components/home/life/MarketingCard';
import { BestSellers } from '@/components/loja/inicio/BestSellers';
import { DayCard } from '@/components/loja/inicio/DayCard';
import { DrawerPanel } from '@/components/loja/inicio/DrawerPanel';
import { LastSales } from '@/components/loja/inicio/LastSales';
import { OpenCredit } from '@/components/loja/inicio/OpenCredit';
import { LowStockCard } from '@/components/loja/LowStockCard';
import { QuickAction, Row, Screen, SkeletonList } from '@/components/ui';
import { useOperations } from '@/lib/data/records/DataProvider';
import { useIsWhole } from '@/lib/data/sync/syncState';
import { useFilled } from '@/lib/home/useFilled';
import { useLife } from '@/lib/life/useLife';
import { useLoja } from '@/lib/loja/LojaProvider';
import { useSalesDay } from '@/lib/loja/useSalesDay';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** The shop at a glance. */
export default function Loja() {
  // The product action opens the route of a single product with "novo" where an id would stand, so
  // that screen has to tell the word from an id.
  const { push } = useRouter();
  const { sp } = useTheme();
  const { refresh } = useOperations();
  const { ready } = useLoja();
  // May be missing at first: DayCard is given it as it is and has to cope with that, while
  // BestSellers is left out until it is there.
  const day = useSalesDay();
  // Not part of what isFilled waits for here, so the two cards that use it may join the block
  // later.
  const life = useLife();
  // The skeleton and the block of cards depend on the same flag in opposite ways, so exactly one
  // of them is in place.
  const isFilled = useFilled(useIsWhole(ready));
  return (
    <Screen onRefresh={refresh} bottomPad={32}>
      <AreaHeader current="loja" />
      <SeparationCard />
      <DayCard day={day} />
      <Row gap={4} style={{ justifyContent: 'space-around', rowGap: 12, marginBottom: sp(18) }}>
        <QuickAction icon="cart-outline" label="Vender" onPress={() => push('/vender')} />
        <QuickAction
          icon="cube-outline"
          label="Produto"
          onPress={() => push({ pathname: '/produto/[id]', params: { id: 'novo' } })}
        />
        <QuickAction icon="people-outline" label="Equipe" onPress={() => push('/equipe')} />
        <QuickAction icon="business-outline" label="Fornecedores" onPress={() => push('/fornecedores')} />
      </Row>
      <DrawerPanel />
      <LowStockCard />
      {!isFilled && <SkeletonList />}
      {isFilled && (
        <>
          {life && <LifeTodayCard life={life} ws="loja" hideEmpty />}
          <InsightsCard area="loja" />
          {life && <MarketingCard life={life} />}
          <OpenCredit />
          {day && <BestSellers top={day.top} />}
          <LastSales />
        </>
      )}
    </Screen>
  );
}
