/*
 * Declares the texts that the game's interface shows, grouped by the dialog, screen or feature
 * that they belong to. Every field starts with an empty object of its own, so a reader finds an
 * object and not null even for a text that nobody has filled in; a new field needs the same
 * initializer to keep that rule. Single texts are public and can be read directly from the
 * settings object. The few lists of type RandomLocalizedStringArray are private, so only code of
 * this class can reach them. Nothing is looked up or formatted here.
 */
namespace Gildenrow;

public sealed partial class UILocalizationSettings
{
    // Loading, errors and restarts
    public LocalizableString loadingDatas = new(), loadingEvents = new(), error = new(), cannotLoadPlayer = new(), reloadGame = new(),
        changedLocalization = new(), cannotContactStore = new(),
        cannotContactServer = new(), clockOutOfSync = new(), reloadGameTitle = new(),
        reloadButton = new(), sessionKeyInvalidReloadGame = new(), massRebootForcedMessage = new(), restartPromptTitle = new(),
        restartPromptDescription = new(), restartPromptYesLabel = new(), restartPromptNoLabel = new(), seasonPromoPriceNotAvailable = new();

    // Last-chance dialog
    public LocalizableString lastChanceDialogTitle = new(), lastChanceDialogButtonText = new(), lastChanceDialogContent = new();

    // Free promotions and season-pass purchase
    public LocalizableString freePromoBuyText = new(), freePromoPurchaseValue = new(),
        promoUnlockCard = new(), seasonPassBuyButtonNoProduct = new(),
        seasonPassPurchaseScreenClaimButton = new(), seasonPassPurchaseRewardQuantityFormat = new(),
        seasonPassDailyTask = new(), seasonPassQuest = new(), seasonPassRepeatingTask = new(),
        seasonPassAssetBundleVersionUpdateTitle = new(),
        seasonPassAssetBundleVersionUpdateMessage = new(), seasonPassNotReady = new(), seasonPassAlreadyBought = new();

    // Common words and buttons
    public LocalizableString collect = new(), claim = new(), done = new(), okButton = new(), cancelButton = new(), yes = new(), no = new(),
        doIt = new(), gotIt = new(), buyNow = new(), noThanks = new(), complete = new(), unlock = new(), locked = new(), upgrade = new(),
        view = new(), season = new(), @event = new(), buyCards = new(), buyTrunks = new(), toTheCustomers = new(), allRight = new(), availableSoon = new(),
        notApplicable = new(), unavailable = new();

    // Levels, and what a card is good for
    public LocalizableString levelFormat = new(), cardBonuses = new(), cardBonusesOnceUnlocked = new(), timeSkip = new(), requirementFormat = new(),
        cardTopLevel = new();

    // Item kinds
    public LocalizableString itemRandom = new(), itemCard = new(), itemUnlock = new(), itemCharacter = new(), itemRepeater = new(),
        itemCostume = new(), itemBusiness = new();

    // Leaderboard
    public LocalizableString leaderboardRank = new(), leaderboardSingleRank = new(), leaderboardRewards = new();

    // Login rewards
    public LocalizableString loginRewardGetErrorTitle = new(), loginRewardGetErrorBody = new(), loginRewardSaveErrorTitle = new(),
        loginRewardSaveErrorContent = new(), openLoginRewardsButtonText = new(), loginRewardsEventButtonNotificationText = new(),
        claimLoginRewardsButtonText = new(), nextLoginRewardCollectTimerFormat = new(), resetLoginRewardsTimerFormat = new(),
        collectLoginRewardExpiresTimerFormat = new(), loginRewardsPopupTitleFormat = new(), loginRewardsPopupSubTitleText = new(),
        loginRewardDisplayTitleFormat = new(), loginRewardCardDialogTitleText = new(), loginRewardCardDialogBodyText = new(),
        loginRewardCardDialogButtonText = new();

    // Coming soon
    public LocalizableString comingSoonButtonTitle = new(), comingSoonPopupTitle = new(), comingSoonSeasonRequirementFormat = new();

    // Game services and device linking
    public LocalizableString gameServicesMismatchTitle = new(),
        gameServicesMismatchContent = new(), gameServicesDisconnectedContent = new(),
        gameServicesDisconnectedTitle = new(), linkDeviceDialogTitle = new(), linkDeviceDialogChoosePlatformContent = new(),
        linkDeviceDialogAndroidDeviceType = new(), linkDeviceDialogIOSDeviceType = new(), linkDeviceDialogOtherDeviceType = new(),
        linkDeviceTransferDialogContent = new(), linkDeviceDialogOldDeviceButton = new(), linkDeviceDialogNewDeviceButton = new(),
        linkNewDeviceDialogInputPrompt = new(), linkNewDeviceDialogInputPlaceholder = new(), linkSamePlatformAndroidContent = new(),
        linkSamePlatformIOSContent = new(), linkOldDeviceDialogContent = new(), linkOldDeviceDialogCodeLabel = new(),
        linkOldDeviceDialogValidityTitle = new(),
        linkDeviceWithCodeConfirmationDialogContent = new(), linkDeviceWithCodeOkButtonLabel = new(),
        linkDeviceConfirmationAndroidDialogContent = new(),
        linkDeviceConfirmationIOSDialogContent = new(), savedDataSelectionNewGameLabel = new(),
        linkOldDeviceDialogExpiryTimer = new(), linkOldDeviceDialogNotes = new(),
        linkCodeExpiredDialogContent = new(), linkCodeAlreadyUsed = new(),
        linkCodeGenerationFailed = new(), linkCodeRejectedByServer = new(), linkCodeRejectedIncorrectSourceByServer = new(),
        linkAlreadyExistForThisDevice = new(), linkFailedToUpdateExistingLink = new(), linkDeviceSuccessfulContent = new(),
        linkGameServicesPromptTitle = new(), linkGameServicesPromptAndroidContent = new(), linkGameServicesPromptIOSContent = new(),
        linkGameServicesHowToTitle = new(), linkGameServicesHowToAndroidContent = new(), linkGameServicesHowToIOSContent = new(),
        linkFailedTitle = new();

    // Currency names
    public LocalizableString cashName = new(), dazevodazName = new(), dazevodazNameSingular = new();

    // Goal display, HUD buttons, customers
    public LocalizableString goalDisplaySeasonTitle = new(), hudButtonUnlockMessage = new(), maxCustomerText = new(),
        nameComesInSeason = new(), nameComesFirst = new(), nameNeedsConnection = new(), goalStillToGo = new(), noFilmNow = new();

    // Character, costume, shard and repeater cards
    public LocalizableString upgradeCharacterCardRarity = new(),
        upgradeCharacterCardLevel = new(), upgradeCharacterCardAllBusinesses = new(),
        upgradeCharacterCardTapPower = new(), upgradeCharacterUnlockSeason = new(), upgradeCharacterViewCostumeBonuses = new(),
        upgradeCharacterNoCostumes = new(), upgradeCharacterNoEventCostumes = new(), legendaryEarningCardsTitle = new(),
        legendaryEarningCardsDescription = new(), goToEvent = new(), eventExpiredHeader = new(), eventExpiredDescription = new(),
        characterLockedDescription = new(), defaultCostumeDisplayName = new(),
        newCostumeDialogTitle = new(), noCostumeBonusDescription = new(),
        characterLockedCostumeDescription = new(), characterLockedShardDescription = new(), shardConversionInfoDescription = new(),
        shardConversionDialogTitle = new(), shardConversionDialogDescription = new(), repeaterTypeFormat = new(), repeaterCollectIn = new(),
        goToRepeater = new(), newRepeatersTitleFormat = new(), unlockReadyDialogTitle = new(), unlockReadyButton = new();

    // Business upgrade and statistics
    public LocalizableString upgradeBusinessStats = new(), upgradeBusinessPayout = new(), upgradeBusinessPayoutPerSec = new(),
        upgradeButtonMaxLevelReached = new(), upgradeButtonFree = new(), allStatsTitle = new(), allStatsCashPerSec = new();

    // Welcome back
    public LocalizableString welcomeBackAdButtonText = new(), welcomeBackTitle = new(),
        welcomeBackAdTitle = new(), welcomeBackYouWereGone = new(),
        welcomeBackYouEarned = new(), welcomeBackWhileYouWereAway = new(), welcomeBackAdYouWereGone = new(), welcomeBackAdYouEarned = new(),
        welcomeBackAdWhileYouWereAway = new(), welcomeBackAdResultTitle = new(), welcomeBackAdResultText = new();

    // Trunk cards
    public LocalizableString trunkCardCashReceived = new(), trunkCardCrateItemCount = new(), trunkCardGuaranteedItem = new();

    // Goal dialogs
    public LocalizableString newGoalDialogTitle = new(), newGoalDialogAmountNotMetFormatting = new(), newGoalDialogAmountFormatting = new(),
        goalClaimedTitle = new(), goalClaimedNewCharacter = new(), goalClaimedCrate = new(), goalClaimedCardsSingle = new(),
        goalClaimedCardsMultiple = new(), goalClaimedCurrencySingle = new(), goalClaimedCurrencyMultiple = new();

    // Boss fight and season end
    public LocalizableString bossFightDialogFight = new(), bossFightDialogTimeUp = new(),
        bossFightDialogWin = new(), endSeasonDialogTitle = new(),
        endSeasonDialogNoButton = new(), endSeasonDialogYesButton = new(), endSeasonDialogTip = new();

    // Settings dialog
    public LocalizableString settingsDialogTitle = new(), settingsDialogOnLabel = new(), settingsDialogOffLabel = new(),
        settingsDialogHelpButton = new(), settingsDialogRateUsButton = new(), settingsDialogMoreGamesButton = new(),
        settingsDialogRewardsButton = new(), settingsDialogCreditsButton = new(), settingsDialogPrivacyPolicyButton = new(),
        settingsDialogTermsOfServiceButton = new(), settingsDialogCopyIDToClipboardButton = new(),
        settingsDialogCopyIDToClipboardSuccessFeedback = new(),
        settingsDialogUserIDLabel = new(), settingsDialogGameServicesIDLabel = new(), settingsDialogNotConnected = new(),
        settingsDialogVersionLabel = new(), settingsDialogServerVersionLabel = new(), settingsDialogAssetVersionLabel = new(),
        settingsDialogMyAccountLabel = new(), settingsDialogFreeDazevodazLabel = new();

    // Crate drop rates
    public LocalizableString crateDropRatesTitle = new(), crateDropRatesMessage = new(),
        rewardOdds = new(), upToText = new(), currenciesText = new(),
        cardsText = new();

    // Help dialog
    public LocalizableString helpDialogTitle = new(), helpDialogSupportButton = new(), helpDialogRestorePurchasesButton = new(),
        helpDialogAdTrackingLabel = new(), helpDialogAdTrackingButtonOptInText = new(), helpDialogAdTrackingButtonOptOutText = new(),
        helpDialogDeviceIdTitle = new(), helpDialogDeviceIdContent = new();

    // Notification permission dialog
    public LocalizableString notificationDialogTitle = new(), notificationDialogContent = new(), notificationDialogContentElement1 = new(),
        notificationDialogContentElement2 = new(), notificationDialogContentElement3 = new(), notificationDialogContinue = new(),
        notificationDialogDecline = new(), notificationDialogTurnOnNotifications = new();

    // Server credit dialog
    public LocalizableString creditDialogTitle = new(), creditDialogOkButton = new(),
        creditDialogCharacter = new(), creditDialogRepeater = new(),
        creditDialogCardAmount = new(), creditDialogShardAmount = new(), creditDialogGoalText = new(), creditDialogCostume = new(),
        creditDialogAvatar = new();

    // Credits screen
    public LocalizableString creditsDialogTitle = new(), creditsDialogDeveloper = new(),
        creditsDialogAudio = new(), creditsDialogWriting = new(),
        creditsDialogFontTitle = new(), creditsDialogFontContent = new();

    // Offerwall
    public LocalizableString offerwallBannerMainTitle = new(), offerwallBannerButtonText = new(), offerwallInfoDialogTitle = new(),
        offerwallInfoDialogGeneralContent = new(), offerwallInfoDialogConnectionIssueContent = new(),
        offerwallInfoDialogConfirmationButton = new(),
        offerwallCompleteDialogTitle = new(), offerwallCompleteDialogContentFormat = new(), offerwallCompleteDialogComplete = new(),
        offerwallCompleteDialogEarn = new();

    // Free offers
    public LocalizableString freeOffersDialogTitle = new(),
        freeOffersDialogFacebookDescription = new(), freeOffersDialogTwitterDescription = new(),
        freeOffersDialogInstagramDescription = new(),
        freeOffersDialogEmailSignupDescription = new(), freeOffersDialogOfferWallDescription = new(),
        freeOffersDialogCreditMessage = new();

    // Restore purchases
    public LocalizableString restorePurchasesDialogTitle = new(),
        restorePurchasesDialogContent = new(), restorePurchasesErrorDialogTitle = new(),
        restorePurchasesErrorDialogContent = new(), restorePurchasesSuccessDialogTitle = new(),
        restorePurchasesSuccessDialogContent = new();

    // Boss event
    public LocalizableString bossEventDialogTitle = new(), bossEventDialogStealingText = new(),
        bossEventDialogTip = new(), bossLoseDialogTip = new();

    // Time skips
    public LocalizableString timeSkipsOwnedTextFormat = new(), timeSkipsOwnedOutOfMaxTimeSkipsTextFormat = new(),
        timeSkipConfirmDialogUseShardTitle = new(), timeSkipConfirmDialogTitle = new(), timeSkipConfirmDialogText = new(),
        timeSkipConfirmButtonText = new(), timeSkipHoursLaterDialogText = new(), timeSkipDaysLaterDialogText = new(),
        timeSkipCompleteHoursDialogText = new(), timeSkipCompleteDaysDialogText = new(), timeSkipCompleteButtonText = new(),
        timeSkipConversionDialogTitleText = new(), timeSkipConversionDialogDescriptionText = new();

    // Rate the game
    public LocalizableString likeGameDialogTitle = new(), likeGameButton = new(), hateGameButton = new(), likeGameContent = new(),
        rateGameDialogTitle = new(), rateGameTapToRate = new(), rateGameButton = new(),
        leaveFeedbackDialogTitle = new(), leaveFeedbackButton = new(),
        dontLeaveFeedbackButton = new(), leaveFeedbackContent = new(), rateLaterDialogTitle = new(), rateLaterButtonNever = new(),
        rateLaterButtonLater = new(), rateLaterContent = new(), nativeRateGameTitle = new(), nativeRateGameContent = new(),
        nativeRateGameYesButton = new(), nativeRateGameNoButton = new();

    // Rarity names
    public LocalizableString rarityCommon = new(), rarityRare = new(), rarityEpic = new(), rarityLegendary = new();

    // Currency names by kind
    public LocalizableString currencyCash = new(), currencyDazeVodaz = new(), currencyLiquors = new(), currencyShards = new(),
        currencyCharacterUnlockShardsFormat = new(), currencyTimeSkipShardsFormat = new();

    // Video ads
    public LocalizableString videoAdsNoAdsAvailableTitle = new(),
        videoAdsNoAdsAvailableContent = new(), videoAdsNoAdsAvailableTitleRewarded = new(),
        videoAdsNoAdsAvailableRewardedContent = new(), videoAdsNoInternetConnectionRewardedContent = new(), videoAdsErrorTitle = new(),
        videoAdsErrorContent = new(), videoAdsUserSkippedTitle = new(),
        videoAdsUserSkippedContent = new(), videoAdsSuccessDialogTitle = new(),
        videoAdSuccessDialogMaximumBonus = new(), videoAdsSuccessDialogOKButton = new(), videoAdConfirmDialogTitle = new(),
        videoAdConfirmDialogContentHeading = new(), videoAdConfirmDialogFor = new(), videoAdConfirmDialogProfitsDoubled = new(),
        videoAdConfirmDialogWatchAnother = new(), videoAdConfirmDialogOKButton = new(), videoAdConfirmDialogAddHours = new();

    // Finale boss
    public LocalizableString finaleSeasonComplete = new();
    /// <summary>
    /// The finale has its own texts beside those of the ordinary boss event further up. Both
    /// outcomes have a title and a content here, and only the defeat has a tip as well. A change to
    /// bossLoseDialogTip therefore doesn't touch bossFinaleLoseDialogTip, and a new wording meant
    /// for both fights has to be entered in both.
    /// </summary>
    public LocalizableString bossFinaleWinDialogTitle = new(), bossFinaleWinDialogContent = new(), bossFinaleLoseDialogTitle = new(),
        bossFinaleLoseDialogContent = new(), bossFinaleLoseDialogTip = new();

    // Add time
    public LocalizableString addTimeDialogTitle = new(), addTimeDialogDescriptionText = new(), addTimeDialogNoButtonText = new();

    // Trades
    public LocalizableString tradeDialogGotItText = new(), tradeDialogNeedItText = new(), tradeDialogYouHaveText = new(),
        tradeDialogYesButtonText = new(), tradeDialogNoButtonText = new(),
        tradeDialogWaitButtonText = new(), tradeCompleteDialogTitleText = new(),
        tradeCompleteDialogOKButtonText = new();

    // Purchases and store
    public LocalizableString purchaseSuccessful = new(), purchaseSuccessfulMessage = new(), purchaseErrorMessage = new(),
        purchaseErrorReloadMessage = new(), free = new(), bestDeal = new();

    // Support help desk (Zendesk)
    public LocalizableString zenDeskTitle = new(), zenDeskContent = new(), zenDeskGetHelp = new(), zenDeskHelpCenter = new(),
        zenDeskCreateTicket = new(), zenDeskViewTickets = new();

    // Goal descriptions
    public LocalizableString goalCashRequired = new(), goalCashCollectRequired = new(), goalLiquorCollectRequired = new(),
        goalSpendLiquorRequired = new(), goalSpendDazeVodazRequired = new(),
        goalCardsCollectRequired = new(), goalBusinessLevelRequired = new(),
        goalNumberOfBusinessLevelRequired = new(), goalCharacterToUpgrade = new(), goalBusinessToUpgrade = new(),
        goalNumberOfBusinessesToUpgrade = new(), goalNumberOfCharactersToUpgrade = new(), goalNumberOfBusinessUpgradesRequired = new(),
        goalNumberOfCharacterUpgradesRequired = new(), goalBusinessToPurchaseAutoCollect = new(), goalTotalCustomersRequired = new(),
        goalCustomersToPurchase = new(), goalBusinessToCollectFrom = new(), goalBusinessToOwn = new(), goalLowCratesToOpen = new(),
        goalMidCratesToOpen = new(), goalHighCratesToOpen = new(), goalTimerCratesToOpen = new(), goalBreakpointCratesToOpen = new(),
        genericCratesToOpen = new(), goalNumberOfTradesRequired = new(), goalCollectFromRepeater = new(), goalCollectFromRepeaters = new();
    /// <summary>
    /// Private and of another type than the goal texts above it: it holds a set of texts instead of
    /// a single one. Code outside this class can't name the field, so a caller needs a member of
    /// the class that hands out a text from it. Like the other fields it starts with an object, not
    /// null.
    /// </summary>
    RandomLocalizedStringArray tips = new();

    // Soft-currency video ads
    public LocalizableString liquorVideoAdsDialogTitle = new(), liquorVideoAdsWatchVideo = new(), liquorVideoAdsWatchNow = new(),
        liquorVideoAdsCancel = new(), liquorVideoAdsHeresLiquor = new();
    /// <summary>
    /// Two separate sets, one for the offer on the map and one for the moment after the award, so
    /// that lines can be added to either without changing the other. Both are private, unlike the
    /// single texts of the video dialog just above, and have to be read through a member of this
    /// class.
    /// </summary>
    RandomLocalizedStringArray mapScreenVideoAdsGetLiquorDialog = new(), mapScreenVideoAdsAwardedLiquorDialog = new();

    // Promotions
    public LocalizableString promoLastChance = new(), promoNewCharacter = new(), promoCardCountFormat = new(), promoValueFormat = new(),
        promoBuyButton = new(), promoDontBuyButton = new(), promoUSDValueFormat = new(), promoNotEnoughCurrencyTitle = new(),
        promoNotEnoughCurrencyMessageFormat = new();

    // Crate confirmation
    public LocalizableString crateConfirmDialogMessage = new(), crateConfirmLiquorAmount = new(), crateConfirmCardAmount = new(),
        crateConfirmCashAmount = new(), crateNotEnough = new(), dropInfo = new(), crateNoSoftCurrencyGivenText = new();

    // Purchases that need no till
    public LocalizableString storeBuyCurrencyFormat = new(), purchaseFailedTitle = new(), purchaseFailedNotEnoughFormat = new(),
        emptyPocketsTitle = new(), webShopGiftFormat = new();

    // Hard-currency upsell
    public LocalizableString dazecoinUpsellTitle = new(), dazecoinUpsellGetDazevodaz = new(), dazecoinUpsellFreeDazevodaz = new();

    // Renovation
    public LocalizableString renovationPurchaseNoWay = new(), renovationPurchaseMissing = new(), renovationTakes = new(), renovationAlsoTakes = new();

    // Exit confirmation
    public LocalizableString confirmExitYup = new(), confirmExitContentText = new(), confirmExitTitle = new();

    // Connection lost
    public LocalizableString connectionLostTitle = new(), connectionLostMessage = new(), connectionLostSignOutTitle = new(),
        connectionLostSignOutMessage = new();

    // Terms of service
    public LocalizableString tosTitle = new(), tosDescription = new(),
        tosTermsButton = new(), tosPrivacyButton = new(), tosAcceptButton = new();

    // Previous event rewards and news
    public LocalizableString collectPreviousRewardsButton = new(), collectPreviousRewardsDialogTitle = new(),
        collectPreviousRewardsDialogLiquorBonusTitle = new(), collectPreviousRewardsDialogButton = new(), newsButtonText = new();

    // Platform sign-in
    public LocalizableString signInTitle = new(), signInButton = new(),
        signInContent = new(), connectedContent = new(), connectedTitle = new(),
        connectedAchievementsButton = new(), connectedSignOutButton = new(),
        signOutConfirmationTitle = new(), signOutConfirmationButton = new(),
        stayConnectedButton = new(), signOutConfirmationContent = new(), signedOutContent = new(), accountDetailsError = new();

    // Subscriptions
    public LocalizableString subscribePromptFirstDescription = new(),
        subscribePromptButtonText = new(), activeSubscriptionPaymentInformation = new(),
        subscriptionFirstTimePurchaseButtonText = new(),
        subscriptionFirstTimePurchaseDescription = new(), lapsedSubscriptionFirstDescription = new(),
        lapsedSubscriptionButtonText = new(), activeSubscriptionFirstDescription = new(), activeSubscriptionTimerTitle = new(),
        activeSubscriptionButtonText = new(), activeSubscriptionSubscribedSinceText = new(), iOSStoreAccountName = new(),
        googleStoreAccountName = new(), subscriptionInfoText = new(),
        subscriptionBannerSubTitle = new(), subscriptionBannerDescription = new(),
        subscriptionBannerBtnText = new(), subscriptionOwnedBannerBtnText = new();

    // Floating ad
    public LocalizableString floatingAdDialogTitle = new(), floatingAdCollectWithoutAdButton = new(), floatingAdCollectWithAdButton = new();

    // Name change
    public LocalizableString nameChangeDialogChangeNameWithCostButtonText = new(), nameChangeDialogChangeNameForFreeButtonText = new(),
        nameChangeDialogFirstNameButtonText = new(), nameChangeDialogFirstNameTitle = new(), nameChangeDialogLettersOnly = new(),
        nameChangeDialogUndrawable = new();

    // Web shop (Xsolla)
    public LocalizableString defaultXsollaTitle = new(), defaultXsollaDescriptionDialog = new();
}
