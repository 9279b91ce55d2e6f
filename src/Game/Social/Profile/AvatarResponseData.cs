namespace Gildenrow;

/// <summary>One entry of the server's list of avatars.</summary>
public readonly record struct AvatarResponseData(string avatarId, string displayName, string texturePath, string background, int tier,
    bool isLocked, bool shouldDisplay);
