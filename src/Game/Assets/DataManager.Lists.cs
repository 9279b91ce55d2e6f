/*
 * Holds the loaded definitions in one list per kind, with permanent and event content apart.
 * Loaders append to a ManagedDataList and index it, lookups go through Find, and the public
 * properties hand out the live lists themselves.
 */
namespace Gildenrow;

public partial class DataManager
{
    internal readonly ManagedDataList<BusinessData> permanentBusinesses = new(business => business.GetLegacyCardType());
    internal readonly ManagedDataList<AbstractCharacterData> permanentCharacters = new(character => character.GetLegacyCardType());
    internal readonly ManagedDataList<CostumeData> permanentCostumes = new(costume => costume.GetLegacyCardType());
    /// <summary>
    /// Backgrounds are looked up by asset name, unlike the other lists, which use the legacy card
    /// type.
    /// </summary>
    internal readonly ManagedDataList<AvatarBackgroundData> avatarBackgrounds = new(background => background.name);
    internal readonly ManagedDataList<BusinessData> eventBusinesses = new(business => business.GetLegacyCardType());
    internal readonly ManagedDataList<AbstractCharacterData> eventCharacters = new(character => character.GetLegacyCardType());
    internal readonly ManagedDataList<CostumeData> eventCostumes = new(costume => costume.GetLegacyCardType());

    // The main game never draws costumes at random, so nothing fills these.
    readonly List<CostumeData> _allPermanentCharacterCostumesData = [];
    readonly List<CostumeData> _allPermanentRepeaterCostumesData = [];

    public List<BusinessData> allPermanentBusinessesData => permanentBusinesses.allData;
    public List<AbstractCharacterData> allPermanentCharactersData => permanentCharacters.allData;
    public List<CostumeData> allPermanentCostumesData => permanentCostumes.allData;
    public List<BusinessData> allEventBusinessesData => eventBusinesses.allData;
    public List<AbstractCharacterData> allEventCharactersData => eventCharacters.allData;
    public List<CostumeData> allEventCostumesData => eventCostumes.allData;

    /// <summary>Loaded definitions in authored order, and by their unique id.</summary>
    internal sealed class ManagedDataList<TData>(Func<TData, string> idOf) where TData : DataAsset
    {
        readonly Dictionary<string, TData> _dataLookups = [];

        public readonly List<TData> allData = [];

        public void Add(TData data) => allData.Add(data);

        public TData? Find(string id)
        {
            // Catches additions made since the last Index: with three entries and two indexed, all
            // three are indexed again. Swapping one entry for another leaves the counts equal and
            // goes unnoticed, so call Index after doing that.
            if (_dataLookups.Count != allData.Count)
                Index();
            return _dataLookups.GetValueOrDefault(id);
        }

        public void Index()
        {
            // Starting from empty lets Index run repeatedly without reporting earlier entries as
            // duplicates. Two entries with one id stop the build, and the message names both
            // assets.
            _dataLookups.Clear();
            foreach (var data in allData)
                if (!_dataLookups.TryAdd(idOf(data), data))
                    throw new ArgumentException($"Both {_dataLookups[idOf(data)].name} and {data.name} have the id {idOf(data)}.");
        }
    }
}
