import '@/components/home/main';
