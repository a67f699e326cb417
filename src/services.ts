import { AccountService } from './account/AccountService';
import { hasAccountCredentials } from './account/accountViews';
import { createAuthApi } from './account/api/authApi';
import { createNoticesApi } from './account/api/noticesApi';
import { offlineApi } from './account/api/offlineApi';
import { getApiUrl } from './account/api/serverAddress';
import { ProfileService } from './account/profile/ProfileService';
import { createProfileApi } from './account/profile/profileApi';
import { createSecureChallengeStore } from './account/vault/challengeStore';
import {
  accountSecretsEmpty,
  clearAccountSecrets,
  createSecureVault,
  onAccountSecretsWipe,
} from './account/vault/secureVault';
import { createPhoneVerifyApi, unavailablePhoneVerifyApi } from './account/verify/phoneVerifyApi';
import { VerifyService } from './account/verify/VerifyService';
import { AppLockService } from './applock/AppLockService';
import { createBiometricAdapter } from './applock/biometricAdapter';
import { createAppLockStore } from './applock/lockStore';
import { ScreenPrivacy } from './applock/privateScreen/ScreenPrivacy';
import { biometrics } from './device/biometrics';
import { clock } from './device/clock';
import { otherApps } from './device/otherApps';
import { randomBytes } from './device/random';
import { secureScreen } from './device/secureScreen';
import { secureStore } from './device/secureStore';
import { randomInstallId, randomSecret } from './frame/encoding/randomTexts';
import {
  createFeedbackApi,
  type FeedbackApi,
  offlineFeedbackApi,
} from './frame/feedback/feedbackApi';
import { SafetyIntro } from './frame/safety/SafetyIntro';
import { sharedPrivateStore, sharedPublicCacheStore } from './frame/storage/keyValueStore';
import { privateClearingProbe } from './frame/storage/privateKeys';
import { ReaderSettingsService } from './reading/reader/ReaderSettingsService';
import { PrivateData } from './reminders/PrivateData';

/** The process-wide services, each made by whoever asks for it first. */

let accountService: AccountService | undefined;
let verifyService: VerifyService | undefined;
let profileService: ProfileService | undefined;
let privateData: PrivateData | undefined;
let appLockService: AppLockService | undefined;
let screenPrivacy: ScreenPrivacy | undefined;
let feedbackApi: FeedbackApi | undefined;
let safetyIntro: SafetyIntro | undefined;
let readerSettings: ReaderSettingsService | undefined;

export function getAccountService(): AccountService {
  accountService ??= createAccountService();
  return accountService;
}

function createAccountService(): AccountService {
  const address = getApiUrl();
  const service = new AccountService({
    api: address ? createAuthApi(address) : offlineApi(),
    notices: address ? createNoticesApi(address) : offlineApi(),
    vault: createSecureVault(),
    randomBytes,
    randomId: randomInstallId,
    now: clock.now,
    isClearing: privateClearingProbe(),
    clearPrivateData: () => getPrivateData().clearAll(),
  });
  onAccountSecretsWipe(service.wipe);
  getPrivateData().subscribe(() => service.checkClearing());
  return service;
}

export function getVerifyService(): VerifyService {
  verifyService ??= createVerifyService();
  return verifyService;
}

function createVerifyService(): VerifyService {
  const address = getApiUrl();
  const service = new VerifyService({
    api: address ? createPhoneVerifyApi(address) : unavailablePhoneVerifyApi,
    store: createSecureChallengeStore(),
    randomSecret,
    randomInstallId,
    exchangeTicket: (request) => getAccountService().exchangeTicket(request),
    hasCredentials: () => hasAccountCredentials(getAccountService().getSnapshot()),
    telegramAvailable: () => otherApps.canOpen('tg://'),
    openUrl: otherApps.open,
    monotonicNow: clock.monotonicNow,
  });
  onAccountSecretsWipe(service.wipe);
  return service;
}

export function getProfileService(): ProfileService {
  profileService ??= createProfileService();
  return profileService;
}

function createProfileService(): ProfileService {
  const address = getApiUrl();
  return new ProfileService(
    address ? createProfileApi(address) : offlineApi(),
    getAccountService(),
  );
}

export function getPrivateData(): PrivateData {
  privateData ??= new PrivateData({
    store: sharedPrivateStore(),
    clearAccountSecrets,
    accountSecretsEmpty,
  });
  return privateData;
}

export function getAppLockService(): AppLockService {
  appLockService ??= new AppLockService({
    store: createAppLockStore(secureStore, sharedPrivateStore()),
    clock,
    randomBytes,
    yieldThread: () => new Promise((resolve) => setTimeout(resolve, 0)),
    biometric: createBiometricAdapter(biometrics),
    clearPrivateData: () => getPrivateData().clearWithAccount(getAccountService()),
  });
  return appLockService;
}

export function getScreenPrivacy(): ScreenPrivacy {
  screenPrivacy ??= new ScreenPrivacy(secureScreen);
  return screenPrivacy;
}

export function getFeedbackApi(): FeedbackApi {
  const url = getApiUrl();
  feedbackApi ??= url ? createFeedbackApi(url) : offlineFeedbackApi;
  return feedbackApi;
}

export function getSafetyIntro(): SafetyIntro {
  safetyIntro ??= new SafetyIntro(sharedPublicCacheStore());
  return safetyIntro;
}

export function getReaderSettings(): ReaderSettingsService {
  readerSettings ??= new ReaderSettingsService(sharedPublicCacheStore());
  return readerSettings;
}
