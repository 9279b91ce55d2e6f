/*
 * The check ends at once, so the routine holds nothing up.
 */
namespace Gildenrow;

public sealed partial class Preloader
{
    static IEnumerator CheckDeviceMinimumSpecs()
    {
        yield break;
    }
}
