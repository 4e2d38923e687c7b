export { NotFound as default } from '@/components/home/NotFound';
