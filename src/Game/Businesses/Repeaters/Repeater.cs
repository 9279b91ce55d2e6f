/*
 * Stores what the player's progress keeps of a repeater, above all the date its cycle began, and
 * passes questions about speed on to its RepeaterData. Nothing here ticks: RepeaterUtilities works
 * out the remaining time from the start date and the level, and writes the date anew for each
 * cycle.
 */
namespace Gildenrow;

/// <summary>A repeater of the player's own. Its timer runs in universal time.</summary>
public class Repeater : AbstractCharacter
{
    public event Action<IUpgradeable>? onBaseTimeOrRewardDataUpdated;

    public Repeater()
    {
    }

    public Repeater(string dataName)
    {
        // Set first, so that Initialize can already read the name.
        this.dataName = dataName;
        Initialize();
    }

    public Repeater(AbstractCharacterData data) => RegisterAbstractCharacterData(data);

    public RepeaterData? repeaterData => abstractCharacterData as RepeaterData;

    public string? repeaterDataName
    {
        get => GetProperty<string?>("repeaterDataName");
        set => SetProperty(value, "repeaterDataName");
    }

    public override string? dataName
    {
        get => repeaterDataName;
        set => repeaterDataName = value;
    }

    /// <summary>The minimum date until it is started.</summary>
    public DateTime startTimeUtc
    {
        get => GetProperty(DateTime.MinValue, "startTimeUtc");
        set => SetProperty(value, "startTimeUtc");
    }

    public double GetTimerReductionMultiplier() => GetTimerReductionMultiplier(level);
    /// <summary>
    /// The collect time is divided by this, so 2 halves it and the 1 given without data leaves it
    /// as it is.
    /// </summary>
    public double GetTimerReductionMultiplier(int level) => repeaterData?.GetTimerReductionMultiplier(level) ?? 1;
    public double GetPreviousTimerReductionMultiplier() => GetTimerReductionMultiplier(level - 1);

    public void InvokeOnBaseTimeOrRewardDataUpdated() => onBaseTimeOrRewardDataUpdated?.Invoke(this);

    public override UpgradeableType GetUpgradeableType() => UpgradeableType.Repeater;

    /// <summary>
    /// Nothing to do: the total time is worked out from the level whenever it is asked for, so an
    /// upgrade shortens even a running cycle.
    /// </summary>
    protected override void HandleUpgradeComplete()
    {
    }
}

/// <summary>What a character kept of its timer before repeaters were things of their own.</summary>
public class RepeaterState : GSObject
{
    public RepeaterState() => startTimeUtc = DateTime.MinValue;

    public DateTime startTimeUtc
    {
        get => GetProperty(DateTime.MinValue, "startTimeUtc");
        set => SetProperty(value, "startTimeUtc");
    }
}
