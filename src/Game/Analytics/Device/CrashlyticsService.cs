namespace Gildenrow;

/// <summary>Tells the platform's crash statistics who plays.</summary>
public sealed class CrashlyticsService : ServiceBase
{
    public static ICrashStatistics platform { get; set; } = new LocalCrashStatistics();

    public override void Initialize()
    {
        platform.SetUserId(GenericStore.instance.uid);
        base.Initialize();
    }
}
