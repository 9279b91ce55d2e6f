namespace Gildenrow;

/// <summary>The character screen's list: a slot for every character, and cards only for the visible ones.</summary>
public sealed class CharacterScreenList : Component
{
    const int CardsPerFrame = 3;

    Template _cardDisplaySlot = null!, _characterTemplate = null!, _shardTemplate = null!, _lockedTemplate = null!;
    SceneObject _characterContainer = null!;

    readonly List<CardDisplaySlot> _displaySlots = [];
    readonly Dictionary<Template, ObjectPool> _pools = [];

    public void Setup(Action<AbstractCharacterData> onPress, IEnumerable<AbstractCharacterData> characterDataList)
    {
        foreach (var data in characterDataList.Where(data => data is not RepeaterData { IsSubscriptionProduct: true }))
        {
            var slot = Stage.Create<CardDisplaySlot>(_cardDisplaySlot, _characterContainer);
            slot.sceneObject.name = data.name;
            slot.Setup(data, PoolFor, onPress);
            _displaySlots.Add(slot);
        }
    }

    // Row by row: a screenful of cards in one frame would make the first opening stutter.
    protected override void OnFrame()
    {
        var dealt = 0;
        foreach (var slot in _displaySlots)
            if (slot.isWaitingForCard && dealt++ < CardsPerFrame)
                slot.UpdateRender();
    }

    public void Clear()
    {
        foreach (var slot in _displaySlots)
        {
            slot.Clear();
            slot.sceneObject.Destroy();
        }
        _displaySlots.Clear();
    }

    public CardDisplaySlot? GetCardDisplayFromAbstractCharacter(AbstractCharacterData data) =>
        _displaySlots.Find(slot => slot.CharacterData == data);

    /// <summary>The pool of the card that fits: owned (or known by a costume), with shards, or locked.</summary>
    ObjectPool PoolFor(AbstractCharacterData data)
    {
        var template = data.IsUnlocked() ? _characterTemplate
            : data.shardData is { } shards && ShardService.GetShardCount(shards) > 0 ? _shardTemplate
            : data.GetAllUnlockedNonDefaultCostumeData().Count > 0 ? _characterTemplate
            : _lockedTemplate;
        if (!_pools.TryGetValue(template, out var pool))
            _pools[template] = pool = new ObjectPool(template, sceneObject);
        return pool;
    }
}
