/*
 * Adds to and takes from balances, and reports the change when the caller says where it came from.
 * Both main methods first refuse what UserData.IsAmount doesn't accept, then change the balance in
 * the progression that ProgressOf picks, and then send either a cash event or a general currency
 * event. The overloads with long parameter lists only pack their arguments into an Origin, while
 * the short methods pass straight to UserData and report nothing. Cash for a new season is set
 * here too, with a floor so that the player doesn't start with nothing.
 */
namespace Gildenrow;

// Every change of a balance that the player should be able to trace goes through here, with where it came from.
public sealed partial class UserDataService
{
    /// <param name="origin">What the reports say of it; without one nothing is reported.</param>
    /// <param name="content">The content whose balance changes; none means the active one. Daze coins belong to the account.</param>
    public void AddCurrency(UserData.Currency currency, double amount, Origin? origin = null,
        UserData.Content content = UserData.Content.None)
    {
        // A refused amount changes no balance and sends no report.
        if (!UserData.IsAmount(amount))
            return;
        user.AddCurrency(currency, amount, ProgressOf(content));
        if (origin == null)
            return;

        var isEvent = IsOfEvent(currency, content);
        // Cash has an event type of its own, which takes neither an item sub-type nor the number
        // of purchases.
        if (currency == UserData.Currency.Cash)
        {
            Vantry.Instance.SendEvent(new ZRWCashInEvent(
                amount, origin.source, origin.subSource, origin.itemType, origin.itemName, origin.itemCount, isEvent));
            return;
        }

        // Puts the event's ID into reports on event currency. With the ID spring, a trade with the
        // sub-source Crate reports "spring | Crate", another source without a sub-source reports
        // "spring", and one that has a sub-source keeps it.
        var subSource = !isEvent ? origin.subSource
            : origin.source == "Trade" ? eventID + " | " + origin.subSource
            : string.IsNullOrEmpty(origin.subSource) ? eventID : origin.subSource;
        var report = new ZRWCurrencyEvent();
        report.AddCurrencyIn(currency, amount, origin.source, subSource, origin.itemType, origin.itemSubType, origin.itemName,
            origin.purchases, origin.itemCount, origin.itemDisplayName, isEvent);
        Vantry.Instance.SendEvent(report);
    }

    /// <summary>Doesn't check that the player can pay: callers do.</summary>
    public void RemoveCurrency(UserData.Currency currency, double amount, Origin? origin = null,
        UserData.Content content = UserData.Content.None)
    {
        if (!UserData.IsAmount(amount))
            return;
        // Daze coins are whole numbers kept on the account, so they take their own way and the
        // content plays no part.
        if (currency == UserData.Currency.DazeVodaz)
            RemoveDazeVodaz(amount);
        else
            user.RemoveCurrency(currency, amount, ProgressOf(content));
        if (origin == null)
            return;

        var isEvent = IsOfEvent(currency, content);
        if (currency == UserData.Currency.Cash)
        {
            Vantry.Instance.SendEvent(new ZRWCashOutEvent(
                amount, origin.source, origin.subSource, origin.itemType, origin.itemName, origin.itemCount, isEvent));
            return;
        }

        var report = new ZRWCurrencyEvent();
        report.AddCurrencyOut(currency, amount, origin.source,
            contentMode == UserData.Content.TimeLimitedEvent ? eventID : origin.subSource, origin.itemType, origin.itemSubType,
            origin.itemName, origin.purchases, origin.itemCount, origin.itemDisplayName, isEvent);
        Vantry.Instance.SendEvent(report);
    }

    /// <summary>
    /// The bool in second place tells this form from the one above. Without sendVantryEvent the
    /// origin is null, so the balance changes silently. Origin takes its arguments in another
    /// order: the item sub-type comes after the two counts. An amount left out is 0.
    /// </summary>
    public void AddCurrency(UserData.Currency currencyType, bool sendVantryEvent, string source = "", string subSource = "",
        string itemType = "", string itemSubType = "", string itemName = "", double amount = 0, string itemDisplayName = "",
        int numPurchases = 0, int itemCountPerPurchase = 0, UserData.Content forceContentType = UserData.Content.None) =>
        AddCurrency(currencyType, amount, !sendVantryEvent ? null : new(
            source, subSource, itemType, itemName, itemCountPerPurchase, numPurchases, itemSubType, itemDisplayName), forceContentType);

    /// <summary>
    /// Packs its arguments as the matching AddCurrency does, and like the form it calls doesn't
    /// check that the player can pay.
    /// </summary>
    public void RemoveCurrency(UserData.Currency currencyType, bool sendVantryEvent, string source = "", string subSource = "",
        string itemType = "", string itemSubType = "", string itemName = "", double amount = 0, string itemDisplayName = "",
        int numPurchases = 0, int itemCountPerPurchase = 0, UserData.Content forceContentType = UserData.Content.None) =>
        RemoveCurrency(currencyType, amount, !sendVantryEvent ? null : new(
            source, subSource, itemType, itemName, itemCountPerPurchase, numPurchases, itemSubType, itemDisplayName), forceContentType);

    /// <summary>
    /// Makes no IsAmount check of its own and sends no report, unlike AddCurrency.
    /// </summary>
    public void AddIdleCurrency(double amount, UserData.Content forceContentType = UserData.Content.None) =>
        user.AddIdleCurrency(amount, ProgressOf(forceContentType));

    public void AddSoftCurrency(double amount, UserData.Content forceContentType = UserData.Content.None) =>
        user.AddSoftCurrency(amount, ProgressOf(forceContentType));

    public void RemoveIdleCurrency(double amount, UserData.Content forceContentType = UserData.Content.None) =>
        user.RemoveIdleCurrency(amount, ProgressOf(forceContentType));

    public void RemoveSoftCurrency(double amount, UserData.Content forceContentType = UserData.Content.None) =>
        user.RemoveSoftCurrency(amount, ProgressOf(forceContentType));

    /// <summary>
    /// Checks the amount itself, because it can also be called directly, and turns it into an int
    /// before spending.
    /// </summary>
    public void RemoveDazeVodaz(double amount)
    {
        if (UserData.IsAmount(amount))
            user.SpendDazecoins(UserData.CastDazecoinCurrencyToInt(amount));
    }

    /// <summary>Replaces the cash: a new season starts anew.</summary>
    public void UpdateStartingCashOnSeasonChanged()
    {
        try
        {
            user.idleCurrency = SeasonService.instance.currentSeasonData?.startingIdleCurrency ?? 0;
        }
        catch (Exception exception)
        {
            Log.Error("Exception giving initial cash: " + exception);
        }
        Fix0Cash();
    }

    /// <summary>Gives a little cash to a player who has none and so could never earn again.</summary>
    public void Fix0Cash()
    {
        try
        {
            if (user.idleCurrency < 1)
                user.idleCurrency = DataManager.instance.coreConfigurationData!.hackAddedIdleCurrencyWhenAt0IdleCurrency;
        }
        catch (Exception exception)
        {
            Log.Error("Exception while cleaning cash: " + exception);
        }
        // The second check catches a configured amount below 1 as well as configuration that
        // couldn't be read.
        if (user.idleCurrency < 1)
            user.idleCurrency = Constants.BACKUP_HACK_ADD_CASH_IF_0_CASH;
    }

    /// <summary>
    /// Hard currencies never count as the event's, even while it is active. A currency that
    /// CurrencyKind doesn't know is treated as not hard.
    /// </summary>
    bool IsOfEvent(UserData.Currency currency, UserData.Content forced) =>
        CurrencyKind.Find(currency) is not { isHard: true } && ContentOf(forced) == UserData.Content.TimeLimitedEvent;

    /// <summary>
    /// A content that the caller names wins over the active one.
    /// </summary>
    UserData.Content ContentOf(UserData.Content forced) => forced == UserData.Content.None ? contentMode : forced;

    UserProgressData ProgressOf(UserData.Content forced) => user.GetUserProgressDataFromContent(ContentOf(forced))!;
}
