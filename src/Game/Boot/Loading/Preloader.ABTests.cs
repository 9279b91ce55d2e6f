/*
 * Keeps the latest replies about tests and builds download arguments from them. A reply without
 * "tests" or "url" gives an empty array.
 */
namespace Gildenrow;

// What the server's replies say about the tests that this player takes part in.
public sealed partial class Preloader
{
    JsonData? _testUrlsData;

    public JsonData? testGroupsData { get; private set; }

    public void OnTestUrlsReceived(JsonData json) => _testUrlsData = json;
    public void OnTestGroupsReceived(JsonData json) => testGroupsData = json;

    public ABTestArgs[] GetABTestArgs()
    {
        if (!_testUrlsData.TryGetObject(out var tests, "tests") || !_testUrlsData.TryGetString(out var url, "url"))
            return [];
        return [.. tests!.Values.Select(test => new ABTestArgs($"{url}/{test["assetBundle"]}", ExpiryOf(test)))];
    }

    /// <summary>
    /// The reply may hold a boolean or a number: true becomes 1, false 0, and 12.7 is cut to 12.
    /// </summary>
    static long ExpiryOf(JsonData test) =>
        test.TryGetBool(out var expires, "expires") ? expires ? 1 : 0 : (long)(double)test["expires"];
}
