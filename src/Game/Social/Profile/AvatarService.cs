namespace Gildenrow;

public sealed class AvatarService : ServiceBase
{
    public static AvatarService instance => InScene<AvatarService>.instance;

    [Seam("there are no avatars")]
    public AvatarData? GetAvatarData(string dataId) => null;

    [Seam("there are no avatars")]
    public List<AvatarData> GetUnlockedAvatarDatas() => [];
}
