namespace Gildenrow;

/// <summary>A tester's buttons for the profile.</summary>
public sealed class PlayerProfileDebugOptions : Component
{
    public void ResetPlayerProfileNameFTUEStatus() => UserData.current?.hasSeenPlayerProfileFTUE = false;

    /// <summary>Forgets the won avatars too.</summary>
    public void ResetAvatarSeenStatus() => AvatarStatusRepository.current?.Clean();
}
