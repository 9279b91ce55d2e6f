namespace Gildenrow;

public sealed class AvatarBackgroundAssetReferenceDataList
    : AssetReferenceDataList<AssetReferenceAvatarBackgroundData, AvatarBackgroundData>;
