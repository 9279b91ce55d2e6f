/*
 * Lists known ad errors and answers whether a given one is still rewarded.
 */
namespace Gildenrow;

/// <summary>The errors after which a rewarded ad may pay anyway.</summary>
public sealed class AdMediationErrors : IEnumerable<RewardableAdMediationError>
{
    RewardableAdMediationError[] _errors = [];

    public IReadOnlyList<RewardableAdMediationError> errors => _errors;
    public IEnumerable<AdMediationError> adMediationErrors => _errors.Select(entry => entry.error);

    /// <summary>
    /// Being listed isn't enough, as the entry must also be marked as rewarded. Code and
    /// description must both match, so -1 with another text is another error.
    /// </summary>
    public bool IsErrorMessageRewardable(AdMediationError error) => _errors.Any(entry => entry.isRewarded && entry.error == error);

    public IEnumerator<RewardableAdMediationError> GetEnumerator() => errors.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
