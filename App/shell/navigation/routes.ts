/**
 * The app's route table: the name of each screen with the parameters that it reads. Names are unique
 * across the whole app. `App/shell/root` says which component shows a route.
 */
import { type NavigatorScreenParams } from '@react-navigation/native'

import { type BadgeName } from '#/shell/constants/badges'
import { type ScannedDevice } from '#/platform/bluetooth'
import { type PressedNotification } from '#/platform/notifications'
import { type ArticleId, type PumpRecord } from '#/state/serverRecords'
import {
  type AddBaby,
  type CaregiverSchema,
  type MotherTracking,
  type ReminderSchema,
  type Tracking,
  type VirtualFreezerSchema,
} from '#/storage/records'

/** The screen of each tab, in the order of the tab bar. */
export const tabs = {
  Baby: 'MyBabyScreen',
  Stats: 'StatsScreen',
  Shop: 'ShopScreen',
  Album: 'AlbumScreen',
  More: 'MoreScreen',
} as const

export type TabName = keyof typeof tabs

export type TabScreens = {
  MyBabyScreen: undefined
  /** Shows the pumping entries as a list. */
  StatsScreen: { openListView?: boolean } | undefined
  ShopScreen: undefined
  AlbumScreen: undefined
  MoreScreen: undefined
}

/** Tabs are opened by their names, which take no parameters, or by the names of their screens. */
export type TabRoutes = {
  [Name in TabName]: NavigatorScreenParams<Pick<TabScreens, (typeof tabs)[Name]>> | undefined
}

interface EntryToEdit {
  item: Tracking
  /** The user may change and delete the entry. */
  isEditable: boolean
}

/** The voice assistant opened the screen for the selected baby; false lets the user choose one. */
interface ByVoice {
  isSiriNameReturned?: boolean
}

/** What the voice assistant heard: numbers come as such or as their text. */
export interface SpokenReminder {
  type?: string
  category?: string | number
  reminderType?: string
  time?: string
  countdownHours?: string | number
  countdownMinutes?: string | number
  /** "true" or "false". */
  repeatType?: string | boolean
}

export interface SpokenMilk {
  milkUnit: 'ml' | 'oz'
  milkQuantity: number
  /** "Yes" stores the milk. */
  isSaveMilk?: string
  /** "Bag", or a bottle. */
  container?: string
  /** "Fridge", or the freezer. */
  fridge?: string
  bottleNumber?: string
  trayNumber?: string
}

interface ChecklistLine {
  uuid: string
  title: string
}

/** One checklist as its content set holds it. */
interface Checklist extends ChecklistLine {
  checkListItems: readonly (ChecklistLine & { checkListItems: readonly ChecklistLine[] })[]
}

/** `name` is the key of a pump model, as "Strideo". */
interface PumpModel {
  name: string
}

/** The screens of a signed-in user that lie above the tabs. */
export type AppScreens = {
  AddBabyScreen: undefined
  AddCareGiverScreen: undefined
  ChecklistScreen: undefined
  ChecklistDetailScreen: { item: Checklist }
  BreastFeedingPumpingScreen:
    | (ByVoice & {
        /** The linked pump's session, or the stopwatch; after "ble_manual" the hub of entries follows. */
        isFrom?: 'bluetooth' | 'ble_manual' | 'pumping'
        /** Starts an idle stopwatch. */
        isLeftPress?: boolean
        pumpName?: string
        saveToVirtualStorage?: boolean
        /** Saves the session that the voice assistant stopped. */
        callTrackingApiOnPumpingStop?: boolean
        pumpingData?: SpokenMilk
      })
    | undefined
  BreastFeedingScreen:
    | (ByVoice & {
        /** Starts the stopwatch of that side. */
        isLeftPress?: boolean
        isRightPress?: boolean
        /** Both sides at once. */
        isBothPressed?: boolean
        /** Present after every voice command except "stop". */
        pauseBreasefeeding?: boolean
        isBoth?: boolean
        /** Saves the session that the voice assistant stopped. */
        callTrackingApi?: boolean
      })
    | undefined
  NappyTrackingScreen:
    | (ByVoice & {
        /** As spoken: "both", "poo", or else a wet nappy. */
        type?: string
        /** As a notification names it. */
        diaper?: 'both' | 'poo' | 'pee'
        baby?: AddBaby
      })
    | undefined
  BottleTrackingScreen: undefined
  GrowthScreen: (ByVoice & { amount?: number; lengthType?: string }) | undefined
  WeightScreen: (ByVoice & { amount?: number; weightType?: string }) | undefined
  BleSetupScreen: undefined
  BleDevicesListScreen: undefined
  BleSelectedDeviceScreen: PumpModel
  BlePairingScreen: PumpModel
  BleConnectionCompleteScreen: PumpModel & { device: ScannedDevice }
  BlePumpDetailScreen: {
    item?: Partial<PumpRecord> & { isConnected?: boolean }
    /** For an item without a name. */
    pumpName?: string
    /** The pump was registered just now: the way back leads to the tabs. */
    newPairing?: boolean
  }
  BleConfirmationScreen: PumpModel
  BleScannedDevicesList: PumpModel & { device: ScannedDevice[] }
  MorePumpListScreen: undefined
  EditGrowthScreen: EntryToEdit
  EditWeightScreen: EntryToEdit
  EditSleepScreen: EntryToEdit
  EditPumpingScreen: {
    item: Omit<Tracking, 'userId'>
    isEditable: boolean
    /** Opened by the pump link: the way back leads to the tab that was in front. */
    isBleScreen?: boolean
  }
  StatsExportListScreen: undefined
  EditBottleTrackingScreen: EntryToEdit
  EditNappyTrackingScreen: EntryToEdit
  TestsScreen: undefined
  /** The notification whose press started the app. */
  ReminderScreen: { notificationData?: PressedNotification } | undefined
  EditReminderScreen: { reminderData: ReminderSchema }
  AddReminderScreen: { voiceData?: SpokenReminder | null } | undefined
  /** The baby whose prompt opened it, and whether that came before or after the birth. */
  BreastfeedingConfidenceScreen: { babyId?: string; bca?: 'preBca' | 'postBca' } | undefined
  ContentPersonalizationScreen: undefined
  BabyInfoScreen: { selectedBabyData: AddBaby }
  CaregiverInfoScreen: { selectedCaregiverData: CaregiverSchema; editMode: boolean }
  HelpScreen: undefined
  MotherInfoScreen: undefined
  SettingScreen: undefined
  FaqScreen: undefined
  LegalScreen: undefined
  LegalTermsConditions: undefined
  LicensesScreen: undefined
  ImprintScreen: undefined
  VoiceControlTutorial: undefined
  Notifications: undefined
  /** The tab to return to. */
  Feedback: { isFrom: 'MoreScreen' | 'MyBabyScreen' }
  Languages: undefined
  ContractionScreen: undefined
  EditContractionScreen: { item: MotherTracking }
  /** With `isCheckInventory` the milk can only be looked at. */
  FreezerTrackingScreen: { isCheckInventory?: boolean } | undefined
  CheckAvailableInventory: { isCheckInventory?: boolean } | undefined
  ArticleDetailsScreen: { articleId: ArticleId }
  FavouriteArticles: undefined
  ProblemSolver: undefined
  Measurements: undefined
  /** `inventoryItems` are what the phone had of the `owner` as the screen was opened. */
  MoveMilkInventory: { inventoryItems: VirtualFreezerSchema[]; owner?: string }
  BabiesScreen: undefined
  CareGiversScreen: undefined
  /** `callTrackingApi` saves the session that the voice assistant stopped. */
  SleepScreen: (ByVoice & { callTrackingApi?: boolean }) | undefined
  ContentPersonalizationSuccess: undefined
  BreastfeedingConfidenceSuccess: { questionnaireId: ArticleId }
  EditBreastfeedingScreen: EntryToEdit
  BadSessionArticles: undefined
  /** Edits the container, or uses it for a bottle. */
  EditVirtualFreezerInventory: {
    data: VirtualFreezerSchema
    isFrom: 'virtualFreezer' | 'bottleTracking'
    /** What the user has entered on the bottle screen already. */
    feed?: { babyId?: string; trackAt?: number; pictureId?: string }
  }
  /** One chapter of a pump model's tutorial, as it was downloaded for the user's locale. */
  BleQuickStartScreen: PumpModel & { locale: string; chaptersId: string }
  BleFrontPanelScreen: PumpModel
  PairedPumpListScreen: undefined
  ChangePassword: undefined
  OfflineSessionScreen: { trackingIds: string[] }
  TrackingScreen: undefined
  /** `index` is the position of the picture to show first. */
  IndividualPictureScreen: { index: number; imageData: Tracking[] }
  FancyConfigurationScreen: undefined
  FancyPreviewScreen: { data: { badgeImage: BadgeName; fancyText: string } }
  InvitationCodeScreen: undefined
  SupportedWatchesScreen: undefined
  ManualPumpsScreen: PumpModel
  PictureTrackingScreen: undefined
  EditPictureTrackingScreen: EntryToEdit
  SearchArticles: undefined
}

/** All routes of a signed-in user. The tabs come first. */
export type AppRoutes = { Tabs: NavigatorScreenParams<TabRoutes> | undefined } & AppScreens

/** The screens before the sign-in is complete. */
export type AuthRoutes = {
  StartScreen: undefined
  /** `isActive`: the person is subscribed, and has yet to choose a password. */
  LoginScreen2: { username: string; isActive?: boolean }
  SignUpScreen: { emailId?: string } | undefined
  /** During a sign-up, what the profile already holds is filled in. */
  ProfileSetupScreen: { isSignUp?: boolean } | undefined
  OptedSetupScreen: { isSignUp?: boolean; market?: string; loadUserProfile?: boolean } | undefined
  PumpSetupScreen: { market?: string; loadUserProfile?: boolean } | undefined
  WelcomeScreen: undefined
  LegalTermsConditions: undefined
  LoginScreen1: undefined
  /** The mother's name. */
  NewWelcomeScreen: { name?: string } | undefined
}

/** Every route that can be navigated to. */
export type Routes = { Tabs: undefined } & { [Name in TabName]: undefined } & TabScreens &
  AppScreens &
  AuthRoutes

export type RouteName = keyof Routes

/** The routes that show a screen themselves; the others lead to a tab's. */
export type ScreenName = Exclude<RouteName, 'Tabs' | TabName>

/** The parameters of a route as the last argument of a call: left out where the route can do without. */
export type ParametersOf<Name extends RouteName> = undefined extends Routes[Name]
  ? [parameters?: Routes[Name]]
  : [parameters: Routes[Name]]
