using System.IO;

namespace Gildenrow.Tests;

/// <summary>The design data as players get it, loaded the way the game loads it.</summary>
public sealed class ShippedContentTests : GameTest
{
    const UserData.Content Main = UserData.Content.Permanent, Event = UserData.Content.TimeLimitedEvent;
    readonly List<string> _stages = [];

    public ShippedContentTests()
    {
        AuthoredTypes.Include(typeof(DataManager).Assembly);
        DataManager.instance.Reset();
        Machine.contentFolder = Path.Combine(Content.Folders.FindRoot(), "artifacts", "content");
        Resources.Use(Bundle.Open(Path.Combine(Machine.contentFolder, "resources.bundle")));
    }

    DataManager Load()
    {
        var assets = AssetManager.Instance;
        var wanted = Resources.Load<AssetDownloadConfigurationData>("Data/Settings/AssetDownloadSettings")!.GetBundlesToLoad().ToArray();
        Exception? failure = null;
        TaskManager.CreateTask(assets.Initialize(
            () => assets.LoadAllAssetBundles(null, error => failure = error, bundleFilter: wanted.Contains), error => failure = error, "")).Start();
        StepUntil(() => failure != null || wanted.All(assets.IsBundleLoaded));
        Assert.Null(failure);

        var data = DataManager.instance;
        TaskManager.CreateTask(data.LoadDataAsync()).Start();
        StepUntil(() =>
        {
            if (_stages.LastOrDefault() != data.loadStage)
                _stages.Add(data.loadStage);
            return data.allDataLoaded;
        });
        return data;
    }

    [Fact]
    public void All_of_it_loads_and_answers_by_name()
    {
        var data = Load();
        Assert.Empty(errors);
        Assert.Equal(["Opening Doors...", "Polishing the signs"], _stages.Where(stage => stage != "").Take(2));

        Assert.Equal("noodle-cart", data.allPermanentBusinessesData[0].name);
        Assert.Equal(9, data.allPermanentSeasonsData.Count);
        Assert.All((UserData.Content[])[Main, Event], mode =>
        {
            Assert.Equal("Noodle cart", data.GetDataFromDataName<BusinessData>(UpgradeableType.Business, "noodle-cart", mode)?.displayName);
            Assert.Equal("elwin", data.GetDataFromCardType<CharacterData>(UpgradeableType.Character, "elwin", mode)?.name);
            Assert.Equal("orrins-cart", data.GetDataFromCardType<RepeaterData>(UpgradeableType.Repeater, "orrins-cart", mode)?.name);
            Assert.Equal("Sea cook", data.GetDataFromCardType<CostumeData>(UpgradeableType.Costume, "pimbo--pirate", mode)?.displayName);
        });
        Assert.Equal("elwin", data.permanentMapConfigurationData.GetMapScreenCharacterForKey("Elwin")?.asset?.name);
        Assert.Equal("dt", data.coreConfigurationData.denominations[102].shortForm.GetLocalized());
    }

    [Fact]
    public void A_season_knows_its_shops_goals_and_trunks()
    {
        var season = Load().allPermanentSeasonsData[0];
        var cart = season.activeBusinesses[0];
        Assert.Equal("noodle-cart", cart.businessData?.name);
        Assert.Equal("season-1-noodle-cart-1", cart.breakpoints[0].id);
        Assert.Equal(season.activeBusinesses.SelectMany(shop => shop.breakpoints).Sum(step => step.unlockActionsList.Count),
            season.activeBusinesses.SelectMany(shop => shop.breakpoints).SelectMany(step => step.unlockActionsList)
                .Select(action => ((GiveModifierUnlockAction)action).modifier).Distinct().Count());
        Assert.Equal("mirelle", season.easyGoals[0].rewardCharacter?.name);
        Assert.True(season.HasTimedCrates());
        Assert.Equal("toll-baron", season.finaleBossData?.bossCharacterData?.name);
        Assert.Equal(0, DataManager.instance.allPermanentSeasonsData[^1].totalGoalsInSeason);
    }

    public override void Dispose()
    {
        AssetManager.Instance.UnloadAllBundles();
        Resources.Use(null);
        DataManager.instance.Reset();
        base.Dispose();
    }
}
