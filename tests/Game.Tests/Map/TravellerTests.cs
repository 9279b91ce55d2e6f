/*
 * Follows the traveller from shop to shop by noting the name of his parent object after each wait.
 * The constructor makes Elwin known as the map's traveller, initializes him, and puts a stop under
 * each panel. Watch then drives the walks: it waits, notes the place and reports the end of the
 * animation, without which he wouldn't be told to go on.
 */
namespace Gildenrow.Tests;

public class TravellerTests : MapTest
{
    readonly AutomatedBusinessTraveller traveller;
    readonly List<string> _visits = [];
    readonly CharacterData _elwin = Authored.Make<CharacterData>("elwin", ("_rarity", ItemRarity.Rare));

    public TravellerTests()
    {
        traveller = new SceneObject("traveller", map.sceneObject).Add<AutomatedBusinessTraveller>(made =>
            Authored.With(made, ("_timingArray", new[] { 1f, 2f, 3f })));
        Authored.With(map, ("_automatedBusinessTraveller", traveller),
            ("_initialAutomatedBusinessTravellerManagerParentContainer", map.sceneObject));
        DataManager.instance.permanentCharacters.Add(_elwin);
        Authored.With(DataManager.instance.mapConfigurationData, ("_mapScreenCharactersLookupCache",
            new Dictionary<string, AssetReferenceAbstractCharacterData> { [Constants.ELWIN_MAP_SCREEN_KEY] = new() { asset = _elwin } }));
        traveller.Initialize(map.sceneObject);
        foreach (var panel in map.mapBusinessList.panels)
        {
            // The stop bears the panel's name, so the parent's name tells which shop he is
            // visiting.
            var stop = new SceneObject(panel.name, panel.sceneObject);
            stop.Add<AutomatedBusinessTravellerPlacement>(made => Authored.With(made, ("_automatedBusinessTravellerContainer", stop)));
        }
        errors.Clear();
    }

    // Each walk takes as long as the test says: it ends when he is told so.
    void Watch(int walks)
    {
        for (var walk = 0; walk < walks; walk++)
        {
            // 32 frames make 3.2 seconds, longer than the longest of the three timings.
            Step(0.1f, 32);
            _visits.Add(traveller.sceneObject.parent!.name);
            map.AutomatedBusinessTravellerAnimationDone();
        }
    }

    [Fact]
    public void HeGoesFromOneAutomatedBusinessToTheNext()
    {
        Assert.Equal(0, traveller.NumberOfAutomatedBusinesses());
        Watch(1);
        Built(bakery);
        Automated(noodles);
        Automated(bakery);
        Watch(1);
        progress.AddCharacter(new Character(_elwin), false, "test");
        Watch(3);
        // He stays on the map twice: first with no automated shop, then with two shops but without
        // Elwin in the player's possession. Only after that does he go back and forth.
        Assert.Equal([map.name, map.name, "bakery", "noodles", "bakery"], _visits);
        // The list keeps noodles before bakery, although his visits began at the bakery.
        Assert.Equal([Noodles, Bakery], traveller.GetAutomatedBusinesses());

        Panel(bakery).AssignCameraCrew(new SceneObject("crew").Add<SoftCurrencyAdCameraCrew>());
        _visits.Clear();
        Watch(2);
        // A camera crew takes the bakery out of his round, so he visits the noodles twice in a
        // row.
        Assert.Equal(["noodles", "noodles"], _visits);
    }

    [Fact]
    public void ANewStreetDoesNotTakeHimAway()
    {
        progress.AddCharacter(new Character(_elwin), false, "test");
        Automated(noodles);
        Watch(1);
        // The old panels go here along with the stops beneath them, so he must not be lost with
        // the place where he stood.
        map.HandleNewSeason();
        Step();
        Assert.True(traveller.isAlive);
    }
}
