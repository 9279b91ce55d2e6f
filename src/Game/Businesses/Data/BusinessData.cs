/*
 * Works out what a production cycle pays and how many seconds it takes. Both formulas come from
 * the core configuration and serve all businesses; this class fills in the authored numbers by
 * name and evaluates them. It also finds the player's Business record for economy bindings, and
 * loads characters and icons in a routine that reports back at its end. Breakpoint pairs a
 * customer level with the actions it unlocks.
 */
namespace Gildenrow;

/// <summary>A business that produces: what one cycle pays and how long it takes.</summary>
public class BusinessData : AbstractBusinessData, IPreloadable
{
    // The contexts are reused: a formula has to look its names up again in every new one.
    static readonly SimpleOstrelEquationContext PayoutNames = [];
    /// <summary>
    /// Shared by all instances, so values of the last evaluated business are still inside. Each
    /// name that a formula reads must be set again before evaluating, and two evaluations must not
    /// overlap.
    /// </summary>
    static readonly SimpleOstrelEquationContext TimerNames = [];

    double _basePayout;
    EconomyVariable? _basePayoutBonus;
    int _baseTimerDuration;
    EconomyVariable? _baseTimerReduction;
    AssetReferencePlotPointSequenceData _unlockBusinessPlotPointAssetReference = new();
    LocalizableString _businessOffSeasonUpgradeDialog = new();

    /// <summary>Whose purse the payouts go to; none means the content that plays now.</summary>
    public UserData.Content collectionMode = UserData.Content.None;

    public double basePayout => _basePayout;
    public EconomyVariable? basePayoutBonus => _basePayoutBonus;
    public int baseTimerDuration => _baseTimerDuration;
    public EconomyVariable? baseTimerReduction => _baseTimerReduction;
    public override PlotPointSequenceData? unlockBusinessPlotPoint =>
        _unlockBusinessPlotPointAssetReference.assetWithoutCaching;
    public override LocalizableString businessOffSeasonUpgradeDialog => _businessOffSeasonUpgradeDialog;

    /// <summary>
    /// A missing bonus counts as 1. Level and multiplier go in as they come, without a range check,
    /// so their effect lies wholly with the formula.
    /// </summary>
    public double GetPayout(int level, double multiplier)
    {
        PayoutNames["BaseBonus"] = _basePayoutBonus?.Evaluate() ?? 1;
        PayoutNames["BasePayout"] = _basePayout;
        PayoutNames["level"] = level;
        PayoutNames["multiplier"] = multiplier;
        return GetPayoutEquation().Evaluate(PayoutNames);
    }

    /// <summary>Seconds of one cycle. Customers don't make it faster.</summary>
    public double GetTimerDuration(int level, double multiplier)
    {
        TimerNames["BaseTimerReduction"] = _baseTimerReduction?.Evaluate() ?? 1;
        TimerNames["BaseTimerDuration"] = _baseTimerDuration;
        TimerNames["multiplier"] = multiplier;
        return GetTimerEquation().Evaluate(TimerNames);
    }

    /// <summary>
    /// Read from DataManager at each call, so its instance has to be there before a payout or timer
    /// is asked for.
    /// </summary>
    public static EconomyEquation GetPayoutEquation() => DataManager.instance.coreConfigurationData.businessPayout;
    public static EconomyEquation GetTimerEquation() => DataManager.instance.coreConfigurationData.businessTimer;

    /// <summary>
    /// Null has two causes: there is no user data yet, which is logged, or the player's record is
    /// missing or no Business, which is not.
    /// </summary>
    public override IEconomyBindingProvider? GetEconomyBindingProvider()
    {
        if (UserData.current is { } user)
            return user.GetUpgradeableFromData(UpgradeableType.Business, this) as Business;

        Log.Error("BusinessData.GetEconomyBindingProvider: UserData is not ready yet");
        return null;
    }

    /// <summary>
    /// The action is called without a null check here, while the overload below accepts null. The
    /// lambda's one parameter is what selects that overload.
    /// </summary>
    public void Preload(Action onPreloadDone) => Preload(_ => onPreloadDone());

    public RoutineHandle Preload(Action<BusinessData>? onPreloadDone) =>
        TaskManager.CreateTask(PreloadRoutine(onPreloadDone)).Start();

    /// <summary>
    /// The callback comes last, after the characters and icons have had their turn. Flat visuals
    /// and the unlock plot point are not loaded here.
    /// </summary>
    IEnumerator PreloadRoutine(Action<BusinessData>? onPreloadDone)
    {
        foreach (var character in associatedCharactersAssetReference)
            yield return character.LoadAsyncRoutine();
        if (iconSpriteAssetReference.asset != null)
            yield return iconSpriteAssetReference.LoadAsyncRoutine();
        if (smallIconSpriteAssetReference.asset != null)
            yield return smallIconSpriteAssetReference.LoadAsyncRoutine();
        onPreloadDone?.Invoke(this);
    }

    /// <summary>A number of customers at which something happens.</summary>
    public class Breakpoint
    {
        string _id = "";
        public int level;
        List<UnlockAction> _unlockActions = [];

        public string id => _id;
        public IEnumerable<UnlockAction> unlockActions => _unlockActions;
        /// <summary>
        /// This is the breakpoint's own list, not a copy: adding or removing an action changes the
        /// milestone itself.
        /// </summary>
        public List<UnlockAction> unlockActionsList => _unlockActions;
    }
}
