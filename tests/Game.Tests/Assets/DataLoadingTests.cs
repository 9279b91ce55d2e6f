/*
 * Packs a minimal set of design data into bundles, lets DataManager load it over frames and checks
 * what it then answers. The constructor adds the main game's files, and a test adds event files,
 * or a stand-alone file in their bundle, before it calls Load. Load installs the content, starts
 * the asset manager, loads the bundles and then the data. StartPlayer comes after that, for
 * answers that depend on the player's content mode or progress.
 */
namespace Gildenrow.Tests.Assets;

/// <summary>The smallest design data that a game starts with, from its files to the answers.</summary>
public sealed class DataLoadingTests : GameTest
{
    const string Folder = "Assets/AssetBundles/";
    readonly PackedContent _content = new();
    readonly List<(string stage, int files)> _stages = [];

    public DataLoadingTests()
    {
        DataManager.instance.Reset();
        // The files refer to each other by name, so a renamed asset must be renamed in the lists
        // too. Some entries are odd on purpose: tobben and noodles share the card type both, and
        // cart is a repeater inside the character list.
        foreach (var (path, text) in new[]
        {
            ("UILocalizationSettings",
                """{"type":"UILocalizationSettings","loadingDatas":"Sweeping the street","loadingEvents":"Hanging up lanterns"}"""),
            ("Main", """{"type":"Economy"}"""),
            ("CoreSettings",
                """{"type":"CoreConfigurationData","_artConfigurationData":"ArtSettings","_dialogConfigurationData":"Dialogs"}"""),
            ("ArtSettings", """{"type":"ArtConfigurationData"}"""),
            ("Dialogs", """{"type":"DialogConfigurationData","_assetReferenceDialogs":["Assets/Dialogs/YesNoDialog.template",""]}"""),
            (Folder + "Data/Settings/MapSettings", """{"type":"MapConfigurationData"}"""),
            (Folder + "Data/Settings/PromoSettings", """{"type":"PromoConfigurationData"}"""),
            ("CharacterDataList", """{"type":"CharacterAssetReferenceDataList","_dataList":["tobben","cart"]}"""),
            ("tobben",
                """{"type":"CharacterData","_dataName":"Tobben","_cardType":"both","_allCostumeDataReferences":["tobben--plain"]}"""),
            ("cart", """{"type":"RepeaterData","_dataName":"Cart"}"""),
            ("tobben--plain", """{"type":"CostumeData"}"""),
            ("BusinessDataList", """{"type":"BusinessAssetReferenceDataList","_dataList":["noodles"]}"""),
            ("noodles", """{"type":"BusinessData","_dataName":"Shop","_cardType":"both"}"""),
            ("SeasonDataList", """{"type":"SeasonAssetReferenceDataList","_dataList":["season-1"]}"""),
            ("season-1", """{"type":"SeasonData"}"""),
            ("AvatarBackgroundDataList", """{"type":"AvatarBackgroundAssetReferenceDataList","_dataList":["Plain"]}"""),
            ("Plain", """{"type":"AvatarBackgroundData"}"""),
            (Folder + "Data/Shards/ShardDataList", """{"type":"ShardsAssetReferenceDataList","_dataList":["DayShard"]}"""),
            (Folder + "Data/Shards/ShardViewDataList", """{"type":"ShardViewsAssetReferenceDataList"}"""),
            ("DayShard", """{"type":"TimeSkipShardDataAsset"}"""),
        })
            _content.Add("data", path + ".asset", text);
        _content.Add("templates", "YesNoDialog.txt", "");
    }

    /// <summary>
    /// Builds the chain that leads to an event: the manager names the event, the event names its
    /// balance and skin, and each of those names its own data. The mapping works by index and ties
    /// business 0 of the balance to business skin 0. The business is called Shop like the one in
    /// the main game, so only the content tells them apart.
    /// </summary>
    void AddEvent(string id)
    {
        _content.Add("eventcommon", Folder + "Events/Common/EventManager.asset", $$"""{"type":"EventManagerData","_event":"{{id}}"}""");
        _content.Add("eventcommon", id + ".asset", """
            {"type":"ScheduledEventData","_balance":"Balance","_skin":"Skin",
             "_mappings":{"businesses":[{"business":{"balance":0,"skin":0},"characters":[]}]}}
            """);
        _content.Add("eventcommon", "Skin.asset", """{"type":"EventSkin","businessSkinData":["lantern-shop"]}""");
        _content.Add("eventcommon", "lantern-shop.asset", """{"type":"EventBusinessSkinData","_displayName":"Lantern shop"}""");
        _content.Add("eventcommon", "Balance.asset",
            """{"type":"EventBalanceData","economy":"EventEconomy","businesses":"EventBusinesses"}""");
        _content.Add("eventcommon", "EventEconomy.asset", """{"type":"Economy"}""");
        _content.Add("eventcommon", "EventBusinesses.asset", """{"type":"BusinessAssetReferenceDataList","_dataList":["lanterns"]}""");
        _content.Add("eventcommon", "lanterns.asset", """{"type":"BusinessData","_dataName":"Shop"}""");
    }

    DataManager Load()
    {
        // The two folder settings are installed beside the bundles rather than inside one. Both
        // name data as the default bundle.
        _content.Install(folder,
            ("Data/Settings/DataFolderBundleSettings.asset", """{"type":"FolderBundleData","_defaultBundleName":"data"}"""),
            ("Data/Settings/CostumeFolderBundleSettings.asset", """{"type":"FolderBundleData","_defaultBundleName":"data"}"""));
        var isReady = false;
        // Loading the bundles starts in the callback of Initialize, since the manager has to be
        // started first. Data loading begins only when the last bundle is in.
        TaskManager.CreateTask(AssetManager.Instance.Initialize(
            () => AssetManager.Instance.LoadAllAssetBundles(() => isReady = true, null), null, "")).Start();
        StepUntil(() => isReady);

        var data = DataManager.instance;
        TaskManager.CreateTask(data.LoadDataAsync()).Start();
        StepUntil(() =>
        {
            // Noted at each check of the wait, so the same stage appears many times and the test
            // removes the repeats.
            _stages.Add((data.loadStage, data.totalFilesLoading));
            return data.allDataLoaded;
        });
        // The counter of loaded files must have caught up with the total by the time the data
        // counts as loaded.
        Assert.Equal(data.totalFilesLoading, data.currentFilesLoaded);
        return data;
    }

    /// <summary>
    /// Gives the player empty progress in both contents and sets the content mode directly in its
    /// private field.
    /// </summary>
    void StartPlayer(UserData.Content mode)
    {
        var game = new SceneObject("Game").Add<GameController>();
        game.user = new User();
        game.permanentContentProgression = new UserProgressData();
        game.eventContentProgression = new UserProgressData();
        Authored.With(new SceneObject("Services").Add<UserDataService>(), ("_contentMode", mode));
    }

    [Fact]
    public void Everything_loads_in_three_stages_and_answers_in_both_contents()
    {
        AddEvent("Lanterns");
        var data = Load();
        // The file counts are exact, so a change to the files that are loaded in the constructor
        // or AddEvent changes the numbers here.
        Assert.Equal([("Opening Doors...", 1), ("Sweeping the street", 22), ("Hanging up lanterns", 4)], _stages.Distinct());

        // Dialogs are found by the file name of their template, without folder or extension and in
        // any case.
        Assert.NotNull(data.GetDialogAssetReference("yesnoDIALOG"));
        Assert.Equal("Plain", data.GetAvatarBackgroundData("Plain")?.name);
        Assert.Single(data.GetShardData());

        // Data without a skin of its own stands in as its own skin, which holds for the main game.
        // The event business gets the skin that the mapping gives it.
        Assert.Same(data.allPermanentBusinessesData[0], data.GetSkin(data.allPermanentBusinessesData[0]));
        Assert.Equal("Lantern shop", data.GetSkin(data.allEventBusinessesData[0])?.displayName);
        Assert.Same(data.allPermanentCharactersData[0], data.GetSkin(data.allPermanentCharactersData[0]));

        const UserData.Content main = UserData.Content.Permanent, ofEvent = UserData.Content.TimeLimitedEvent;
        // The same data name leads to a different business in each content. Case matters here,
        // unlike in the dialog lookup, and a miss gives null.
        Assert.Equal("noodles", Name(data.GetDataFromDataName(UpgradeableType.Business, "Shop", main)));
        Assert.Equal("lanterns", Name(data.GetDataFromDataName(UpgradeableType.Business, "Shop", ofEvent)));
        Assert.Null(data.GetDataFromDataName(UpgradeableType.Business, "shop", main));
        // An entry is found under the type of its data, not of its list: cart is a repeater and no
        // character. The costume is found in the event although AddEvent brings none.
        Assert.Equal("cart", data.GetDataFromCardType<RepeaterData>(UpgradeableType.Repeater, "cart", main)?.name);
        Assert.Null(data.GetDataFromCardType<CharacterData>(UpgradeableType.Character, "cart", main));
        Assert.Equal("tobben--plain", data.GetDataFromCardType<CostumeData>(UpgradeableType.Costume, "tobben--plain", ofEvent)?.name);

        StartPlayer(ofEvent);
        // The economy is chosen anew at each read from the current content mode, so switching the
        // mode below is enough to change it.
        Assert.Same(data.eventEconomy, data.economy);
        // Both tobben and noodles have this card type, and the business comes first. A costume is
        // found by its asset name. An unknown card type throws, where the lookup by data name
        // gives null.
        Assert.Equal(UpgradeableType.Business, data.GetUpgradeableTypeFromCardType("both"));
        Assert.Equal(UpgradeableType.Costume, data.GetUpgradeableTypeFromCardType("tobben--plain"));
        Assert.Throws<KeyNotFoundException>(() => data.GetDataFromCardType("nobody"));
        Authored.With(UserDataService.instance, ("_contentMode", main));
        Assert.Same(data.permanentEconomy, data.economy);
    }

    /// <summary>
    /// The interface is cast to Asset to reach the asset's name; null stays null.
    /// </summary>
    static string? Name(IProgressData? data) => (data as Asset)?.name;

    /// <summary>
    /// Season 7 is the progress already made. With the same event scheduled it is kept; with
    /// another it falls to 0 and the new name is taken; with none scheduled both season and name
    /// stay.
    /// </summary>
    [Theory]
    [InlineData("Lanterns", "Lanterns", 7)]
    [InlineData("Snow", "Lanterns", 0)]
    [InlineData(null, "Snow", 7)]
    public void Only_a_new_event_starts_from_nothing(string? scheduled, string played, int season)
    {
        // Without an event its bundle is still made, but it holds no event manager, and loading
        // must get to the end all the same.
        if (scheduled != null)
            AddEvent(scheduled);
        else
            _content.Add("eventcommon", "unreadable.txt", "");
        var data = Load();
        StartPlayer(UserData.Content.Permanent);
        // Needs StartPlayer first, as the current user data comes from the player it sets up.
        var progress = UserData.current!.eventUserDataProgress!;
        progress.contentName = played;
        progress.seasonIndex = 7;
        data.UpdateEventProgressFromData();
        Assert.Equal(season, progress.seasonIndex);
        Assert.Equal(scheduled ?? played, progress.contentName);
    }

    [Fact]
    public void A_reset_leaves_an_empty_manager()
    {
        _content.Add("eventcommon", "none.txt", "");
        var data = Load();
        // Reset swaps the shared instance, so the variable data still points to the old manager
        // and the new one must be read through DataManager.instance.
        data.Reset();
        Assert.NotSame(data, DataManager.instance);
        Assert.False(DataManager.instance.allDataLoaded);
        Assert.Empty(DataManager.instance.allPermanentBusinessesData);
    }
}
