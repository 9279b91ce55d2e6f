namespace Gildenrow;

// Offsets keep granted currency out of the HUD until its loot lands: a group starts at minus the amount, and each piece adds its
// share.
public sealed partial class UserDataService
{
    readonly Dictionary<int, CurrencyOffset> _currencyOffsets = [];
    int _currencyOffsetsGroupId;

    /// <param name="existingGroupId">Without effect: this form always opens a new group.</param>
    public int AddCurrencyOffset(UserData.Currency currencyType, double amount, int existingGroupId = CurrencyOffset.NO_GROUP_ID) =>
        AddCurrencyOffset(currencyType, contentMode, amount, CurrencyOffset.NO_GROUP_ID);

    public int AddCurrencyOffset(UserData.Currency currencyType, UserData.Content contentMode, double amount, int existingGroupId)
    {
        var groupId = existingGroupId == CurrencyOffset.NO_GROUP_ID ? TakeGroupId() : existingGroupId;
        if (_currencyOffsets.TryGetValue(groupId, out var offset))
            offset.AddAmount(amount);
        else
            _currencyOffsets[groupId] = new CurrencyOffset(currencyType, contentMode, amount, groupId);

        onCurrencyOffsetChanged?.Invoke(currencyType, contentMode);
        return groupId;
    }

    public int AddCurrencyOffset(double amount, int existingGroupId)
    {
        if (_currencyOffsets.TryGetValue(existingGroupId, out var offset))
        {
            offset.AddAmount(amount);
            onCurrencyOffsetChanged?.Invoke(offset.currencyType, offset.contentMode);
        }
        return existingGroupId;
    }

    public double GetCurrencyOffset(UserData.Currency currencyType, UserData.Content contentMode) =>
        _currencyOffsets.Values.Where(offset => offset.currencyType == currencyType && offset.contentMode == contentMode)
            .Sum(offset => offset.amount);

    /// <summary>What the bars show.</summary>
    public double GetCurrencyQuantityWithOffset(UserData.Currency currencyType) =>
        Math.Max(0, user.GetCurrencyQuantity(currencyType) + GetCurrencyOffset(currencyType, contentMode));

    public void ClearCurrencyOffset(int groupId)
    {
        if (_currencyOffsets.TryGetValue(groupId, out var offset))
            ClearCurrencyOffset(offset.currencyType, offset.contentMode, [groupId]);
    }

    public void ClearCurrencyOffset(UserData.Currency currencyType, UserData.Content contentMode, List<int> groupIds)
    {
        foreach (var groupId in groupIds)
            _currencyOffsets.Remove(groupId);
        onCurrencyOffsetChanged?.Invoke(currencyType, contentMode);
    }

    /// <summary>Also forgets the loot of that currency that is still in the air.</summary>
    public void ClearCurrencyOffset(UserData.Currency currencyType, UserData.Content contentMode)
    {
        ClearCurrencyOffset(currencyType, contentMode, [.. _currencyOffsets.Values
            .Where(offset => offset.currencyType == currencyType && offset.contentMode == contentMode)
            .Select(offset => offset.groupId)]);

        if (CurrencyKind.Find(currencyType) is { } kind)
            LootExplosion.ClearLootSpriteReferencesOfType(kind.loot());
    }

    // After a full turn an id may still be in use by loot that never landed.
    int TakeGroupId()
    {
        int groupId;
        do
        {
            groupId = _currencyOffsetsGroupId;
            _currencyOffsetsGroupId = (groupId + 1) % CurrencyOffset.MAX_GROUP_ID;
        }
        while (_currencyOffsets.ContainsKey(groupId));
        return groupId;
    }
}
