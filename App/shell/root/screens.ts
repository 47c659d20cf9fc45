/**
 * The screens of a signed-in user, by the route that shows them; `#/shell/navigation` says what each
 * route takes.
 */
import { type ComponentType } from 'react'

import { ChangePassword } from '#/account'
import { ChecklistDetailScreen, ChecklistScreen } from '#/checklists'
import {
  AlbumScreen,
  FancyConfigurationScreen,
  FancyPreviewScreen,
  IndividualPictureScreen,
} from '#/album'
import {
  ArticleDetailsScreen,
  BadSessionArticles,
  FavouriteArticles,
  ProblemSolver,
  SearchArticles,
} from '#/articles'
import {
  EditBottleTrackingScreen,
  EditBreastfeedingScreen,
  EditContractionScreen,
  EditGrowthScreen,
  EditNappyTrackingScreen,
  EditPictureTrackingScreen,
  EditPumpingScreen,
  EditSleepScreen,
  EditWeightScreen,
} from '#/editing'
import {
  AddBabyScreen,
  AddCareGiverScreen,
  BabiesScreen,
  BabyInfoScreen,
  CaregiverInfoScreen,
  CareGiversScreen,
  InvitationCodeScreen,
  MotherInfoScreen,
} from '#/family'
import {
  BottleTrackingScreen,
  CheckAvailableInventory,
  EditVirtualFreezerInventory,
  FreezerTrackingScreen,
  MoveMilkInventoryScreen,
} from '#/freezer'
import {
  FaqScreen,
  HelpScreen,
  ImprintScreen,
  LegalScreen,
  LegalTermsConditions,
  LicensesScreen,
} from '#/help'
import { MyBabyScreen, ShopScreen } from '#/home'
import { AddReminderScreen, EditReminderScreen, ReminderScreen } from '#/notifications'
import {
  BleConnectionCompleteScreen,
  BleDevicesListScreen,
  BleFrontPanelScreen,
  BlePairingScreen,
  BlePumpDetailScreen,
  BleQuickStartScreen,
  BleScannedDevicesList,
  BleSelectedDeviceScreen,
  BleSetupScreen,
  ManualPumpsScreen,
  MorePumpListScreen,
  OfflineSessionScreen,
  PairedPumpListScreen,
  SupportedWatchesScreen,
} from '#/pumps'
import {
  BreastfeedingConfidenceScreen,
  BreastfeedingConfidenceSuccess,
  ContentPersonalizationScreen,
  ContentPersonalizationSuccess,
  TestsScreen,
} from '#/questionnaires'
import { BreastFeedingPumpingScreen, BreastFeedingScreen } from '#/sessions'
import {
  Feedback,
  Measurements,
  MoreScreen,
  Notifications,
  SettingScreen,
  Settings,
  VoiceControlTutorial,
} from '#/settings'
import { type AppScreens, type TabScreens } from '#/shell/navigation'
import { StatsExportListScreen, StatsScreen } from '#/stats'
import {
  ContractionScreen,
  GrowthScreen,
  NappyTrackingScreen,
  PictureTrackingScreen,
  SleepScreen,
  TrackingScreen,
  WeightScreen,
} from '#/tracking'

/** Every route has its line. The function keeps the screen's code from running before it is opened. */
type ScreensOf<Table> = Readonly<Record<keyof Table, () => ComponentType>>

export const tabScreens: ScreensOf<TabScreens> = {
  MyBabyScreen: () => MyBabyScreen,
  StatsScreen: () => StatsScreen,
  ShopScreen: () => ShopScreen,
  AlbumScreen: () => AlbumScreen,
  MoreScreen: () => MoreScreen,
}

export const screens: ScreensOf<AppScreens> = {
  AddBabyScreen: () => AddBabyScreen,
  AddCareGiverScreen: () => AddCareGiverScreen,
  BabiesScreen: () => BabiesScreen,
  BabyInfoScreen: () => BabyInfoScreen,
  CaregiverInfoScreen: () => CaregiverInfoScreen,
  CareGiversScreen: () => CareGiversScreen,
  InvitationCodeScreen: () => InvitationCodeScreen,
  MotherInfoScreen: () => MotherInfoScreen,
  SettingScreen: () => SettingScreen,
  Languages: () => Settings,
  Notifications: () => Notifications,
  Measurements: () => Measurements,
  Feedback: () => Feedback,
  VoiceControlTutorial: () => VoiceControlTutorial,
  StatsExportListScreen: () => StatsExportListScreen,
  ArticleDetailsScreen: () => ArticleDetailsScreen,
  SearchArticles: () => SearchArticles,
  FavouriteArticles: () => FavouriteArticles,
  ProblemSolver: () => ProblemSolver,
  BadSessionArticles: () => BadSessionArticles,
  TestsScreen: () => TestsScreen,
  BreastfeedingConfidenceScreen: () => BreastfeedingConfidenceScreen,
  BreastfeedingConfidenceSuccess: () => BreastfeedingConfidenceSuccess,
  ContentPersonalizationScreen: () => ContentPersonalizationScreen,
  ContentPersonalizationSuccess: () => ContentPersonalizationSuccess,
  ChecklistScreen: () => ChecklistScreen,
  ChecklistDetailScreen: () => ChecklistDetailScreen,
  HelpScreen: () => HelpScreen,
  FaqScreen: () => FaqScreen,
  LegalScreen: () => LegalScreen,
  LegalTermsConditions: () => LegalTermsConditions,
  ImprintScreen: () => ImprintScreen,
  LicensesScreen: () => LicensesScreen,
  FancyConfigurationScreen: () => FancyConfigurationScreen,
  FancyPreviewScreen: () => FancyPreviewScreen,
  IndividualPictureScreen: () => IndividualPictureScreen,
  PictureTrackingScreen: () => PictureTrackingScreen,
  ReminderScreen: () => ReminderScreen,
  AddReminderScreen: () => AddReminderScreen,
  EditReminderScreen: () => EditReminderScreen,
  ChangePassword: () => ChangePassword,
  TrackingScreen: () => TrackingScreen,
  BreastFeedingScreen: () => BreastFeedingScreen,
  BottleTrackingScreen: () => BottleTrackingScreen,
  FreezerTrackingScreen: () => FreezerTrackingScreen,
  CheckAvailableInventory: () => CheckAvailableInventory,
  MoveMilkInventory: () => MoveMilkInventoryScreen,
  EditVirtualFreezerInventory: () => EditVirtualFreezerInventory,
  NappyTrackingScreen: () => NappyTrackingScreen,
  BreastFeedingPumpingScreen: () => BreastFeedingPumpingScreen,
  BleConnectionCompleteScreen: () => BleConnectionCompleteScreen,
  BleDevicesListScreen: () => BleDevicesListScreen,
  BlePairingScreen: () => BlePairingScreen,
  BlePumpDetailScreen: () => BlePumpDetailScreen,
  BleFrontPanelScreen: () => BleFrontPanelScreen,
  BleQuickStartScreen: () => BleQuickStartScreen,
  SupportedWatchesScreen: () => SupportedWatchesScreen,
  BleScannedDevicesList: () => BleScannedDevicesList,
  BleSelectedDeviceScreen: () => BleSelectedDeviceScreen,
  BleSetupScreen: () => BleSetupScreen,
  ManualPumpsScreen: () => ManualPumpsScreen,
  MorePumpListScreen: () => MorePumpListScreen,
  OfflineSessionScreen: () => OfflineSessionScreen,
  PairedPumpListScreen: () => PairedPumpListScreen,
  // A second name for the registration by hand; no press leads to it.
  BleConfirmationScreen: () => ManualPumpsScreen,
  GrowthScreen: () => GrowthScreen,
  WeightScreen: () => WeightScreen,
  EditBottleTrackingScreen: () => EditBottleTrackingScreen,
  EditBreastfeedingScreen: () => EditBreastfeedingScreen,
  EditContractionScreen: () => EditContractionScreen,
  EditGrowthScreen: () => EditGrowthScreen,
  EditNappyTrackingScreen: () => EditNappyTrackingScreen,
  EditPictureTrackingScreen: () => EditPictureTrackingScreen,
  EditPumpingScreen: () => EditPumpingScreen,
  EditSleepScreen: () => EditSleepScreen,
  EditWeightScreen: () => EditWeightScreen,
  SleepScreen: () => SleepScreen,
  ContractionScreen: () => ContractionScreen,
}
