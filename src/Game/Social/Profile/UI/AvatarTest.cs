namespace Gildenrow;

/// <summary>A tester's buttons that win an avatar and ask "Who are you?". Both close their panel, which would hide the outcome.</summary>
public sealed class AvatarTest : Component
{
    public void RewardRandomAvatar()
    {
        if (AvatarService.current?.avatarDataList is not { Count: > 0 } avatars)
            return;
        var avatar = avatars[Chance.Below(avatars.Count)];
        var reward = new Reward(RewardType.Avatar, CardType.None, UserData.Content.Permanent, avatar.avatarId, avatar.displayName, 1);
        var item = new CrateItemGenerator().GenerateItem(reward)!;
        item.RewardPlayer(1, "", "");
        GetInParents<DialogBase>()?.Close();
        item.GetEventRewardPresentation()?.Play(null);
    }

    public void ForceFTUE()
    {
        GetInParents<DialogBase>()?.Close();
        if (AvatarService.current is { } service)
            new PlayerProfileFTUEHandler(service).ForceFTUE();
    }
}
