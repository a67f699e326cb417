/*
 * Puts the page together and mounts it. It holds one piece of state, the number of app starts,
 * which ties signing in and the restart button to the frame. When isAlone is set, the
 * introduction, the app frame and the chat are left out.
 */
import { useState } from 'react';
import { createRoot } from 'react-dom/client';
import { AppFrame } from './AppFrame';
import { HandedOverList } from './HandedOverList';
import { Introduction } from './Introduction';
import { isAlone } from './isAlone';
import { MemberList } from './MemberList';
import { NotificationTray } from './NotificationTray';
import { PhoneSettings } from './PhoneSettings';
import { PushSender } from './PushSender';
import { ServerSettings } from './ServerSettings';
import { SpokenText } from './SpokenText';
import { TelegramChat } from './TelegramChat';

function PhonePage() {
  const [appStarts, setAppStarts] = useState(1);
  // AppFrame uses the count as the key of its iframe, so going from 1 to 2 throws the old frame
  // away and loads the app anew.
  const restartApp = () => setAppStarts(appStarts + 1);
  return (
    <div className="page">
      {!isAlone && <Introduction />}
      {!isAlone && <AppFrame starts={appStarts} onRestart={restartApp} />}
      <main>
        {!isAlone && <TelegramChat />}
        <MemberList onSignedIn={restartApp} />
        <HandedOverList />
        <NotificationTray />
        <SpokenText />
        <PushSender />
        <PhoneSettings />
        <ServerSettings />
      </main>
    </div>
  );
}

const container = document.getElementById('page');
// On a document without the "page" element nothing is rendered and nothing fails.
if (container) createRoot(container).render(<PhonePage />);
