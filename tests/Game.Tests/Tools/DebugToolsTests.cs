/*
 * Tests the debugging helpers: radio group options, the gathering of facts and options into
 * groups, the settings toast and the trade cache. Provider is a small service that hands fixed
 * facts and option sets to DebugScreenMonoView.Collect. The choice test switches
 * Machine.isProduction back and forth, because the same write counts or is ignored depending on
 * it.
 */
namespace Gildenrow.Tests.Tools;

public sealed class DebugToolsTests : GameTest
{
    enum Letter { A, B, C }

    sealed class Provider(DebugInfo[] facts, params IDebugOptions[] sets) : IServiceBase, IDebugInfoProvider, IDebugOptionProvider
    {
        public bool isInitialized => true;
        public IEnumerable<DebugInfo> debugInfos => facts;
        public IEnumerable<IDebugOptions> debugOptions => sets;

        public void Initialize() { }
    }

    [Fact]
    public void A_choice_can_be_changed_only_with_debug_and_is_answered_without_it_too()
    {
        var (letters, changes) = (new EnumRadioGroupDebugOptions<Letter>(), 0);
        letters.OnChanged += () => changes++;
        // This write comes before debugging is switched on, so it selects nothing and raises no
        // change.
        letters[Letter.B] = true;
        Assert.False(letters.TryGetSelected(out _));

        Machine.isProduction = false;
        letters[Letter.C] = true;
        Assert.Equal([false, false, true], letters.Select(static option => option.IsActive));

        Machine.isProduction = true;
        letters[Letter.C] = false;
        // In production the indexer answers false even for the chosen letter, while TryGetSelected
        // still reports it. The tuple is evaluated from left to right, so chosen is set before it
        // is read.
        Assert.Equal((true, Letter.C, false, 1), (letters.TryGetSelected(out var chosen), chosen, letters[Letter.C], changes));
    }

    [Fact]
    public void Groups_gather_over_all_services_in_the_order_they_are_met()
    {
        // Clock leads although the first fact belongs to Till, which fits option sets being met
        // before facts. The Bank fact has an empty value and still counts.
        var groups = DebugScreenMonoView.Collect(
        [
            new Provider([new("one", "1", "Till"), new("two", "2", "Clock")], new StringRadioGroupDebugOptions(["x"], "Clock", "Mode")),
            new Provider([new("three", "", "Bank"), new("four", "4", "Clock")]),
        ]);
        Assert.Equal([("Clock", 2, 1), ("Till", 1, 0), ("Bank", 1, 0)],
            groups.Select(static group => (group.id, group.info.Count(), group.options.Count())));
    }

    [Fact]
    public void A_toast_without_text_and_clip_still_takes_its_colour()
    {
        var toast = new SceneObject("toast");
        var (box, red) = (toast.Add<Box>(), Colour.Parse("#FF0000"));
        var view = Authored.With(toast.Add<SettingsNotification>(), ("_backgroundImage", box), ("_errorColor", red));
        view.ShowMessage(SettingsNotification.NotificationTypes.ERROR, "");
        Assert.Equal(red, box.colour);
        // The value cast from 3 gets a fully transparent box, so the red of the message before
        // does not linger.
        view.ShowMessage((SettingsNotification.NotificationTypes)3, "");
        Assert.Equal(Colour.Black.WithAlpha(0), box.colour);
    }

    [Fact]
    public void Clearing_the_trade_cache_destroys_its_trades()
    {
        var trade = DataAsset.Create<DynamicTradeData>();
        // The second cache holds null instead of a list, and Clear must cope with that and still
        // set the season index to -1.
        TempSettingsDialog.DynamicTradeDataCache full = new(4, [trade]), bare = new(4, null);
        full.Clear();
        bare.Clear();
        Assert.Equal((false, 0, -1, -1), (trade.isAlive, full.dynamicTradeDatas!.Count, full.seasonIndex, bare.seasonIndex));
    }
}
