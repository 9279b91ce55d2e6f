/*
 * Fills a container with one card per reward and then centres it or lets it scroll. The overloads
 * all end in the one that takes only items; the one with fallbacks treats a missing list as empty
 * and drops items for which the generator returns null. Cards come from the shared
 * CrateTemplateFactory, whose content mode is also used when a click opens an info dialog.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>A row of rewards: in the middle while there is room, else it scrolls.</summary>
public sealed class CardGroupRenderer : Component
{
    AssetReferenceCrateTemplateFactory _crateTemplateFactoryReference = new();
    ScrollView _scrollRect = null!;
    Placement _container = null!;
    bool _displayInfoPopupsForUnlocks = false;

    CrateTemplateFactory factory => _crateTemplateFactoryReference.asset!;

    /// <summary>Renders the items with fallbacks in place of those that the player owns already.</summary>
    public void Render(IEnumerable<CrateItemDataBase>? crateItems, UserProgressData userProgressData,
        CrateItemFallbackGenerator fallbacks) =>
        Render((crateItems ?? []).Select(item => fallbacks.GenerateFallback(item, userProgressData)).OfType<CrateItemDataBase>());

    /// <summary>Shows the items as they are, whatever this player has.</summary>
    public void Render(IEnumerable<CrateItemDataBase> crateItems, UserProgressData userProgressData) => Render(crateItems);

    public void Render(IEnumerable<CrateItemDataBase> crateItems)
    {
        // The children are copied first because destroying them changes the list. The old cards
        // must be gone before Arrange measures the container.
        foreach (var old in _container.sceneObject.children.ToArray())
            old.DestroyNow();
        foreach (var item in crateItems)
        {
            // An item without a card is skipped, and the rest still appear.
            if (factory.GenerateCard<CardDisplayBase>(item) is not { } card)
                continue;
            card.sceneObject.SetParent(_container.sceneObject);
            if (item.IsUnlock)
                (card as UpgradableCardDisplay)?.HideCardCountDisplay();
            if (!_displayInfoPopupsForUnlocks)
                continue;
            card.onClick += OnCardClick;
            (card as UpgradableCardDisplay)?.SetInfoIconVisibility(DialogUtility.IsInfoDialogSupportedForType(card.progressData));
        }
        Arrange();
    }

    /// <summary>
    /// The layout has to run first, or the width would be that of the previous cards. With 600 of
    /// room and 400 of cards, 200 is spare and the row starts at 100; with 800 of cards the spare
    /// is -200, so it starts at 0 and scrolls.
    /// </summary>
    void Arrange()
    {
        _container.LayoutNow();
        var spare = placement.size.X - _container.size.X;
        _scrollRect.enabled = spare < 0;
        _container.position = new Vector2(MathF.Max(0, spare / 2), _container.position.Y);
    }

    void OnCardClick(CardDisplayBase cardDisplay) =>
        DialogUtility.TryShowInfoDialogForSupportedTypes(cardDisplay, factory.GetContentMode());
}
