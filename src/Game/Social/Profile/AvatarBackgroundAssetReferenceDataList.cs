namespace Gildenrow;

/// <summary>Gives the list of avatar backgrounds a class name that an authored file can use.</summary>
public sealed class AvatarBackgroundAssetReferenceDataList : AssetReferenceDataList<AssetReferenceAvatarBackgroundData, AvatarBackgroundData>;
