/*
 * Keeps one entry per avatar in the player's save, with its state and the date of its unlock.
 * Access by id goes through GetStatus, which adds an entry when it finds none, so even a read can
 * change the save. Whether an avatar is unlocked depends on the date alone, where
 * DateTime.MinValue stands for not unlocked; the state only tells New from Seen.
 */
namespace Gildenrow;

/// <summary>Which avatars the player has won and looked at.</summary>
public sealed class AvatarStatusRepository : GSObject
{
    const string Avatars = "_avatarList";

    /// <summary>
    /// Null until a save is loaded, so callers must cope without it.
    /// </summary>
    public static AvatarStatusRepository? current => UserData.current?.permanentUserDataProgress?.avatarStatus;

    IEnumerable<AvatarStatus> entries => GetEnumerableForListProperty<AvatarStatus>(Avatars);

    public AvatarRepoState GetState(string avatarId) => GetStatus(avatarId).state;
    public void SetState(string avatarId, AvatarRepoState state) => GetStatus(avatarId).state = state;
    public DateTime GetUnlockedDate(string avatarId) => GetStatus(avatarId).dateUnlocked;
    public void SetUnlockedDate(string avatarId, DateTime date) => GetStatus(avatarId).dateUnlocked = date;
    public bool HasBeenUnlocked(string avatarId) => GetUnlockedDate(avatarId) != DateTime.MinValue;
    /// <summary>
    /// Entries still in state Default count as unseen too, even those that a mere query has added.
    /// </summary>
    public bool HasAnyUnseenAvatars() => entries.Any(static entry => entry.state != AvatarRepoState.Seen);

    /// <summary>Creates the entry when it is missing.</summary>
    public AvatarStatus GetStatus(string avatarId)
    {
        if (entries.FirstOrDefault(entry => entry.referenceName == avatarId) is { } known)
            return known;
        var status = new AvatarStatus { referenceName = avatarId };
        // Only an entry in the list is found by the next lookup; without this, whatever is set on
        // it would be lost.
        AddItemToListProperty(status, Avatars);
        return status;
    }

    public override void Clean() => ClearListProperty(Avatars);

    public sealed class AvatarStatus : GSObject
    {
        public string referenceName { get => GetProperty("", "referenceName"); set => SetProperty(value, "referenceName"); }
        /// <summary>
        /// Stored as 0 for Default, 1 for New and 2 for Seen; a missing value reads as Default.
        /// </summary>
        public AvatarRepoState state { get => (AvatarRepoState)GetProperty(0, "state"); set => SetProperty((int)value, "state"); }
        public DateTime dateUnlocked { get => GetProperty(DateTime.MinValue, "dateUnlocked"); set => SetProperty(value, "dateUnlocked"); }
    }
}
