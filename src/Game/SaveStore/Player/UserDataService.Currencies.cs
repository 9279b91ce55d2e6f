namespace Gildenrow;

// Every change of a balance that the player should be able to trace goes through here, with where it came from.
public sealed partial class UserDataService
{
    /// <param name="forceContentType">The content whose balance changes; none means the active one.
    /// Daze coins belong to the account.</param>
    public void AddCurrency(UserData.Currency currencyType, bool sendVantryEvent, string source = "", string subSource = "",
        string itemType = "", string itemSubType = "", string itemName = "", double amount = 0, string itemDisplayName = "",
        int numPurchases = 0, int itemCountPerPurchase = 0, UserData.Content forceContentType = UserData.Content.None)
    {
        if (!UserData.IsAmount(amount))
            return;
        user.AddCurrency(currencyType, amount, ProgressOf(forceContentType));
        if (!sendVantryEvent)
            return;

        var isEvent = currencyType != UserData.Currency.DazeVodaz && ContentOf(forceContentType) == UserData.Content.TimeLimitedEvent;
        if (currencyType == UserData.Currency.Cash)
        {
            Vantry.Instance.SendEvent(new ZRWCashInEvent(amount, source, subSource, itemType, itemName, itemCountPerPurchase, isEvent));
            return;
        }

        if (isEvent)
            subSource = source == "Trade" ? eventID + " | " + subSource : string.IsNullOrEmpty(subSource) ? eventID : subSource;
        var vantryEvent = new ZRWCurrencyEvent();
        vantryEvent.AddCurrencyIn(currencyType, amount, source, subSource, itemType,
            itemSubType, itemName, numPurchases, itemCountPerPurchase, itemDisplayName, isEvent);
        Vantry.Instance.SendEvent(vantryEvent);
    }

    /// <summary>Doesn't check that the player can pay: callers do.</summary>
    public void RemoveCurrency(UserData.Currency currencyType, bool sendVantryEvent, string source = "", string subSource = "",
        string itemType = "", string itemSubType = "", string itemName = "", double amount = 0, string itemDisplayName = "",
        int numPurchases = 0, int itemCountPerPurchase = 0, UserData.Content forceContentType = UserData.Content.None)
    {
        if (!UserData.IsAmount(amount))
            return;
        if (currencyType == UserData.Currency.DazeVodaz)
            RemoveDazeVodaz(amount);
        else
            user.RemoveCurrency(currencyType, amount, ProgressOf(forceContentType));
        if (!sendVantryEvent)
            return;

        var isEvent = currencyType != UserData.Currency.DazeVodaz && ContentOf(forceContentType) == UserData.Content.TimeLimitedEvent;
        if (currencyType == UserData.Currency.Cash)
        {
            Vantry.Instance.SendEvent(new ZRWCashOutEvent(amount, source, subSource, itemType, itemName, itemCountPerPurchase, isEvent));
            return;
        }

        if (contentMode == UserData.Content.TimeLimitedEvent)
            subSource = eventID;
        var vantryEvent = new ZRWCurrencyEvent();
        vantryEvent.AddCurrencyOut(currencyType, amount, source, subSource, itemType,
            itemSubType, itemName, numPurchases, itemCountPerPurchase, itemDisplayName, isEvent);
        Vantry.Instance.SendEvent(vantryEvent);
    }

    public void AddIdleCurrency(double amount, UserData.Content forceContentType = UserData.Content.None) =>
        user.AddIdleCurrency(amount, ProgressOf(forceContentType));

    public void AddSoftCurrency(double amount, UserData.Content forceContentType = UserData.Content.None) =>
        user.AddSoftCurrency(amount, ProgressOf(forceContentType));

    public void RemoveIdleCurrency(double amount, UserData.Content forceContentType = UserData.Content.None) =>
        user.RemoveIdleCurrency(amount, ProgressOf(forceContentType));

    public void RemoveSoftCurrency(double amount, UserData.Content forceContentType = UserData.Content.None) =>
        user.RemoveSoftCurrency(amount, ProgressOf(forceContentType));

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
            Debug.LogError("Exception giving initial cash: " + exception);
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
            Debug.LogError("Exception while cleaning cash: " + exception);
        }
        if (user.idleCurrency < 1)
            user.idleCurrency = Constants.BACKUP_HACK_ADD_CASH_IF_0_CASH;
    }

    UserData.Content ContentOf(UserData.Content forced) => forced == UserData.Content.None ? contentMode : forced;

    UserProgressData ProgressOf(UserData.Content forced) => user.GetUserProgressDataFromContent(ContentOf(forced))!;
}
