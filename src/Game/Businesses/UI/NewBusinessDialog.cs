namespace Gildenrow;

/// <summary>Presents a business that the player has just bought.</summary>
public sealed class NewBusinessDialog : RevealDialog
{
    SceneObject _businessHouse = null!;
    Image _businessIcon = null!;
    Text _businessName = null!;

    public void Setup(Business business, Action? onAnimationComplete)
    {
        ScreenManager.instance.keepOverlayActive = true;
        var data = business.businessData!;
        var skin = DataManager.instance.GetSkin(data) ?? data;
        _businessIcon.sprite = skin.iconSprite;
        _businessName.text = skin.displayName;
        CostumeDisplay.AddAndScaleTemplateToTransform(data.GetFlatBusinessVisual(business.GetUpgradeLevel()), _businessHouse);
        Begin(onAnimationComplete);
    }
}
