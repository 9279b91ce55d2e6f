/*
 * Watches which slots on the quay are active as characters are gained and shops are built. The
 * constructor maps four places to characters, creates a slot named after each, and only then calls
 * Setup, so the slots are there to be found. SetupCharacters afterwards starts the listening that
 * CleanupCharacters has to end.
 */
namespace Gildenrow.Tests;

/// <summary>Who stands on the quay, and who at the door of a shop.</summary>
public class QuayTests : PeopleTest
{
    readonly MainCharacterPanel _quay;

    public QuayTests()
    {
        var settings = DataManager.instance.permanentMapConfigurationData;
        // The four values cover a known character, the empty mapping, a name that belongs to
        // nobody, and a second known character.
        settings.mapPanelMappings.characters.AddRange([Place("left", "tobben"),
            Place("middle", MapPanelMappings.EMPTY_DATA_MAPPING), Place("right", "nobody"), Place("far", "dakko")]);
        settings.mapPanelMappings.automatedBusinessTravelerKey = MapPanelMappings.EMPTY_DATA_MAPPING;
        _quay = Stage.Create<MainCharacterPanel>(PlainTemplate.Of(typeof(MainCharacterPanel)));
        var container = _quay.sceneObject.children[0];
        foreach (var place in settings.mapPanelMappings.characters)
            Stage.Create(PlainTemplate.Of(typeof(MapCharacterSlot)), container).name = place.key;
        _quay.Setup();
        errors.Clear();
    }

    static MapPanelMappings.StringMapping Place(string key, string value) => new() { key = key, value = value };

    string Standing => string.Join(" ", _quay.slots.Where(slot => slot.sceneObject.activeSelf).Select(slot => slot.name));

    [Fact]
    public void PeopleWaitOnTheQuayUntilTheirShopIsBuilt()
    {
        List<CharacterData> workers = [tobben];
        Authored.With(flowers, ("_associatedCharacters", workers));
        Authored.With(DataManager.instance,
            ("_associatedCharacters", new Dictionary<AbstractBusinessData, List<CharacterData>> { [flowers] = workers }));

        _quay.SetupCharacters();
        // The empty mapping stands there from the start, while the others wait until the player
        // has their character.
        Assert.Equal("middle", Standing);
        Add(tobben);
        Add(dakko);
        Assert.Equal("left middle far", Standing);

        // Tobben works at the flower shop, so his slot empties when it is bought. Dakko has no
        // shop in this lookup and stays, and "right" never fills.
        Flowers.Purchase();
        Assert.Equal("middle far", Standing);
        Assert.Empty(errors);
    }

    [Fact]
    public void SetUpTwiceAndClearedOnceNobodyListens()
    {
        _quay.SetupCharacters();
        // A second setup must not add a second set of listeners, since the single cleanup would
        // then leave one behind and tobben would still appear.
        _quay.SetupCharacters();
        _quay.CleanupCharacters();
        Add(tobben);
        Assert.Equal("middle", Standing);
        _quay.sceneObject.DestroyNow();
        // A costume change after the panel is destroyed would reach any listener left over and log
        // an error.
        tobben.EquipCostume(knight);
        Assert.Empty(errors);
    }
}
