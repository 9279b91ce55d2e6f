namespace Gildenrow;

/// <summary>A business as a card, with the cards that its next renovation needs.</summary>
public class BusinessCardDisplay : Component
{
    public Business? business { get; private set; }

    [Seam("draws nothing")]
    public void Setup(IProgressData progressData) =>
        business = UserData.current?.GetUpgradeableFromData(UpgradeableType.Business, progressData) as Business;
}
