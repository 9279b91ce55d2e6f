/*
 * Gives a profile picture by the id that the server sent. Initialize only stores the id; validity,
 * icon, text and giving each look the avatar up anew, so their answers can change with the
 * catalogue.
 */
namespace Gildenrow;

/// <summary>A picture for the player's profile.</summary>
public sealed class AvatarCredit : Credit
{
    string _avatarId = "";

    // Looked up on demand: credits arrive with the save, before the avatar catalogue.
    public AvatarData? GetAvatarData => AvatarService.instance.GetAvatarForReward(_avatarId);

    public override int priority => 3;
    public override bool isValid => GetAvatarData != null;

    public override void Initialize(JsonData jsonData) => _avatarId = jsonData.ToString();

    public override void Give(UserData userData)
    {
        if (GetAvatarData is not { } avatar)
            return;

        var reward = new Reward(RewardType.Avatar, CardType.None, UserData.Content.Permanent, avatar.avatarId, avatar.displayName, 1);
        // The reward goes the way of a crate item; if none is generated, nothing is given or
        // presented.
        var item = new CrateItemGenerator().GenerateItem(reward);
        item?.RewardPlayer(1, "Credit", source);
        item?.GetEventRewardPresentation()?.Play(null);
    }

    public override Sprite? GetCreditIcon() => GetAvatarData?.GetDisplayIcon();

    public override string GetCreditText() => texts.creditDialogAvatar.FormatLocalized(GetAvatarData?.displayName ?? "");
}
