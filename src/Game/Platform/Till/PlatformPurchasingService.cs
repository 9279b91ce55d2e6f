/*
 * Passes the listener and products on to the till, or, while a debug failure is selected, starts a
 * task that reports an initialization failure after a delay.
 */
namespace Gildenrow;

/// <summary>Starts the till for the store, unless a tester wants that to fail.</summary>
public sealed class PlatformPurchasingService(ITill till) : IServiceBase, IDebugOptionProvider
{
    const float SecondsUntilDebugFailure = 5;

    readonly EnumRadioGroupDebugOptions<DebugFailure> _debugFailure = new(StoreService.DebugGroup, "Initialization Errors");
    int _debugFailures;

    public enum DebugFailure { FailAlways, FailTwice }

    public ITill till { get; } = till;

    /// <summary>Always false: only the till's listener knows whether the till has started.</summary>
    public bool isInitialized => false;
    public IEnumerable<IDebugOptions> debugOptions => [_debugFailure];

    public void Initialize() => throw new NotImplementedException("The till starts with a listener and its products.");

    public void Initialize(ITillListener listener, IEnumerable<ProductDefinition> builder)
    {
        // FailTwice fails while fewer than two failures were counted: counts 0 and 1 fail, and at
        // 2 the till starts. Failures under FailAlways count too.
        if (_debugFailure.TryGetSelected(out var failure) && (failure == DebugFailure.FailAlways || _debugFailures < 2))
            TaskManager.CreateTask(DebugFail(listener)).Start();
        else
            till.Initialize(listener, builder);
    }

    public void ClearTransactionLog() => till.ClearTransactionLog();

    IEnumerator DebugFail(ITillListener listener)
    {
        yield return new WaitSeconds(SecondsUntilDebugFailure);
        // Counted before the listener hears of it, so a retry from inside its callback already
        // sees the new count.
        _debugFailures++;
        listener.OnInitializeFailed(InitializationFailureReason.PurchasingUnavailable);
    }
}
