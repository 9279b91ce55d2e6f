namespace Gildenrow;

/// <summary>One side of a trade as a plain row. What is offered also tells how much of it the player has.</summary>
public abstract class TradeItem : Component
{
    Text _givesAmount = null!, _youHaveLabel = null!;
    SceneObject _youHaveBar = null!;

    protected void Show(string amount, bool isRewardView)
    {
        _givesAmount.text = amount;
        _youHaveLabel.text = UILocalizationSettings.main.tradeDialogYouHaveText;
        _youHaveLabel.sceneObject.SetActive(!isRewardView);
        _youHaveBar.SetActive(!isRewardView);
    }
}
