namespace Gildenrow;

/// <summary>One item of a gift that the server hands to the player.</summary>
public abstract class Credit
{
    const UserData.Content Permanent = UserData.Content.Permanent, Event = UserData.Content.TimeLimitedEvent;

    // By the name that the server gives an item.
    static readonly Dictionary<string, Func<Credit>> Kinds = new()
    {
        ["hardCurrency"] = () => new DazeVodazCredit(),
        ["liquor"] = () => new CurrencyCredit(UserData.Currency.Liquor, Permanent),
        ["eventLiquor"] = () => new CurrencyCredit(UserData.Currency.Liquor, Event),
        ["cash"] = () => new CurrencyCredit(UserData.Currency.Cash, Permanent),
        ["eventCash"] = () => new CurrencyCredit(UserData.Currency.Cash, Event),
        ["avatar"] = () => new AvatarCredit(),
        ["goal"] = () => new GoalCredit(Permanent),
        ["eventGoal"] = () => new GoalCredit(Event),
        ["character"] = () => new OwnedCredit(UpgradeableType.Character, Permanent),
        ["eventCharacter"] = () => new OwnedCredit(UpgradeableType.Character, Event),
        ["repeater"] = () => new OwnedCredit(UpgradeableType.Repeater, Permanent),
        ["eventRepeater"] = () => new OwnedCredit(UpgradeableType.Repeater, Event),
        ["costume"] = () => new OwnedCredit(UpgradeableType.Costume, Permanent),
        ["eventCostume"] = () => new OwnedCredit(UpgradeableType.Costume, Event),
        ["card"] = () => new CardCredit(Permanent),
        ["eventCard"] = () => new CardCredit(Event),
        ["shard"] = () => new ShardCredit(),
    };

    public string source { get; private set; } = "";

    /// <summary>Reads the value that the server wrote; throws when it has another form.</summary>
    public abstract void Initialize(JsonData jsonData);

    public abstract void Give(UserData userData);
    public abstract Sprite? GetCreditIcon();
    public abstract string GetCreditText();

    /// <summary>Asked when the gift is given: the event may be over, or the player may own it by now.</summary>
    public abstract bool isValid { get; }

    /// <summary>Credits with a smaller priority come first.</summary>
    public abstract int priority { get; }

    public static Credit Create(string creditType, JsonData jsonData, string source)
    {
        var credit = Kinds[creditType]();
        credit.source = source;
        credit.Initialize(jsonData);
        return credit;
    }

    public static bool IsKind(string creditType) => Kinds.ContainsKey(creditType);

    protected static UILocalizationSettings texts => UILocalizationSettings.main;

    protected static string AmountText(double amount) => FormattingUtilities.GetFormattedNumber(amount);

    protected static UserProgressData? ProgressOf(UserData.Content content) => UserData.current!.GetUserProgressDataFromContent(content);

    /// <summary>What belongs to an event can only be given while it is the current one.</summary>
    protected static bool IsCurrent(UserData.Content content) =>
        content == Permanent || UserData.current!.eventSummaryState.IsForCurrentEvent(DataManager.instance.scheduledEventData);
}
