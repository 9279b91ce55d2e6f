/*
 * Turns each of the current user's businesses into two rows, read afresh whenever debugInfos is
 * enumerated; without a user there are none.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>Lists for developers which businesses run by themselves and since when.</summary>
public class BusinessDebugService : IServiceBase, IDebugInfoProvider
{
    public bool isInitialized { get; private set; }

    public void Initialize() => isInitialized = true;

    public IEnumerable<DebugInfo> debugInfos
    {
        get
        {
            foreach (var business in UserData.current?.businesses ?? [])
            {
                yield return new DebugInfo(business.dataName ?? "", business.hasAutoCollect.ToString(), "Business Is Automated");
                // Written the same on every device language; a business with no cycle running
                // shows the minimum date.
                yield return new DebugInfo(business.dataName ?? "",
                    business.productionStartingTime.ToString(CultureInfo.InvariantCulture), "Business Production Start Times");
            }
        }
    }
}
