export { NotBuilt as default } from '@/components/home/NotBuilt';
