/*
 * Keeps the tuning values of loot explosions and the list of loot types. LootExplosion reads the
 * burst time, the sprite limit and the drain limit from here.
 */
namespace Gildenrow;

public class LootConfigurationSettings : DataAsset
{
    int _maxExplosionSprites;
    /// <summary>
    /// Caps one explosion, even if its loot type wants more sprites.
    /// </summary>
    int _maxSingleExplosionSprites;
    float _explosionDuration = 0.2f;
    float _explosionStrength = 1;
    /// <summary>
    /// Items still in flight after this time are landed by force.
    /// </summary>
    float _maxSecondsToDrain = 3;
    float _drainMaxStrength = 30;
    float _minForceToStayAlive = 0.02f;
    Curve? _drainSpeed;
    List<LootType> _lootTypes = [];
    LootType? _cashType;
    LootType? _liquorType;
    LootType? _dazevodazType;
    LootType? _cardType;
    Template? _lootItemTemplate;

    Dictionary<string, LootType>? _byName;

    public int maxExplosionSprites => _maxExplosionSprites;
    public int maxSingleExplosionSprites => _maxSingleExplosionSprites;
    public float explosionDuration => _explosionDuration;
    public float maxSecondsToDrain => _maxSecondsToDrain;
    public IReadOnlyList<LootType> lootTypes => _lootTypes;
    public LootType? cashType => _cashType;
    public LootType? liquorType => _liquorType;
    public LootType? dazevodazType => _dazevodazType;
    public LootType? cardType => _cardType;
    public Template? lootItemTemplate => _lootItemTemplate;

    /// <summary>
    /// The map is built at the first lookup and then kept, so later changes to the list are not
    /// seen. Duplicate names throw while it is built, unknown ones at the lookup.
    /// </summary>
    public LootType GetLootType(string name) => (_byName ??= _lootTypes.ToDictionary(type => type.name))[name];
}
