namespace Gildenrow;

/// <summary>May put another asset in the place of one, or change the fields of one that was found.</summary>
public interface IABTestService
{
    T? LoadFromABTest<T>(string asset) where T : Asset;
    RoutineHandle LoadFromABTestAsync<T>(string asset, Action<T?> onComplete) where T : Asset;
    bool ApplyJSONDiff(Asset original, string assetLoadPath);
}
