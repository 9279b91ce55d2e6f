/*
 * Carries out presses on the panel's buttons: buying and building, upgrading, collecting and
 * automating. Each method checks that the panel has a business and that the press is allowed, then
 * acts on the business. The business answers with events that Setup has subscribed to: a purchase
 * starts NewBusinessSequence, and a finished building is handed to the map screen.
 */
namespace Gildenrow;

// The panel's buttons. Goals that act for the player call the same methods.
public sealed partial class MapPanelItem
{
    /// <summary>
    /// Without a HudManager the pattern doesn't match false, so presses are allowed.
    /// </summary>
    static bool mayPress => HudManager.current is not { canUseScreenButtons: false } && !isRevealing;

    // Its people and shops lie above the dim then, and a dialog would open below it.
    static bool isRevealing => ScreenManager.current is { inCharacterRevealSequence: true };

    public void BuyButtonTapped()
    {
        if (_business is not { } business || !mayPress || ScreenManager.current is { inBusinessSparkleSequence: true }
            || mapScreen.businessSparkleSequenceActive)
            return;
        Play(sounds => sounds.businessUpgrade);
        // The same button serves two steps: the first press purchases the plot, and a later one
        // builds on it.
        if (business.purchased)
            business.Build(true);
        else
            business.Purchase();
        LootService.current?.InterruptBreakpointSequences();
        UpdateDisplay(true);
    }

    public void UpgradeButtonTapped()
    {
        if (_business is not { } business || !mayPress || mapScreen.businessSparkleSequenceActive || mapScreen.BusinessSparkleActive())
            return;
        Play(sounds => sounds.buyCustomer);
        // The same call as in ShowBuilt, so that the press buys the quantity and price computed
        // for the label.
        var cost = MultiBuyService.instance.GetCost(business, true, out var quantity);
        business.AddCustomers(quantity, cost);
        UpdateDisplay(true);
        _sparkUpgradeAnimator?.SetTrigger("Spark");
        _progressBarAnimator?.SetTrigger("GlowShort");
    }

    /// <summary>The cash is the player's at once; the HUD shows it when the notes have landed.</summary>
    public void CollectPayoutTapped()
    {
        if (_business is not { } business || !business.IsIdleCurrencyWaiting())
            return;
        business.CollectProduction(false);
        var amount = business.GetCurrentPayout();
        var service = UserDataService.instance;
        // The balance grows at once and an equal negative offset hides the gain. With 1000 in cash
        // and a payout of 200 the balance is 1200 and the shown sum 1200 - 200 = 1000, until the
        // last note has landed and the group is cleared.
        service.AddCurrency(UserData.Currency.Cash, amount, content: businessData?.collectionMode ?? UserData.Content.None);
        var group = service.AddCurrencyOffset(UserData.Currency.Cash, -amount);
        var from = _collectButton.placement.worldPosition;
        LootExplosion.Explode(LootType.cash, amount, new(from.X, from.Y, 0, "Products"), new(false, "", ""), new(true, group),
            onAllItemsCollected: () => service.ClearCurrencyOffset(group));
        // The next cycle starts now and doesn't wait for the notes to land.
        business.StartProduction();
        // Hidden directly, so that the bubble doesn't stay until the next refresh.
        _collectButton.sceneObject.SetActive(false);
        Play(sounds => sounds.cashCollect);
    }

    public void BuyAutoCollectTapped()
    {
        if (_business is not { } business || isRevealing)
            return;
        Play(sounds => sounds.openMenu);
        ScreenManager.instance.ShowDialogThen<BuyAutoCollectDialog>("BuyAutoCollectDialog", dialog => dialog.Show(business),
            () => UpdateDisplay(true));
    }

    void OnBusinessPurchased(AbstractBusiness business) => StartRoutine(NewBusinessSequence());
    void OnBusinessBuilt(Business business) => mapScreen.ShowBusinessBuild(business);

    public void BuildBusiness()
    {
        mapScreen.PlayBusinessSparkle(false);
        _levelSpeechBubble.sceneObject.SetActive(_business is { isBuilt: true });
    }

    /// <summary>
    /// Runs from the purchase through the dialog to the story. inNewBusinessPresentation ends with
    /// the dialog, while inNewBusinessPlotPoint and the flag on the screen manager last until the
    /// story is told.
    /// </summary>
    IEnumerator NewBusinessSequence()
    {
        var screens = ScreenManager.instance;
        inNewBusinessPresentation = inNewBusinessPlotPoint = screens.inNewBusinessPresentationSequence = true;
        var story = skin.unlockBusinessPlotPoint;
        // Registered before the dialog opens, although it is told only after the dialog has
        // finished.
        OwedStories.Owe(story);
        try
        {
            screens.ShowDialogThen<NewBusinessDialog>("NewBusinessDialog",
                dialog => dialog.Setup(_business!, () => inNewBusinessPresentation = false), () => inNewBusinessPresentation = false);
            // Either of the two callbacks given to the dialog call clears the flag and lets the
            // routine go on.
            while (inNewBusinessPresentation)
                yield return null;
            if (story != null)
                yield return Until.Called(done => OwedStories.Tell(story, done));
        }
        finally
        {
            // Clears the flags even if the dialog or the story throws, so that nothing keeps
            // waiting for a presentation that has ended.
            inNewBusinessPresentation = inNewBusinessPlotPoint = screens.inNewBusinessPresentationSequence = false;
        }
    }
}
