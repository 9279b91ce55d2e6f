/*
 * Runs short dialog flows: opening a crate, telling of a conversion, reporting a failed purchase,
 * and offering the sign-in to the game services. The crate flows grant the rewards first and show
 * them afterwards. Apart from the purchase error, which nobody waits for, the dialogs go through
 * ShowDialogThen, whose callback on close carries the flow on. The sign-in is a chain of such
 * callbacks, and LoginToGameServicesIfNeeded waits as a routine until the chain calls finish.
 */
namespace Gildenrow;

// Small flows that several parts of the game need as one call.
public sealed partial class ScreenManager
{
    public void RewardAndShowCrateDialog(ICrate crateData, string sourceForVantry, string subSourceForVantry, string rewardSource,
        string itemTypeForVantry, string itemNameForVantry, bool sourceIsIAP, Action<CrateDialog?>? closeCallback = null)
    {
        // Read before the crate is opened, so what the opening grants can't change the figure that
        // the dialog shows.
        var idleCurrency = crateData.GetCrateRewardIdleCurrency();
        var rewards = sourceIsIAP
            ? CrateOpener.Open(crateData, sourceForVantry, subSourceForVantry, itemTypeForVantry, itemNameForVantry)
            : CrateOpener.Open(crateData, rewardSource, sourceForVantry, crateData.crateType.ToString(), crateData.name, content);
        ShowCrateDialog(idleCurrency, rewards, crateData, sourceForVantry, subSourceForVantry, itemNameForVantry, closeCallback);
    }

    /// <summary>Shows a crate whose rewards are granted already.</summary>
    public void ShowCrateDialog(double idleCurrency, List<CrateItemDataBase> rewards, ICrate crate, string sourceForVantry,
        string subSourceForVantry, string itemNameForVantry, Action<CrateDialog?>? closeCallback = null) => ShowDialogThen("CrateDialog",
        dialog => dialog.Show(idleCurrency, rewards, crate, sourceForVantry, subSourceForVantry, itemNameForVantry),
        HoldBackMoney(rewards) + closeCallback);

    // The purses count it once the player has seen it.
    static Action<CrateDialog?> HoldBackMoney(List<CrateItemDataBase> rewards)
    {
        var service = UserDataService.instance;
        // ToList matters: it sets the offsets now, before the dialog is asked for. A bare Select
        // would run at the close, within the ForEach, and the purse would show the money too
        // early. A reward of 50 gives an offset of -50, so the purse seems unchanged although the
        // 50 are granted.
        var groups = rewards.OfType<CurrencyCrateItemData>()
            .Select(item => service.AddCurrencyOffset(item.GetCurrencyType(), -item.generatedQuantity)).ToList();
        // Stands first in the sum that ShowCrateDialog builds, so the caller's closeCallback finds
        // the offsets cleared.
        return _ => groups.ForEach(service.ClearCurrencyOffset);
    }

    public void RewardAndShowFinaleCrateDialog(CrateData crateData, string sourceForVantry, string subSourceForVantry, string rewardSource,
        string itemTypeForVantry, string itemNameForVantry, bool sourceIsIAP, Action<FinaleCrateDialog?>? closeCallback = null)
    {
        var idleCurrency = crateData.GetCrateRewardIdleCurrency();
        var rewards = sourceIsIAP
            ? CrateOpener.Open(crateData, sourceForVantry, subSourceForVantry, itemTypeForVantry, itemNameForVantry)
            : CrateOpener.Open(crateData, rewardSource, sourceForVantry, crateData.crateType.ToString(), crateData.name);
        ShowDialogThen("FinaleCrateDialog", dialog =>
        {
            dialog.Show(idleCurrency, rewards, crateData, "Finale Boss Fight", "", "");
            dialog.AdvanceSequence();
        }, closeCallback, showOverlay: false);
    }

    public void ShowConversionDialog(ConversionResult conversionResult, Action<DialogBase?>? onDialogClosed = null) =>
        ShowDialogThen<ConversionDialog>("ConversionDialog", dialog => Fill(dialog, conversionResult), onDialogClosed);

    /// <summary>
    /// Shared with RevealCharacter, so that a conversion reads the same after a reveal as on its
    /// own.
    /// </summary>
    static void Fill(ConversionDialog dialog, ConversionResult result)
    {
        var texts = UILocalizationSettings.main;
        dialog.Setup(texts.shardConversionDialogTitle, texts.shardConversionDialogDescription, result);
    }

    public void ShowTimeSkipShardCoversionDialog(
        IShardData shardData, TimeSkipShardFallback fallbackData, Action<DialogBase?>? onDialogClosed = null)
    {
        var texts = UILocalizationSettings.main;
        ShowDialogThen<TimeSkipShardConversionDialog>("TimeSkipShardConversionDialog", dialog => dialog.Setup(
            texts.timeSkipConversionDialogTitleText, texts.timeSkipConversionDialogDescriptionText,
            shardData, fallbackData), onDialogClosed);
    }

    public void ShowBasicPurchaseErrorDialog(PurchaseError purchaseError)
    {
        var texts = UILocalizationSettings.main;
        // These two types get the message about reloading, the others the general one. Either text
        // takes the type as its argument.
        var message = purchaseError.type is PurchaseError.Type.DuplicateTransaction or PurchaseError.Type.ConnectionError
            ? texts.purchaseErrorReloadMessage : texts.purchaseErrorMessage;
        ShowDialogAsync<BasicDialog>("BasicDialog", true, false, dialog =>
            dialog.Initialize(texts.error, message.FormatLocalized(purchaseError.type), texts.okButton));
    }

    /// <summary>Invites the player, once, to sign in to the platform's game services.</summary>
    public IEnumerator LoginToGameServicesIfNeeded(Action? onFinished)
    {
        var player = UserData.current!;
        // The comparison with false matters: without a PlatformSyncService the result is null, and
        // the player isn't asked.
        if (player.seasonIndex >= DataManager.instance.coreConfigurationData.minSeasonForGameServicePrompt
            && !player.havePromptedForGameServiceLogin && PlatformSyncService.current?.IsPlayerAuthenticated() == false)
        {
            yield return Until.Called(OfferGameServices);
            // Set after the whole flow has ended, whatever the player chose. If the game is closed
            // while the question is open, the flag is still false.
            player.havePromptedForGameServiceLogin = true;
            GenericStore.instance?.SaveAsync(null, StoreServiceType.Remote);
        }
        onFinished?.Invoke();
    }

    void OfferGameServices(Action finish)
    {
        // The buttons open nothing themselves: they swap what next points to, and the close then
        // calls it. So the following dialog comes after this one has closed, and a close without a
        // choice falls back to finish. The last lambda reads next at the close; handing over next
        // itself would fix it to finish.
        var (texts, next) = (UILocalizationSettings.main, finish);
        ShowDialogThen<BasicDialog>("BasicDialog", dialog => dialog.Initialize(
            texts.linkGameServicesPromptTitle, texts.linkGameServicesPromptAndroidContent, texts.okButton,
            () => next = () => ShowHowToFindGameServicesDialog(texts.linkGameServicesHowToTitle, _ => finish()),
            () => next = () => SignInToGameServices(finish)), () => next());
    }

    void SignInToGameServices(Action finish) => PlatformSyncService.instance.AuthenticateWithGameServices((hasSucceeded, _) =>
    {
        if (!hasSucceeded)
        {
            // Closing the hint calls finish, so the waiting routine goes on after a failed sign-in
            // too.
            ShowHowToFindGameServicesDialog(UILocalizationSettings.main.linkFailedTitle, _ => finish());
            return;
        }
        finish();
        PlatformSyncService.instance.RequestGameServicesConnection();
    });

    public void ShowHowToFindGameServicesDialog(LocalizableString title, Action<DialogBase?>? onClosed = null)
    {
        var texts = UILocalizationSettings.main;
        ShowDialogThen<BasicDialog>("BasicDialog", dialog => dialog.Initialize(
            title, texts.linkGameServicesHowToAndroidContent, texts.okButton, hideCancel: true), onClosed);
    }
}
