/*
 * Adds characters, costumes and upgrade prices to the street for the tests that need people. The
 * base constructor calls FillDataManager, which makes the people at the first call and registers
 * them with the DataManager at each one. Tests then use Add to put a character or costume into the
 * player's progress and get back the owned object.
 */
namespace Gildenrow.Tests;

/// <summary>
/// The street with three people: Tobben helps the noodles, Dakko every shop, Mossby the finale. Each has a plain outfit and one that helps.
/// </summary>
public abstract class PeopleTest : StreetTest
{
    /// <summary>
    /// The null initialisers run before the base constructor, so they do not wipe out what
    /// FillDataManager assigns during it.
    /// </summary>
    protected CharacterData tobben = null!, dakko = null!, mossby = null!;
    protected CostumeData knight = null!, bather = null!;

    protected override void FillDataManager()
    {
        base.FillDataManager();
        // A Restart keeps the people that exist. A test that sets tobben to null beforehand gets
        // all three and their costumes made anew.
        if (tobben == null)
            MakePeople();
        var data = DataManager.instance;
        data.uiLocalizationSettings = DataAsset.Create<UILocalizationSettings>();
        Authored.With(data.coreConfigurationData,
            ("_artConfigurationData", new AssetReferenceArtConfigurationData { asset = DataAsset.Create<ArtConfigurationData>() }),
            ("_commonCharacterUpgradeCosts", Costs(2, 4, 8)), ("_commonCostumeUpgradeCosts", Costs(1, 2, 3)));
        foreach (var character in new[] { tobben!, dakko, mossby })
        {
            data.permanentCharacters.Add(character);
            character.allCostumeData.ForEach(data.permanentCostumes.Add);
        }
    }

    /// <summary>
    /// Entry by entry the prices for leaving level 1, 2 and so on: cards, liquor at five times the
    /// cards, cash at a hundred times. Costs(2, 4, 8) starts with 2 cards, 10 liquor and 200 cash.
    /// </summary>
    protected static List<UpgradeCosts> Costs(params int[] cards) =>
        [.. cards.Select(count => new UpgradeCosts(count, count * 5, count * 100))];

    /// <summary>
    /// Returns what the progress finds for the data, so a test works with the object the game uses.
    /// </summary>
    protected Character Add(CharacterData data)
    {
        progress.AddCharacter(new Character(data), false, "test");
        return (Character)progress.GetUpgradeableFromData(UpgradeableType.Character, data)!;
    }

    protected Costume Add(CostumeData data)
    {
        progress.AddCostume(new Costume(data), false, "test");
        return (Costume)progress.GetUpgradeableFromData(UpgradeableType.Costume, data)!;
    }

    /// <summary>
    /// The outfits come first because Person puts them into the character's list. Perks stand in
    /// order of level; the first number multiplies the payout and the fourth the tap power, which
    /// is why several begin with ones.
    /// </summary>
    void MakePeople()
    {
        knight = Outfit("tobben--knight", Bonus(BusinessInfluence.One, noodles, [new(1.5f), new(1.25f)]));
        bather = Outfit("dakko--bather", Bonus(BusinessInfluence.TapPower, null, [new(1, 1, 1, 1.5f)]),
            Bonus(BusinessInfluence.All, null, [new(2)]));
        tobben = Person("tobben", BusinessInfluence.One, 1, knight, [new(2), new(1.5f), new(1), new(3)]);
        dakko = Person("dakko", BusinessInfluence.All, 1, bather, [new(1, 2)]);
        mossby = Person("mossby", BusinessInfluence.TapPower, 3, null, [new(1, 1, 1, 2)]);
    }

    /// <summary>
    /// OfType drops a null costume, so Mossby has only the plain outfit that bears the character's
    /// own name.
    /// </summary>
    CharacterData Person(string name, BusinessInfluence influence, int unlockSeason, CostumeData? costume, List<UpgradePerk> perks) =>
        Authored.Make<CharacterData>(name, ("_rarity", ItemRarity.Common),
            ("_unlockSeason", unlockSeason), ("_businessInfluence", influence),
            ("_upgradeBusinessData", new AssetReferenceBusinessData { asset = noodles }), ("_upgradeBonuses", perks),
            ("_allCostumeDataReferences", new[] { Outfit(name), costume }.OfType<CostumeData>()
                .Select(data => new AssetReferenceCostumeData { asset = data }).ToList()));

    static CostumeData Outfit(string name, params CostumeBonusData[] bonuses) =>
        Authored.Make<CostumeData>(name, ("_rarity", ItemRarity.Common),
            ("_bonuses", bonuses.Select(data => new AssetReferenceCostumeBonusData { asset = data }).ToList()));

    /// <summary>
    /// Tap power and bonuses for all shops pass no business, which leaves a reference with a null
    /// asset.
    /// </summary>
    static CostumeBonusData Bonus(BusinessInfluence influence, BusinessData? business, List<UpgradePerk> perks) =>
        Authored.Make<CostumeBonusData>("", ("_businessInfluence", influence),
            ("_upgradeBusinessData", new AssetReferenceBusinessData { asset = business }), ("_perksPerLevel", perks));
}
