namespace Gildenrow;

/// <summary>A row that shows a closed crate and its name.</summary>
public sealed class CrateTradeItem : Component
{
    Text _title = null!;
    Image _crateImage = null!;

    public void Setup(CrateData crateData)
    {
        _title.text = crateData.displayName;
        _crateImage.sprite = crateData.crateDisplayData?.GetCrateIcon(true);
    }
}
