/*
 * Shows an amount of coins and, when they are still owed, grants them. Setup stores a total, and
 * the player's close then runs Claim, which flies the coins, adds them to the balance and settles
 * the rewards in process with the offerwall. Show only displays the sum of the credits and leaves
 * _totalRewardsAmount null, so closing grants nothing.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>Shows the coins earned on the offerwall. The player's close claims them; any other leaves them waiting on the map.</summary>
public sealed class OfferwallCompleteDialog : BaseCreditDialog
{
    const double MaxGemsAmountToSpawn = 5;

    Text _titleText = null!, _contentText = null!, _completeText = null!, _earnText = null!;
    Placement _iconRectTransform = null!;
    // Null for a credit, whose coins CreditService has granted already.
    double? _totalRewardsAmount;

    public void Setup(double total)
    {
        _totalRewardsAmount = total;
        Fill(total);
    }

    /// <summary>
    /// Only valid credits with the source trialPay count; a list without any shows 0.
    /// </summary>
    public override void Show(IEnumerable<Credit> credits, string message) =>
        Fill(credits.OfType<DazeVodazCredit>().Sum(credit => credit is { isValid: true, source: "trialPay" } ? credit.amount : 0));

    public override void HandleCloseButtonPress()
    {
        // A dialog that is no longer alive must not claim on a further press.
        if (_totalRewardsAmount is { } total && isAlive)
            Claim(total, OfferwallTapjoy.instance);
        base.HandleCloseButtonPress();
    }

    void Fill(double amount)
    {
        var texts = UILocalizationSettings.main;
        _titleText.text = texts.offerwallCompleteDialogTitle;
        _completeText.text = texts.offerwallCompleteDialogComplete;
        _earnText.text = texts.offerwallCompleteDialogEarn;
        _contentText.text = amount.ToString(CultureInfo.InvariantCulture);
    }

    void Claim(double total, OfferwallTapjoy offerwall)
    {
        // Comes before the grant, so that the offset already hides the new coins when AddCurrency
        // raises the balance.
        FlyCoins(total);
        UserDataService.instance.AddCurrency(UserData.Currency.DazeVodaz, total, new("Offer", "Tapjoy"));
        Vantry.Instance.SendEvent(new ZRWActionEvent("offerWall_claim", "Tapjoy"));
        // Copied first, because the list is cleared before its rewards are reported to the server.
        var claimed = offerwall.offerwallRewardsInProcess.ToArray();
        offerwall.ClearOfferwallRewardsInProcess();
        offerwall.UpdateConsumedRewardsOnServer(claimed);
        // Saved after the grant, so that the save includes the coins.
        GenericStore.instance.SaveAsync(null, StoreServiceType.Remote);
    }

    // The HUD shows the old amount until the first coin lands.
    void FlyCoins(double total)
    {
        // Where nothing can fly, no offset is set and the new balance shows at once. A total of 0
        // would spawn no coin, and so none whose landing clears the offset.
        if (total <= 0 || LootHudManager.current is not { } hud || LootType.dazevodaz is not { } coins
            || coins.GetLootTarget() is not { } purse)
            return;
        var group = UserDataService.instance.AddCurrencyOffset(UserData.Currency.DazeVodaz, -total);
        var items = new List<LootItemDisplay>();
        // Limits the coins on screen, not the reward: a total of 3 spawns 3, 2.5 also spawns 3,
        // and 200 spawns 5.
        while (items.Count < Math.Min(total, MaxGemsAmountToSpawn))
            items.Add(LootItemDisplay.SpawnLootItem(hud, coins.displaySprite, _iconRectTransform.worldPosition, "Products", null, () =>
            {
                UserDataService.instance.ClearCurrencyOffset(group);
                AudioController.instance.PlayOneShot(coins.GetCollectedSound(), 1);
            }));
        TaskManager.CreateTask(LootExplosion.ExplosionRoutine(coins, items, purse)).Start();
    }
}
