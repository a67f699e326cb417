import type { LocationAccuracy, LocationObject } from 'expo-location';
import type { Location } from './location.contract';

/** Within a kilometre. */
const LOW: LocationAccuracy.Low = 2;

const positionOf = ({ coords: { latitude, longitude } }: LocationObject) => ({
  latitude,
  longitude,
});

/** Most members never ask for a place, so the library is loaded when somebody does. */
const load = () => import('expo-location');

export const location = {
  requestPermission: async () => {
    const phone = await load();
    return (await phone.requestForegroundPermissionsAsync()).granted;
  },
  lastKnown: async (maxAge) => {
    const phone = await load();
    const found = await phone.getLastKnownPositionAsync({ maxAge });
    return found && positionOf(found);
  },
  current: async () => {
    const phone = await load();
    return positionOf(await phone.getCurrentPositionAsync({ accuracy: LOW }));
  },
} satisfies Location;
