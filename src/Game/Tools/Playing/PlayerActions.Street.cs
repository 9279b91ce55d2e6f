/*
 * Plays the street: collects cash, buys customers and builds businesses. An action takes a
 * business's display name, finds its map panel again through OfPanel, and calls or taps what the
 * panel exposes. Whole-street passes turn the panels into names first and then run one action for
 * each. Buying a business collects until the HUD shows enough cash, taps the buy button and closes
 * the dialog that follows.
 */
using static Gildenrow.Engine.ObjDriver;

namespace Gildenrow;

// Collecting, building and adding customers. Businesses go by the names that the player reads.
public static partial class PlayerActions
{
    public static IEnumerator CollectBusinessCash(string businessToCollectFrom)
    {
        // Waits until the street has panels, because the lookup by name below needs them in the
        // scene.
        yield return WaitForObjsWhichContains(By.COMPONENT, nameof(MapPanelItem), 30);
        var button = OfPanel<SceneObject>(businessToCollectFrom, nameof(MapPanelItem.collectButton));
        Tap(button);
        Log.Info("Collection Button Active State:" + button.activeSelf);
        yield return Pause(2);
    }

    public static IEnumerator CollectTotalNumIdleCurrency()
    {
        new GoalStub(Easy).PrintGoalInfo();
        yield return CollectFrom(Panels());
    }

    /// <summary>One pass over the street: customers where they can be paid, else the cash.</summary>
    public static IEnumerator HavexCustomers()
    {
        var goal = new GoalStub(Easy);
        goal.PrintGoalInfo();
        Log.Info($"Customers Required: {goal.GetTotalCustomersRequired}");
        // The choice is made as each business is reached, so cash spent or collected earlier in
        // the pass counts.
        foreach (var business in Panels().Select(NameOf))
            yield return ButtonInteractable(SignOf(business)) ? PurchaseCustomer(business) : CollectBusinessCash(business);
    }

    public static IEnumerator PurchaseCustomer(string businessToCollectFrom)
    {
        // The mode is set before the sign is looked at, so the button's state and the tap both go
        // by the maximum quantity.
        TriggerMaxBuy();
        var sign = SignOf(businessToCollectFrom);
        Log.Info("Customer Purchase interactable Button" + ButtonInteractable(sign));
        // Without a usable sign this call buys nothing: it collects from the same business and
        // waits, and the purchase is left to a later call. Callers therefore repeat it until their
        // goal is met.
        if (ButtonInteractable(sign))
            Tap(sign);
        else
        {
            yield return CollectBusinessCash(businessToCollectFrom);
            yield return Pause(10);
        }
        yield return Pause(3);
    }

    public static void TriggerMaxBuy()
    {
        var button = Find<MultiBuyButton>();
        // The button shows its mode as a word, which stands in for a sprite name.
        var shown = CallComponentMethod<string>(button, nameof(MultiBuyButton), nameof(MultiBuyButton.shownQuantity));
        Log.Info("Sprite name: " + shown);
        // Compares with the word "MAX" from Names, and leaves the button untouched when it already
        // shows that.
        if (shown != Ours("QuantityMax"))
            Tap(button);
    }

    public static IEnumerator PurchaseBusiness(string nameOfBusinessToOwn, double businessToOwnAmt)
    {
        Log.Info("Business Name:" + nameOfBusinessToOwn);
        Log.Info($"Business Amt:{businessToOwnAmt}");
        // The amount is a cash price here, so it is compared with the full figure: "1.23 Million"
        // has to count as 1,230,000 and not as 1.23. With enough cash at the start, nothing is
        // collected.
        while (TestPlayerData.PlayerCashInFull < businessToOwnAmt)
        {
            Log.Info($"TestPlayer Before : {TestPlayerData.PlayerCashInFull}");
            // Asked for again in each round, since the businesses with cash to collect change as
            // time passes.
            var waiting = Helper.GetAllCollectableBusinesses();
            Log.Info("Count for Biz" + waiting.Count);
            Log.Info("Count for Biz" + Panels().Count);
            yield return CollectFrom(waiting);
            yield return Pause(5.5f);
            Log.Info($"TestPlayer after : {TestPlayerData.PlayerCashInFull}");
        }
        TapBusinessPurchaseBtn(nameOfBusinessToOwn);
        yield return HandleNewBusinessDialog();
        Log.Info("Cash: " + TestPlayerData.PlayerCash);
        Log.Info("SoftCurrency: " + TestPlayerData.PlayerSoftCurrency);
        Log.Info("HardCurrency: " + TestPlayerData.PlayerHardCurrency);
        yield return null;
    }

    public static void TapBusinessPurchaseBtn(string nameOfBusinessToOwn) =>
        Tap(OfPanel<Button>(nameOfBusinessToOwn, nameof(MapPanelItem.buyButton)).sceneObject);

    public static IEnumerator HandleNewBusinessDialog()
    {
        yield return WaitFor<NewBusinessDialog>(40);
        // Saved before the wait for the continue button, which puts its own find into AwaitedObj.
        // The back press must go to the dialog and not to that button.
        var dialog = AwaitedObj;
        yield return WaitForObject(By.NAME, Ours("Continue button"), 30);
        PressBack<NewBusinessDialog>(dialog);
        yield return Pause(1);
    }

    /// <summary>
    /// Lazy: a panel's name is read, and its collection created, only when the enumeration gets to
    /// it. An empty list ends at once.
    /// </summary>
    static IEnumerator CollectFrom(List<SceneObject> panels) => panels.Select(NameOf).Select(CollectBusinessCash).GetEnumerator();

    static List<SceneObject> Panels() => FindObjects(By.COMPONENT, nameof(MapPanelItem));
    static SceneObject SignOf(string business) => OfPanel<SceneObject>(business, nameof(MapPanelItem.mainBusinessSign));

    static string NameOf(SceneObject panel) =>
        CallComponentMethod<string>(panel, nameof(MapPanelItem), nameof(MapPanelItem.BusinessDisplayName));

    /// <summary>
    /// The panel is looked up at each call, so no reference to it is kept between steps. T must fit
    /// what the named member gives back.
    /// </summary>
    static T OfPanel<T>(string business, string member) =>
        CallComponentMethod<T>(Helper.GetBusinessGameObjByName(business), nameof(MapPanelItem), member);
}
