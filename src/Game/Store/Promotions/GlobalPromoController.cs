/*
 * Gives the global offers a controller of their own, built on first use and dropped by Reset.
 */
namespace Gildenrow;

public sealed class GlobalPromoController : PromoController
{
    static GlobalPromoController? _instance;

    public static GlobalPromoController instance => _instance ??= new();

    public override void Reset()
    {
        base.Reset();
        _instance = null;
    }
}
