namespace Gildenrow;

/// <summary>One offer as the server lists it, and how far the player has come with it.</summary>
public sealed class PageOffer
{
    public const string News = "news", Newsreel = "newsreel", Customers = "customers", Build = "build", People = "people", Fight = "fight";

    public string id = "", kind = "", title = "", note = "", picture = "", frame = "", business = "";

    /// <summary>Names the player and, for a daily offer, the day.</summary>
    public string rewardId = "";

    public int coins, number = 1;
    public bool isClaimed;

    /// <summary>True for an offer that is done on the page itself, not in the game.</summary>
    public bool isErrand => kind is News or Newsreel;

    public int needed => kind is Customers or People ? number : 1;
    public bool isDone => progress >= needed;

    /// <summary>An offer about a shop waits for a season whose street has it.</summary>
    public bool isListed => business == "" || isClaimed || isDone
        || season?.activeBusinesses.Exists(active => active.businessData?.name == business) == true;

    public int progress => Preferences.GetText(doneKey) == rewardId ? needed : Math.Min(needed, kind switch
    {
        Customers => shop?.level ?? 0,
        Build => shop is { isBuilt: true } ? 1 : 0,
        People => town.characters.Count,
        Fight => UserData.current!.permanentSeasonNumber > number ? 1 : 0,
        _ => 0,
    });

    static UserProgressData town => UserData.current!.permanentUserDataProgress!;
    static SeasonData? season => DataManager.instance.allPermanentSeasonsData.ElementAtOrDefault(town.seasonIndex);

    Business? shop => town.businesses.FirstOrDefault(owned => owned.dataName == business && owned.purchased);
    string doneKey => "offersPage." + id;

    /// <summary>The device remembers it until the claim, so that neither a restart nor a new season's empty street takes it back.</summary>
    public void MarkDone() => Preferences.SetText(doneKey, rewardId);
}
