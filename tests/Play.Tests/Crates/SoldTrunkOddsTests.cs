/*
 * Opens the trunks of each season many times and compares the finds with the rows that the odds
 * dialog prints. EnterSeason picks the season and OwnWhatTheSeasonOffers fills the player's
 * collection, since what is owned decides what can be drawn. Hold then joins two views of one
 * trunk by row name: ReadDialog takes the promised odds from the texts on the screen, and Open
 * counts real draws. A second test checks rarity guarantees with the three starting characters
 * alone.
 */
using System.Globalization;

namespace Gildenrow.Tests.Crates;

/// <summary>What the odds dialog says of the shipped trunks, held against what comes out of them.</summary>
public sealed class SoldTrunkOddsTests : WholeGame
{
    /// <summary>
    /// The spread is widest at 50 percent, where one standard deviation is the root of 0.25 / 1500,
    /// about 1.3 points. The leeway less its one point of rounding is 5, or some 3.9 of them.
    /// </summary>
    const int Openings = 1500;

    // Nearly four standard deviations of so many openings, and the point that the dialog rounds up.
    const double Leeway = 6;

    static DataManager data => DataManager.instance;
    static SeasonData season => SeasonService.instance.currentSeasonData!;

    /// <summary>
    /// Evaluated anew at each use, so it follows the season that was entered last.
    /// </summary>
    static IEnumerable<CrateData> sold =>
        season.seasonCrates.Select(offer => offer.crateData!).Where(crate => !CrateData.IsTimedCrate(crate));

    /// <summary>
    /// The row is the name that the dialog prints and the key for matching. The rarity is null for
    /// currencies, which makes each comparison by rarity false for them.
    /// </summary>
    sealed record Find(string row, ItemRarity? rarity, double amount);

    [Theory]
    [InlineData(UserData.Content.Permanent, false)]
    [InlineData(UserData.Content.Permanent, true)]
    [InlineData(UserData.Content.TimeLimitedEvent, false)]
    public void Whoever_owns_what_a_season_offers_gets_what_the_dialog_says(UserData.Content content, bool withCostumes)
    {
        PlayFirstStart();
        UserDataService.instance.contentMode = content;
        for (var index = 0; index < data.allSeasonDatas!.Count; index++)
        {
            EnterSeason(index);
            OwnWhatTheSeasonOffers(withCostumes);
            // Assert.All passes on an empty list, so a season without trunks would otherwise go
            // unnoticed.
            Assert.NotEmpty(sold);
            Assert.All(sold, trunk => Hold(trunk, isExact: !withCostumes));
        }
    }

    [Fact]
    public void The_three_people_of_the_start_are_enough_for_every_guarantee()
    {
        PlayFirstStart();
        Assert.Equal(3, progress.characters.Count());
        for (var index = 0; index < data.allPermanentSeasonsData.Count; index++)
        {
            EnterSeason(index);
            var goals = season.easyGoals.Concat(season.mediumGoals).Concat(season.hardGoals).Select(goal => goal.rewardCrate);
            var trunks = goals.Concat(season.finaleBossData!.rewardBars.Select(bar => bar.rewardCrate)).OfType<CrateData>().Concat(sold);
            // Each of 30 openings must hold a find of the guaranteed rarity or better. For a
            // Common guarantee any find will do, even a currency, which has no rarity to compare.
            foreach (var trunk in trunks.Distinct().Where(trunk => trunk.numberOfGuaranteedRarityRewards > 0))
                Assert.True(Open(trunk, 30).All(finds => finds.Any(find => find.rarity >= trunk.guaranteedRarity)
                    || trunk.guaranteedRarity == ItemRarity.Common && finds.Length > 0), $"{trunk.name} in {season.name}");
        }
    }

    static void EnterSeason(int index)
    {
        progress.seasonIndex = index;
        SeasonService.instance.UpdateSeason();
    }

    static void OwnWhatTheSeasonOffers(bool withCostumes)
    {
        foreach (var shop in progress.businesses.Where(shop => season.IsBusinessActive(shop.businessData)))
            shop.purchased = true;
        // The filter runs while people are being added, so CanUnlock is asked of each one after
        // those before have joined.
        foreach (var person in data.allCharacterDatas.OfType<CharacterData>().Where(person => person.CanUnlock()))
            progress.AddCharacter(new Character(person), false, "test");
        foreach (var costume in data.allCostumeDatas.Where(costume => withCostumes && costume.CanUnlock()))
            progress.AddCostume(new Costume(costume), false, "test");
    }

    // Costumes that the player has drop out of a trunk, which makes all else likelier than shown.
    static void Hold(CrateData trunk, bool isExact)
    {
        var (rows, openings) = (ReadDialog(trunk), Open(trunk, Openings));
        // Both ways: no find without a row, and no row that never comes. A row of 1 percent stays
        // away from all 1500 openings about three times in ten million.
        Assert.Equal(rows.Select(row => row.name).Order(), openings.SelectMany(finds => finds).Select(find => find.row).Distinct().Order());
        foreach (var (name, upTo, shown) in rows)
        {
            // First can't fail here, as the names were just found to be the same on both sides.
            var rarity = openings.SelectMany(finds => finds).First(find => find.row == name).rarity;
            // Counts openings and not finds, so two cards of one row in the same trunk count once.
            // 300 such openings of 1500 make 20 percent.
            var drawn = 100.0 * openings.Count(finds => finds.Any(find => find.row == name)) / Openings;
            var what = $"{trunk.name} in {season.name}: {name}, up to {upTo}, shown {shown}%, drawn {drawn:F1}%";
            // A row shown at 100 percent may be missing from an opening only if something rarer
            // came instead. For a currency nothing counts as rarer, so it must be there itself.
            Assert.True(shown < 100 || openings.All(finds => finds.Any(find => find.row == name || find.rarity > rarity)), what);
            // The promised amount is for a whole opening, so several finds of one row are added up
            // first.
            Assert.True(openings.All(finds => finds.Where(find => find.row == name).Sum(find => find.amount) <= upTo), what);
            Assert.True(drawn >= shown - Leeway, what);
            // A rarity shows the odds of its likeliest entry only.
            Assert.True(!isExact || rarity != null || drawn <= shown + Leeway, what);
        }
    }

    static List<Find[]> Open(CrateData trunk, int times) =>
        [.. Enumerable.Range(0, times).Select(_ => CrateOpener.Draw(trunk).Select(item => item is CurrencyCrateItemData
            ? new Find(UILocalizationSettings.main.GetCurrencyString(item.GetCurrencyType()), null, item.generatedQuantity)
            : new Find(UILocalizationSettings.main.GetRarityString(item.GetRarity()), item.GetRarity(), item.generatedQuantity)).ToArray())];

    /// <summary>
    /// Reads each row by the order of its texts: name, "Up to" amount, percentage. The dialog is
    /// closed again so that the next trunk starts without it.
    /// </summary>
    static List<(string name, double upTo, double percent)> ReadDialog(CrateData trunk)
    {
        var dialog = ScreenManager.instance.CreateDialog("GachaOddsDialog", true, false)!.Get<GachaOddsDialog>()!;
        dialog.Setup(trunk);
        var rows = dialog.sceneObject.GetAllInChildren<DropRateRow>().Select(row => row.sceneObject.GetAllInChildren<Text>())
            .Select(texts => (texts[0].text, Number(texts[1].text["Up to ".Length..]), Number(texts[2].text.TrimEnd('%')))).ToList();
        dialog.Close();
        return rows;
    }

    /// <summary>
    /// The invariant culture keeps the point a decimal sign whatever the machine's own settings
    /// are.
    /// </summary>
    static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);
}
