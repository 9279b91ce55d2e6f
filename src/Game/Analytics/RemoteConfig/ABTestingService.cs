namespace Gildenrow;

public sealed class ABTestingService : ServiceBase
{
    [Seam("everybody plays with the authored values")]
    public static T GetValue<T>(string resourceId, string attributeName, T defaultValue) => defaultValue;
}
