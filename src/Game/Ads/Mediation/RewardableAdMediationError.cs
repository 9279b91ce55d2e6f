/*
 * Pairs an error with the mark that AdMediationErrors checks before it is rewarded.
 */
namespace Gildenrow;

public sealed class RewardableAdMediationError
{
    AdMediationError _error;
    bool _isRewarded;

    public AdMediationError error => _error;
    public bool isRewarded => _isRewarded;

    public override string ToString() => $"[isRewarded:{_isRewarded}] {_error}";
}
