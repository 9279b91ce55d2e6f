namespace Gildenrow;

/// <summary>Which avatars the player has won, and when.</summary>
public sealed class AvatarStatusRepository : GSObject
{
    const string Avatars = "_avatarList";

    public bool IsUnlocked(string avatarId) => GetStatus(avatarId).dateUnlocked != DateTime.MinValue;

    public AvatarStatus GetStatus(string avatarId)
    {
        var status = GetEnumerableForListProperty<AvatarStatus>(Avatars).FirstOrDefault(entry => entry.referenceName == avatarId);
        if (status == null)
        {
            status = new AvatarStatus { referenceName = avatarId };
            AddItemToListProperty(status, Avatars);
        }
        return status;
    }

    public sealed class AvatarStatus : GSObject
    {
        public string referenceName { get => GetProperty("", "referenceName"); set => SetProperty(value, "referenceName"); }
        public AvatarRepoState state { get => (AvatarRepoState)GetProperty(0, "state"); set => SetProperty((int)value, "state"); }
        public DateTime dateUnlocked { get => GetProperty(DateTime.MinValue, "dateUnlocked"); set => SetProperty(value, "dateUnlocked"); }
    }
}
