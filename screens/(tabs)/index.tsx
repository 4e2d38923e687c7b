import { OnlineRequests } from '@/components/agenda/OnlineRequests';
import { NotBuilt } from '@/components/home/NotBuilt';

export default function Inicio() {
  return (
    <NotBuilt>
      <OnlineRequests />
    </NotBuilt>
  );
}
