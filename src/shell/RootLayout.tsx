import { useEffect } from 'react';
import { AnnouncementsProvider } from '@/announcements/AnnouncementsProvider';
import { hideSplashScreen } from '@/applock/splash';
import { useAppLockHoldsSplash } from '@/applock/useAppLock';
import { useAppFonts } from '@/device/fonts';
import { gallery } from '@/device/gallery';
import { splash } from '@/device/splash';
import { ConfigProvider } from '@/frame/config/ConfigProvider';
import { FontsLoadedProvider } from '@/frame/kit/ThemeProvider';
import { privateData } from '@/frame/storage/databaseFiles';
import { MeetingEventsProvider } from '@/meetingEvents/MeetingEventsProvider';
import { MeetingsProvider } from '@/meetings/view/MeetingsProvider';
import { ReadingsProvider } from '@/reading/daily/ReadingsProvider';
import { ContentProvider } from '@/reading/materials/ContentProvider';
import { WorkshopsProvider } from '@/workshops/WorkshopsProvider';
import { ThemedStack } from './ThemedStack';

splash.keep();
// The app lock reads this before anything may show, so it opens while the first screen is made.
privateData().catch(() => undefined);

/** Holds the splash screen until the first frame can be shown as it is meant to look. */
export function RootLayout() {
  const fonts = useAppFonts();
  const lockHoldsSplash = useAppLockHoldsSplash();
  useEffect(() => {
    if (fonts.settled && !lockHoldsSplash) hideSplashScreen();
  }, [fonts.settled, lockHoldsSplash]);
  // The app may have ended while the member was choosing a picture.
  useEffect(() => gallery.clear(), []);
  return (
    <FontsLoadedProvider loaded={fonts.loaded}>
      <ConfigProvider>
        <MeetingsProvider>
          <ContentProvider>
            <ReadingsProvider>
              <WorkshopsProvider>
                <MeetingEventsProvider>
                  <AnnouncementsProvider>
                    <ThemedStack />
                  </AnnouncementsProvider>
                </MeetingEventsProvider>
              </WorkshopsProvider>
            </ReadingsProvider>
          </ContentProvider>
        </MeetingsProvider>
      </ConfigProvider>
    </FontsLoadedProvider>
  );
}
