import {
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
  type ReactElement,
  type ReactNode,
  type Ref,
} from 'react';
import {
  Animated,
  FlatList,
  Platform,
  RefreshControl,
  ScrollView,
  useWindowDimensions,
  View,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useEnter } from '@/lib/theme/motion';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { DoubleTapGuard } from './DoubleTapGuard';
import { BesideSearch, FabRoomContext, useFabScroll, useNewFabRoom } from './fabRoom';
import { ScrollContent } from './InSight';
import { useBottomInset } from './InTabsContext';
import { ScreenHeader, type ScreenHeaderProps } from './ScreenHeader';
import { SIDE } from './side';

/** From this width on a screen has room at both sides of its content. */
export const WIDE = 768;
/** Of the content on a large screen. */
export const WIDEST = 880;

type Props<Item> = ScreenHeaderProps & {
  /** False for content that fills the screen and scrolls by itself. */
  scroll?: boolean;
  /** How wide the content may get, for a screen that has two columns on a large one. */
  widest?: number;
  /** Free space below the content; the default leaves room for a floating button. */
  bottomPad?: number;
  /** The part that scrolls, for a screen that has news at its top. */
  scroller?: Ref<ScrollView>;
  /** Runs when the content is pulled down; the spinner stays until it ends. */
  onRefresh?: () => Promise<unknown>;
  /** Long lists: only the rows near the visible part are drawn, below `children`. */
  list?: {
    data: readonly Item[];
    keyOf: (item: Item, place: number) => string;
    render: (item: Item) => ReactElement | null;
    footer?: ReactElement;
    /** The place of the row that the list opens at; it opens anew when the row is another. */
    openAt?: number;
  };
  /** A `Fab`, which stays in place while the content scrolls. None beside an empty state that offers the same. */
  fab?: ReactNode;
  children?: ReactNode;
};

/** The frame of every screen: background, header, paddings and scrolling. */
export function Screen<Item>({ fab, ...props }: Props<Item>) {
  const room = useNewFabRoom();
  return (
    <FabRoomContext value={room}>
      <View style={{ flex: 1 }}>
        <DoubleTapGuard style={{ flex: 1 }}>
          <Content {...props} />
          <BesideSearch>{fab}</BesideSearch>
        </DoubleTapGuard>
      </View>
    </FabRoomContext>
  );
}

function Content<Item>(props: Omit<Props<Item>, 'fab'>) {
  const {
    title,
    subtitle,
    right,
    back,
    scroll = true,
    scroller,
    bottomPad = 96,
    widest,
    onRefresh,
    list,
    children,
  } = props;
  const { c } = useTheme();
  const content = useContentBox(bottomPad, widest);
  const enter = useEnter();
  const scrolling = useFabScroll();
  const refreshControl = useRefresh(onRefresh);
  const { frame: listFrame, ...opening } = useOpening(list?.openAt ?? 0);
  const frame = useRef<ScrollView>(null);
  useImperativeHandle(scroller, () => frame.current!);
  const top = (
    <>
      <ScreenHeader title={title} subtitle={subtitle} right={right} back={back} />
      {children}
    </>
  );
  const fill = { flex: 1, backgroundColor: c.bg };

  if (list) {
    return (
      <FlatList
        data={list.data}
        keyExtractor={list.keyOf}
        renderItem={({ item }) => list.render(item)}
        ListHeaderComponent={
          <ScrollContent frame={listFrame} top={content.paddingTop}>
            {top}
          </ScrollContent>
        }
        ListFooterComponent={list.footer}
        initialNumToRender={(list.openAt ?? 0) + 8}
        {...opening}
        {...scrolling}
        maxToRenderPerBatch={16}
        windowSize={9}
        // A browser doesn't tell rows that they moved. From places that no longer fit together the list concludes that
        // all rows are near, and draws thousands. So there it only adds rows as the end comes near.
        disableVirtualization={Platform.OS === 'web'}
        removeClippedSubviews
        keyboardShouldPersistTaps="handled"
        refreshControl={refreshControl}
        style={fill}
        contentContainerStyle={content}
      />
    );
  }
  if (scroll) {
    return (
      <ScrollView
        ref={frame}
        {...scrolling}
        keyboardShouldPersistTaps="handled"
        refreshControl={refreshControl}
        style={fill}
        contentContainerStyle={content}
      >
        <ScrollContent frame={frame} top={content.paddingTop} style={enter}>
          {top}
        </ScrollContent>
      </ScrollView>
    );
  }
  return (
    <View style={fill}>
      <Animated.View style={[{ flex: 1 }, content, enter]}>{top}</Animated.View>
    </View>
  );
}

/** Rows have a place only once they were drawn, which a phone tells when the content has grown by them. */
function useOpening(openAt: number) {
  const list = useRef<FlatList>(null);
  const [frame] = useState(() => ({
    get current() {
      return (list.current?.getNativeScrollRef() ?? null) as ScrollView | null;
    },
  }));
  const opened = useRef(0);
  const open = () => {
    if (opened.current === openAt) return;
    opened.current = openAt;
    list.current?.scrollToIndex({ index: openAt, animated: false, viewOffset: 12 });
  };
  const again = () => {
    opened.current = 0;
    setTimeout(open, 50);
  };
  useEffect(open);
  return { frame, ref: list, onContentSizeChange: open, onScrollToIndexFailed: again };
}

function useContentBox(bottomPad: number, widest?: number) {
  const { sp } = useTheme();
  const { top } = useSafeAreaInsets();
  const bottom = useBottomInset();
  return { ...useColumn(widest), paddingTop: top + sp(16), paddingBottom: sp(bottomPad) + bottom };
}

/** How wide the content of a screen is: on a tablet it stays in the middle. */
export function useColumn(widest = WIDEST) {
  const { sp } = useTheme();
  const wide = useWindowDimensions().width >= WIDE;
  if (!wide) return { paddingHorizontal: sp(SIDE) };
  return { paddingHorizontal: sp(32), width: '100%', maxWidth: widest, alignSelf: 'center' } as const;
}

function useRefresh(onRefresh?: () => Promise<unknown>) {
  const { c } = useTheme();
  const [refreshing, setRefreshing] = useState(false);
  if (!onRefresh) return undefined;

  const refresh = () => {
    const done = () => setRefreshing(false);
    setRefreshing(true);
    // What failed is told by the one who loads; the content stays as it was.
    onRefresh().then(done, done);
  };
  return (
    <RefreshControl refreshing={refreshing} onRefresh={refresh} colors={[c.accent]} tintColor={c.accent} />
  );
}
