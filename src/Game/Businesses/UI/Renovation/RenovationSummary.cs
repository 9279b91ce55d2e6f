namespace Gildenrow;

/// <summary>What the next renovation makes of a business: its house, payout and speed before and after.</summary>
public sealed class RenovationSummary : Component
{
    SceneObject _currentHouse = null!, _nextHouse = null!, _idleCurrencyRightSide = null!, _timeRightSide = null!;
    SceneObject _twoHouses = null!, _oneHouse = null!, _onlyHouse = null!;
    Image _smallBusinessIcon = null!, _idleCurrencyIcon = null!;
    Text _businessName = null!, _currentLevel = null!, _nextLevel = null!, _bothLevels = null!;
    Text _idleCurrencyCurrentMultiplier = null!, _idleCurrencyNextMultiplier = null!,
        _timeCurrentMultiplier = null!, _timeNextMultiplier = null!;

    public void Show(Business business, Sprite? idleCurrencyIcon)
    {
        var data = business.businessData!;
        var skin = DataManager.instance.GetSkin(data) ?? data;
        var level = business.GetUpgradeLevel();
        _smallBusinessIcon.sprite = skin.smallIconSprite;
        _idleCurrencyIcon.sprite = idleCurrencyIcon;
        _businessName.text = skin.displayName;
        _currentLevel.text = UILocalizationSettings.main.levelFormat.FormatLocalized(level);
        _nextLevel.text = UILocalizationSettings.main.levelFormat.FormatLocalized(level + 1);
        _bothLevels.text = $"{_currentLevel.text} → {_nextLevel.text}";
        ShowHouses(data.GetFlatBusinessVisual(level), data.GetFlatBusinessVisual(level + 1));
        Compare(business.GetBusinessPayoutMultiplier, level,
            _idleCurrencyCurrentMultiplier, _idleCurrencyNextMultiplier, _idleCurrencyRightSide);
        Compare(business.GetBusinessTimerReductionMultiplier, level, _timeCurrentMultiplier, _timeNextMultiplier, _timeRightSide);
    }

    // Not every renovation changes the picture.
    void ShowHouses(Template? now, Template? next)
    {
        _twoHouses.SetActive(now != next);
        _oneHouse.SetActive(now == next);
        if (now != next)
            CostumeDisplay.AddAndScaleTemplateToTransform(now, _currentHouse);
        CostumeDisplay.AddAndScaleTemplateToTransform(next, now == next ? _onlyHouse : _nextHouse);
    }

    static void Compare(Func<int, double> multiplier, int level, Text now, Text next, SceneObject gain)
    {
        now.text = "x" + FormattingUtilities.GetFormattedMultiplier(multiplier(level));
        next.text = "x" + FormattingUtilities.GetFormattedMultiplier(multiplier(level + 1));
        gain.SetActive(multiplier(level) != multiplier(level + 1));
    }
}
