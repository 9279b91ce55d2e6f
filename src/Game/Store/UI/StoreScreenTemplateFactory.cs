namespace Gildenrow;

/// <summary>Makes a card of the day: with its price and button for the shelf, or bare for the dialog that sells it.</summary>
public sealed class StoreScreenTemplateFactory : CardFactory<IProgressData>
{
    AssetReferenceTemplate _characterTemplate = new(), _characterNonInteractableTemplate = new();
    AssetReferenceTemplate _businessTemplate = new(), _businessNonInteractableTemplate = new();

    /// <summary>Shelf and dialog share the factory, so each sets this before it asks for a card.</summary>
    public bool isInteractable { get; set; } = true;

    public override SceneObject? GenerateCard(IProgressData data) => GenerateCard(data, null);

    public override SceneObject? GenerateCard(IProgressData data, SceneObject? parent)
    {
        var template = UserData.current!.GetUpgradeableFromData(data) switch
        {
            Character => isInteractable ? _characterTemplate : _characterNonInteractableTemplate,
            Business => isInteractable ? _businessTemplate : _businessNonInteractableTemplate,
            _ => null,
        };
        if (template == null)
        {
            Log.Error($"GenerateCard type [{data.GetAssociatedUpgradeableType()}] NOT SUPPORTED");
            return null;
        }
        var card = Stage.Create(template.asset!, parent);
        if (isInteractable)
            card.Get<IStoreCardDisplay>()!.Setup(data, CardProgressDisplayMode.PROGRESS_BAR);
        else
            card.Get<UpgradableCardDisplay>()!.Setup(data, CardProgressDisplayMode.PROGRESS_BAR);
        return card;
    }
}
