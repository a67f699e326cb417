import { createRoot } from 'react-dom/client';
import { AppFrame } from './AppFrame';
import { HandedOverList } from './HandedOverList';
import { MemberList } from './MemberList';
import { NotificationTray } from './NotificationTray';
import { PhoneSettings } from './PhoneSettings';
import { PushSender } from './PushSender';
import { ServerSettings } from './ServerSettings';
import { SpokenText } from './SpokenText';

/** A browser test drives the app itself, and opens this page beside it without the frame. */
const isAlone = new URLSearchParams(location.search).has('alone');

const content = (
  <div className="page">
    {!isAlone && <AppFrame />}
    <main>
      <HandedOverList />
      <NotificationTray />
      <SpokenText />
      <PushSender />
      <PhoneSettings />
      <MemberList />
      <ServerSettings />
    </main>
  </div>
);

const container = document.getElementById('page');
if (container) createRoot(container).render(content);
