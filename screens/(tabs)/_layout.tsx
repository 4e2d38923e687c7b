export { ErrorScreen as ErrorBoundary } from '@/components/home/ErrorScreen';
export { TabsLayout as default } from '@/components/home/TabsLayout';
