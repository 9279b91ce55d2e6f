/*
 * Walks a table of lesson targets through the played game, a row at a time. For each Case the
 * theory returns to the street, runs prepare, plays the way to the target, then lets
 * LiftAndPutBack check dim and finger and, unless press is empty, HighlightAndPress check that a
 * tap ends the highlight. The rows share one game within a place, so what a row buys, unlocks or
 * opens is still there for the rows after it. A new target name needs a row here, or the street
 * run fails.
 */
using static Gildenrow.Tests.Stories.TestLesson;

namespace Gildenrow.Tests.Stories;

/// <summary>Every target is found, lifted, pointed at and put back in the running game, and its highlight ends at a real tap.</summary>
public sealed class LessonTargetTests : WholeGame
{
    /// <param name="thing">Where the target lies, told without the table's help.</param>
    /// <param name="way">The steps from the street to there.</param>
    sealed record Case(string target, string thing, string way = "", params (string field, object? value)[] fields)
    {
        /// <summary>
        /// Runs on the street before the way is played, for state that taps alone don't bring
        /// about.
        /// </summary>
        public Action? prepare { get; init; }

        /// <summary>What a player taps to end its highlight, where that isn't the thing; empty for a target without a highlight.</summary>
        public string? press { get; init; }

        /// <summary>The name under which the finger knows it.</summary>
        public string? fingerTarget { get; init; }

        /// <summary>
        /// Makes the highlight for targets that have an action class of their own; when null,
        /// On&lt;Highlight&gt; is used with the row's target and fields.
        /// </summary>
        public Func<LessonAction>? highlight { get; init; }
        /// <summary>
        /// What the press must have brought about in the game; when null, the end of the lesson is
        /// enough.
        /// </summary>
        public Func<bool>? isDone { get; init; }
    }

    const string ToPimbo = "tap characters\nwait 1\ntap pimbo/PersonCard", ToPass = "wait 1\ntap pass-button\nwait-for close-pass";
    /// <summary>
    /// Anywhere is a screen point, not a name. HighlightAndPress compares press with it to skip the
    /// search for a button.
    /// </summary>
    const string ToRenovation = "tap businesses\nwait 1\ntap noodle-cart/renovate", Anywhere = "540 900";

    static ScreenManager screens => ScreenManager.instance;
    static (string, object?) cart => ("_business", Owned("noodle-cart").businessData);
    static (string, object?) pimbo => ("_abstractCharacter", Person("pimbo"));

    /// <summary>
    /// Rows are made lazily, so their arguments are read when the loop reaches them. The street run
    /// also builds the rows of all three places just to collect names, so building a row must not
    /// depend on its screen being open; that belongs in prepare or the way.
    /// </summary>
    IEnumerable<Case> OnTheStreet()
    {
        yield return new("MapButton", "noodle-cart/add-customers", "", cart) { isDone = () => Owned("noodle-cart").level > 1 };
        yield return new("MapButton", "noodle-cart/collect", "", cart, ("_mapButton", MapButtons.CollectBubble));
        yield return new("MapButton", "noodle-cart/automate", "", cart, ("_mapButton", MapButtons.AutomateBusinessButton));
        yield return new("MapButton", "barber-shop/build", "scroll 10\nwait 1",
            ("_business", Owned("barber-shop").businessData), ("_mapButton", MapButtons.BuyBusinessButton));
        yield return new("Business", "businesses/noodle-cart", "", cart) { press = "" };
        yield return new("MapCharacter", "quay-2", "scroll -40\nwait 2", pimbo) { press = "" };
        yield return new("MultiplierButton", "multi-buy");
        yield return new("EventButton", "map-events") { press = "fair-enter" };
        yield return new("BottomHudButton", "bottom/store", "", ("_bottomHudButton", BottomHudButtons.StoreScreenButton));
        yield return new("CurrencyBar", "cider", "", ("_currencyBar", CurrencyBars.SoftCurrencyBar)) { press = Anywhere };
        yield return new("PlayerProfileButton", "hud-profile") { press = "" };
        yield return new("PromoButton", "PromoSlot") { press = "offer" };
        yield return new("GlobalPromoButton", "weekend-offer");
        yield return new("SeasonPassButton", "pass-button") { highlight = () => new HighlightSeasonPassButton() };
        yield return new("RepeaterCollectButton", "collector-1/collect", "scroll -40\nwait 2", ("_repeater", Person("orrins-cart")))
        {
            press = "",
        };
        yield return new("GoalDisplay", "goal-easy/claim", "wait 2", ("_goalTarget", GoalService.instance.easyGoal.goalTargetData))
        {
            prepare = () =>
            {
                // Changes the workshop and has the goals checked again, so that the claim button
                // is there to be lifted and pressed.
                Owned("clock-workshop").hasAutoCollect = true;
                GoalService.instance.CheckGoalRequirements();
            },
        };
        yield return new("BossFightButton", "boss") { prepare = CallTheBoss };
        // Taps boss without a prepare of its own, after the row above has called the boss, so keep
        // these two in this order.
        yield return new("EndSeasonDialogButton", "EndSeasonDialog/yes", "tap boss");
    }

    IEnumerable<Case> OnScreensAndDialogs()
    {
        yield return new("BusinessCard", "active/noodle-cart", "tap businesses", cart) { press = "noodle-cart/renovate" };
        yield return new("CharacterCard", "people/pimbo", "tap characters", pimbo) { press = "pimbo/PersonCard" };
        yield return new("StoreCard", "season-timer", "tap store", ("_crate", Shipped<CrateData>("free"))) { press = "" };
        yield return new("StoreCard", "cider-100", "tap store", ("_storeCardType", StoreCardType.Liquor));
        yield return new("ScreenCloseButton", "StoreScreen/close", "tap store", ("_screenID", ActionableCloseButtonScreens.StoreScreen))
        {
            isDone = IsOnTheStreet,
        };
        yield return new("DialogConfirmButton", "BuyAutoCollectDialog/buy", "tap noodle-cart/automate");
        // The finger knows this card under another name than the dim and the highlight do, and the
        // press goes to the face within the card, which puts the costume on.
        yield return new("CostumeCard", "outfits/pimbo--pirate", ToPimbo, ("_costume", pirateCostume))
        {
            fingerTarget = "CostumeSelector",
            press = "pimbo--pirate/face",
            isDone = () => Person("pimbo").currentCostumeData == pirateCostume,
        };
        yield return new("UpgradeCostumeButton", "UpgradeCostumeDialog/upgrade", ToPimbo + "\nwait 1\ntap pimbo--pirate/details");
        yield return new("UpgradeCharacterButton", "UpgradeCharacterCardDialogScroll/upgrade", ToPimbo);
        yield return new("UpgradeBusinessButton", "UpgradeBusinessDialog/renovate", ToRenovation);
        yield return new("ChallengeGoalRewardDisplay", "claim-tier", ToPass + "\nwait 1")
        {
            highlight = () => new HighlightChallengeGoalRewardDisplay(),
        };
        yield return new("SeasonPassActivateButton", "activate", ToPass + "\nwait 1")
        {
            highlight = () => new HighlightSeasonPassActivateButton(),
        };
        // Adding the shards brings up the unlock dialog by itself. That one is closed, and a
        // lesson then opens it anew, which the way waits for.
        yield return new("UnlockWithShardsButton", "UnlockReadyDialog/unlock", "wait-for unlock")
        {
            prepare = () =>
            {
                player.shardCurrencies.AddShards(Person("ostwin").shardData!, 1000, false);
                Play("wait-for unlock\nwait 1\ntap UnlockReadyDialog/close");
                _ = new TestLesson(Make<ShowUnlockReadyPopup>(("_shard", Shipped<ShardDataAsset>("shard-ostwin"))));
            },
            isDone = () => Person("ostwin").IsUnlocked(),
        };
    }

    /// <summary>
    /// Unlike the other two tables this is an array, built whole when called. Its last row leaves
    /// the fair, so rows that need the fair go before it.
    /// </summary>
    static IEnumerable<Case> AtTheFair() =>
    [
        new("EventTracker", "goals/tracker") { press = Anywhere, isDone = () => screens.isDialogOpen },
        new("EventDialogButton", "EventLeaveDialog/stay", "tap fair-leave", ("_eventDialogButton", ActionableDialogButtons.Close)),
        new("EventDialogButton", "EventLeaveDialog/to-town", "tap fair-leave") { isDone = () => !IsAtFair() },
    ];

    [Theory]
    [InlineData("street")]
    [InlineData("screens")]
    [InlineData("fair")]
    public void Every_target_is_found_lifted_pointed_at_and_put_back(string place)
    {
        if (place == "fair")
            PlayToFair();
        else
            PlayToFullStreet();
        // Fails when a name in LessonTarget.names has no row. Finger names count as well, and the
        // nulls of rows without one do no harm, since Except merely finds no match for them.
        if (place == "street")
            Assert.Empty(LessonTarget.names.Except(OnTheStreet().Concat(OnScreensAndDialogs()).Concat(AtTheFair())
                .SelectMany(row => new[] { row.target, row.fingerTarget })));
        foreach (var row in place switch { "street" => OnTheStreet(), "screens" => OnScreensAndDialogs(), _ => AtTheFair() })
        {
            // Each way is told from the street, so whatever the previous row left open has to be
            // closed first.
            BackToTheStreet();
            row.prepare?.Invoke();
            Play(row.way + "\nwait 0.2");
            LiftAndPutBack(row);
            if (row.press != "")
                HighlightAndPress(row);
        }
        Assert.Empty(errors);
    }

    /// <summary>
    /// Dim comes before the finger, and both get the same fields, so they must settle on the same
    /// thing even where their names differ.
    /// </summary>
    static PlotPointAction[] DimAndPoint(Case row) =>
        [On<Dim>(row.target, row.fields), On<ShowFinger>(row.fingerTarget ?? row.target, row.fields)];

    void LiftAndPutBack(Case row)
    {
        var lesson = new TestLesson(DimAndPoint(row));
        PlayUntil(() => lesson.isOver, 5);
        var thing = pointedAt;
        Assert.True(lesson.isWhole && thing != null, row.target);
        var dim = DimScreen.GetDimScreen()!;
        var lifted = thing;
        // The finger may point at a child of what was lifted, so this climbs the parents until it
        // meets the object for which the dim keeps a duplicate. Reaching the top without one fails
        // the row.
        while (lifted != null && dim.GetDuplicate(lifted) == null)
            lifted = lifted.parent;
        Assert.True(lifted != null && dim.IsLifted(thing), row.target);
        var placeholder = dim.GetDuplicate(lifted)!;
        // The placeholder marks where the lifted object came from. Its parent, index and position
        // are read now, while the dim is up, to compare with the object once it is back.
        var (parent, index, place) = (placeholder.parent, placeholder.siblingIndex, placeholder.placement.worldPosition);
        Assert.Equal(0, (lifted.placement.worldPosition - place).Length(), 0.01f);

        lesson = new TestLesson(new RemoveDim(), new HideFloatingFinger());
        PlayUntil(() => lesson.isOver, 1);
        Assert.Equal((parent, index, false, null), (lifted.parent, lifted.siblingIndex, DimScreen.IsActive(), pointedAt));
        // Checked after the return, against a name given independently in the row: a target that
        // resolves to the wrong object would pass all the checks above.
        Assert.True(Helper.OnScreen(row.thing).Contains(thing), $"{row.target} is {thing.parent!.name}/{thing.name}");
    }

    void HighlightAndPress(Case row)
    {
        // Found before the lesson starts, so before the dim moves anything. A null press falls
        // back to the thing itself.
        var button = row.press == Anywhere ? null : Helper.OnScreen(row.press ?? row.thing).Last();
        var lesson = new TestLesson([.. DimAndPoint(row), row.highlight?.Invoke() ?? On<Highlight>(row.target, row.fields)]);
        PlayUntil(() => pointedAt != null, 5);
        // Gives the highlight time to end by itself, which it must not do before the press.
        Play(0.7f);
        Assert.False(lesson.isOver, row.target);
        Play(button == null ? "tap " + Anywhere : TapOn(button.GetInChildren<Button>()!.sceneObject));
        // With isDone null the comparison is null != false, which is true, so such rows wait for
        // the lesson alone.
        PlayUntil(() => lesson.isOver && row.isDone?.Invoke() != false, 10);
        Assert.True(lesson.isWhole && pointedAt == null, row.target);
    }
}
