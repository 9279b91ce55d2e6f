namespace Gildenrow.Server;

/// <summary>What one feature of the game brings to the server. A new one is a class in Features/ and a line here.</summary>
sealed class Feature
{
    // The players come first: other tables refer to them.
    public static readonly Feature[] All =
    [
        Players.feature,
        DeviceKeys.feature,
        Operations.feature,
        Saves.feature,
        Overrides.feature,
        Gifts.feature,
        LoginRewardRoutes.feature,
        Deletions.feature,
        AccountRoutes.feature,
        StoreRoutes.feature,
        PromotionRoutes.feature,
        OfferwallRoutes.feature,
        EventRoutes.feature,
        ProfileRoutes.feature,
        LeaderboardRoutes.feature,
        FriendRoutes.feature,
        SeasonPassRoutes.feature,
        PushRoutes.feature,
        AnalyticsRoutes.feature,
        RemoteConfigRoutes.feature,
    ];

    public Route[] routes { get; init; } = [];

    /// <summary>Runs at every opening, also of an older database: each statement says IF NOT EXISTS.</summary>
    public string tables { get; init; } = "";

    /// <summary>The tables whose rows go, by their column "uid", when an account is deleted.</summary>
    public string[] personalTables { get; init; } = [];

    public AdminCommand[] commands { get; init; } = [];
}
