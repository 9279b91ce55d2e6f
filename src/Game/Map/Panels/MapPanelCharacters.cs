namespace Gildenrow;

/// <summary>The people who work in a business, at its door, and the trade that one of them offers.</summary>
public sealed class MapPanelCharacters : Component
{
    Image _character1Image = null!, _character2Image = null!;
    Button? _character1TradeBubble, _character2TradeBubble;

    Business? _business;
    readonly CharacterData?[] _assignedCharacterData = new CharacterData?[2];
    readonly CostumeData?[] _assignedCharacterCostumeData = new CostumeData?[2];

    Image[] places => [_character1Image, _character2Image];
    Button?[] tradeBubbles => [_character1TradeBubble, _character2TradeBubble];
    List<CharacterData>? workers => _business?.businessData is { } data ? DataManager.instance.GetAssociatedCharacters(data) : null;

    public void Setup(Business business)
    {
        _business = business;
        HideTrade();
        if (UserDataService.instance.tradeState?.currentTradeData != null && business.HasTrade())
            ShowTrade();
        if (TradeService.instance is not { } trades)
            return;
        trades.onTradeComplete += HideTrade;
        trades.onTradeCancelled += HideTrade;
    }

    public void Cleanup()
    {
        _business = null;
        Assign(0, null);
        Assign(1, null);
        if (TradeService.instance is { } trades)
        {
            trades.onTradeComplete -= HideTrade;
            trades.onTradeCancelled -= HideTrade;
        }
        HideTrade();
    }

    public void UpdateCharacterDisplay()
    {
        for (var place = 0; place < places.Length; place++)
        {
            var worker = _business is { isBuilt: true } ? workers?.ElementAtOrDefault(place) : null;
            places[place].sceneObject.SetActive(worker != null);
            if (worker == null)
                Assign(place, null);
            else if (UserData.current!.IsUnlocked(UpgradeableType.Character, worker))
                Dress(place, worker);
        }
    }

    void Dress(int place, CharacterData worker)
    {
        Assign(place, worker);
        if (_assignedCharacterCostumeData[place] == worker.currentCostumeData)
            return;
        _assignedCharacterCostumeData[place] = worker.currentCostumeData;
        if (worker.currentCostume?.smallTemplate is { } template)
            CostumeDisplay.AddAndScaleTemplateToTransform(template, places[place].sceneObject);
    }

    void Assign(int place, CharacterData? worker)
    {
        if (_assignedCharacterData[place] == worker)
            return;
        if (_assignedCharacterData[place] is { } former)
            former.onCostumeEquip -= UpdateCharacterDisplay;
        if (worker != null)
            worker.onCostumeEquip += UpdateCharacterDisplay;
        (_assignedCharacterData[place], _assignedCharacterCostumeData[place]) = (worker, null);
    }

    public List<SceneObject> GetCharacterImages() => [.. places.Select(place => place.sceneObject)];
    public Image? GetNthCharacterImage(int n) => places.ElementAtOrDefault(n);

    /// <summary>The place of somebody who works here; none for those who aren't shown.</summary>
    public Image? GetPlaceOf(CharacterData character) => workers?.IndexOf(character) is { } place and >= 0 ? GetNthCharacterImage(place) : null;

    // Trade

    public void ShowTrade()
    {
        if (UserDataService.instance.tradeState?.currentTradeData?.tradeCharacter is not CharacterData trader)
            return;
        // Whoever has no place here has no bubble either.
        var place = workers?.IndexOf(trader) ?? -1;
        if (place < 0 || tradeBubbles.ElementAtOrDefault(place) is not { } bubble)
            return;
        bubble.sceneObject.SetActive(true);
        bubble.onClick.Clear();
        bubble.onClick.Add(TradingDialog.Open);
    }

    public void HideTrade()
    {
        foreach (var bubble in tradeBubbles)
        {
            bubble?.onClick.Clear();
            bubble?.sceneObject.SetActive(false);
        }
    }
}
