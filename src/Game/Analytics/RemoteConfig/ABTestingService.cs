namespace Gildenrow;

public sealed class ABTestingService : ServiceBase
{
    public static ABTestingService instance => InScene<ABTestingService>.instance;

    [Seam("everybody plays with the authored values")]
    public static T GetValue<T>(string resourceId, string attributeName, T defaultValue) => defaultValue;
}
