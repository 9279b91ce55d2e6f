namespace Gildenrow;

/// <summary>The month's presents, which the server sends anew only when their signature has changed.</summary>
public sealed class LoginRewardServiceCache
{
    public const string NO_VERSION = "NO_VERSION";

    public List<Reward> rewards = [];
    public string signature = NO_VERSION;
}
