/*
 * Renders a row of reward cards from a template, checks when it scrolls and how it is centred,
 * then taps a card for its details.
 */
namespace Gildenrow.Tests.Crates;

public sealed class RewardRowTests : WholeGame
{
    public RewardRowTests() => OpenNewStreet();

    [Theory]
    [InlineData(2, false)]
    [InlineData(5, true)]
    public void A_row_scrolls_only_when_it_is_full(int cards, bool scrolls)
    {
        var template = AssetManager.Instance.GetAsset<Template>("RewardRow", null)!;
        var row = Stage.Create<CardGroupRenderer>(template, HudManager.instance.sceneObject);
        CrateItemDataBase[] items =
            [.. Enumerable.Range(0, cards).Select(_ => new CharacterCrateItemData { characterData = (CharacterData)Person("calla") })];
        row.Render(items);
        // The second rendering must replace the cards of the first, or the count below would be
        // doubled.
        row.Render(items);
        var shown = row.GetAllInChildren<UpgradableCardDisplay>();
        Assert.Equal((cards, scrolls), (shown.Count, row.Get<ScrollView>()!.enabled));
        // In a row that doesn't scroll, the midpoint between the first and the last card must be
        // the row's own centre.
        if (!scrolls)
            Assert.Equal(row.placement.worldPosition.X,
                (shown[0].placement.worldPosition.X + shown[^1].placement.worldPosition.X) / 2, 0.01f);
        Play("""
            wait 1
            tap PersonCard(Clone)
            wait 1
            """);
        Assert.NotNull(ScreenManager.instance.GetDialog<CharacterInfoDialog>());
    }
}
