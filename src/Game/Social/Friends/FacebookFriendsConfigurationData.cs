namespace Gildenrow;

public sealed class FacebookFriendsConfigurationData : DataAsset;
