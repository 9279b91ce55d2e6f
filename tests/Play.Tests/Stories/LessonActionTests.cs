/*
 * Runs lesson actions in the played game and checks what they wait for, what ends them and what
 * they leave behind. A TestLesson starts as soon as it is made and advances while the game is
 * played; isOver says that it has ended, isWhole that it got through its actions, so a lesson can
 * be over without being whole. The dim and the finger outlast the lesson that put them up, which
 * is why many assertions read DimScreen and pointedAt after a lesson is done. Steps within a test
 * build on the state left by earlier ones, so their order matters.
 */
using static Gildenrow.Tests.Stories.TestLesson;

namespace Gildenrow.Tests.Stories;

/// <summary>Where the kinds of action differ from each other, in the running game.</summary>
public sealed class LessonActionTests : WholeGame
{
    static ScreenManager screens => ScreenManager.instance;
    static (string, object?) cart => ("_business", Owned("noodle-cart").businessData);

    void PlayToStreet()
    {
        PlayTo(4);
        OpenAt(Start.AddHours(1));
    }

    /// <summary>
    /// Runs the actions as one lesson that must come out whole within a limit of 1, so an action
    /// that waits for a press or for a missing target fails the test here.
    /// </summary>
    void PlayAtOnce(params PlotPointAction[] actions)
    {
        var lesson = new TestLesson(actions);
        PlayUntil(() => lesson.isWhole, 1);
    }

    [Fact]
    public void A_missing_target_ends_only_its_own_action()
    {
        PlayToStreet();
        foreach (var target in new[] { "UnlockWithShardsButton", "PromoButton", "GlobalPromoButton" })
            PlayAtOnce(On<Dim>(target), On<ShowFinger>(target), On<Highlight>(target));
        // These targets go without On<Highlight>: the season pass and challenge ones have
        // highlight actions of their own, and the other two are dimmed and pointed at without a
        // highlight.
        foreach (var target in new[] { "SeasonPassActivateButton", "ChallengeGoalRewardDisplay", "MapCharacter", "RepeaterCollectButton" })
            PlayAtOnce(On<Dim>(target), On<ShowFinger>(target));
        PlayAtOnce(new HighlightChallengeGoalRewardDisplay(), new ScrollToChallengeGoalReward());
        (ScreenID, string)[] cards =
            [(ScreenID.BusinessUpgrade, "BusinessCard"), (ScreenID.Character, "CharacterCard"), (ScreenID.Store, "StoreCard")];
        // The screen does open, but no field says which card is meant, so the three actions after
        // OpenScreen have to end by themselves.
        foreach (var (screen, target) in cards)
            PlayAtOnce(Make<OpenScreen>(("_screen", screen)), On<Dim>(target), On<ShowFinger>(target), On<Highlight>(target));
        screens.ShowScreen(ScreenID.Map);
        Assert.Equal((false, null), (DimScreen.IsActive(), pointedAt));

        // One target is found and the other isn't: the dim goes up and stays, while pointedAt
        // remains null.
        PlayAtOnce(On<Dim>("RepeaterCollectButton", ("_repeater", Person("street-organ"))), On<ShowFinger>("MultiplierButton"));
        Assert.Equal((true, null), (DimScreen.IsActive(), pointedAt));
        // The finger now finds its target, and a highlight whose PromoButton is missing leaves
        // both the dim and the finger in place. The same miss on UnlockWithShardsButton, next,
        // clears them both.
        PlayAtOnce(On<ShowFinger>("Business"), On<Highlight>("PromoButton"));
        Assert.Equal((true, HudManager.instance.effectsContainer), (DimScreen.IsActive(), pointedAt));
        PlayAtOnce(On<Highlight>("UnlockWithShardsButton"));
        Assert.Equal((false, null), (DimScreen.IsActive(), pointedAt));
        Assert.Empty(errors);
    }

    [Fact]
    public void Each_action_waits_for_what_it_needs_and_no_more()
    {
        PlayToStreet();
        (string, object?) goal = ("_goalTarget", GoalService.instance.easyGoal.goalTargetData);
        // The finger doesn't wait for the goal to be claimable, whereas the dim below does.
        PlayAtOnce(On<ShowFinger>("GoalDisplay", goal));
        Assert.Equal("claim", pointedAt?.name);
        // With a patience of 2 the dim is still waiting after 1 and has given up after 1 + 2 = 3.
        // Giving up ends the lesson without making it whole, and no dim is left.
        var lesson = new TestLesson(On<Dim>("GoalDisplay", goal, ("_patience", 2f)));
        Play(1);
        Assert.Equal((false, false), (lesson.isOver, DimScreen.IsActive()));
        Play(2);
        Assert.Equal((true, false, false), (lesson.isOver, lesson.isWhole, DimScreen.IsActive()));

        // The lesson starts while the store is still closed, so the highlight has to wait for the
        // screen; the glow shows up after the tap on store, and the tap on close completes it.
        lesson = new TestLesson(On<Highlight>("ScreenCloseButton", ("_screenID", ActionableCloseButtonScreens.StoreScreen)));
        Play("wait 2\ntap store\nwait-for HighlightGlow\nwait 0.5\ntap StoreScreen/close\nwait 0.2");
        Assert.True(lesson.isWhole);
    }

    [Fact]
    public void Without_a_dim_a_highlight_glows_until_its_press()
    {
        PlayToStreet();
        progress.cash = 1e4;
        (LessonAction highlight, string button)[] presses =
        [
            (On<Highlight>("MapButton", cart), "noodle-cart/add-customers"),
            (On<Highlight>("MapButton", cart, ("_mapButton", MapButtons.CollectBubble)), "noodle-cart/collect"),
            (On<Highlight>("MultiplierButton", ("_forceState", true), ("_stateToSet", MultiBuyState.Max)), "multi-buy"),
        ];
        foreach (var (highlight, button) in presses)
        {
            var lesson = new TestLesson(highlight);
            Play("wait-for HighlightGlow/light\nwait 0.5");
            // Both objects are fetched before the tap, because afterwards the glow must be dead
            // and can't be looked up on screen any more.
            var (thing, glow) = (Helper.OnScreen(button).First(), Helper.OnScreen("HighlightGlow").Single());
            Assert.Equal(0, (Helper.AreaOf(glow).center - Helper.AreaOf(thing).center).Length(), 1f);
            Play($"tap {button}\nwait 0.2");
            // A scale of 1 shows that the highlighted thing is back at its normal size after the
            // press.
            Assert.Equal((true, false, 1), (lesson.isWhole, glow.isAlive, thing.placement.scaled.X));
        }
        // The last case forces the state to Max and then taps the button once. Ending at x1 shows
        // that the tap also did the button's usual work instead of being swallowed by the
        // highlight.
        Assert.Equal(MultiBuyState.x1, MultiBuyService.instance.multiBuyState);

        var hud = HudManager.instance;
        Component[] purses = [hud.idleCurrencyBar!, hud.softCurrencyBar!, hud.hardCurrencyBar!];
        // ToList is needed: a bare Select would be evaluated at the final comparison, after the
        // bars are put back, and would compare the end state with itself.
        var places = purses.Select(purse => (purse.sceneObject.parent, purse.sceneObject.siblingIndex)).ToList();
        (string, object?) all = ("_currencyBar", CurrencyBars.All);
        _ = new TestLesson(On<Dim>("CurrencyBar", all), On<Highlight>("CurrencyBar", all));
        Play(1);
        Assert.All(purses, purse => Assert.Equal("Glowing", purse.GetInChildren<Animator>()!.currentState));
        // The bars have no button to press here; a tap on a bare point of the screen ends the
        // highlight, and all three must stop glowing and return to their parents and sibling
        // positions.
        Play("tap 540 900\nwait 0.5");
        Assert.All(purses, purse => Assert.Equal("Idle", purse.GetInChildren<Animator>()!.currentState));
        Assert.Equal(places, purses.Select(purse => (purse.sceneObject.parent, purse.sceneObject.siblingIndex)));
    }

    [Fact]
    public void What_a_lesson_holds_still_is_let_go_by_its_press_or_when_it_is_cut_short()
    {
        PlayToStreet();
        progress.AddCostume(new Costume(pirateCostume), false, "test");
        UserDataService.instance.cards!.AddCards(pirateCostume, 20, false);
        Play("tap characters\nwait 1\ntap pimbo/PersonCard\nwait 1");
        var (wardrobe, card) = (Dialog<UpgradeCharacterCardDialog>()!.GetInChildren<ScrollView>()!,
            Dialog<UpgradeCharacterCardDialog>()!.GetCostumeCard(pirateCostume)!);
        // The first round closes the lesson's dialog midway, the second presses the card's face.
        // Both must free the scroll view and the details button, but the second alone makes the
        // lesson whole.
        foreach (var isCutShort in new[] { true, false })
        {
            var lesson = new TestLesson(On<Dim>("CostumeCard", ("_costume", pirateCostume)),
                On<Highlight>("CostumeCard", ("_costume", pirateCostume)));
            Play(1);
            // The tap goes to the point where the details button lies. That no
            // UpgradeCostumeDialog opens and the lesson goes on shows that the button is held.
            var details = Helper.AreaOf(card.detailsButton.sceneObject).center;
            Play($"tap {details.X:0} {details.Y:0}\nwait 0.3");
            Assert.Equal((null, false, false), (Dialog<UpgradeCostumeDialog>(), wardrobe.horizontal, lesson.isOver));
            if (isCutShort)
                Dialog<PlotPointDialog>()!.Close();
            else
                Play("tap pimbo--pirate/face\nwait 0.2");
            Assert.Equal((!isCutShort, true, true), (lesson.isWhole, wardrobe.horizontal, card.detailsButton.canBePressed));
        }

        BackToTheStreet();
        Play("tap noodle-cart/automate\nwait 1");
        var buy = Dialog<BuyAutoCollectDialog>()!.buyButton;
        PlayAtOnce(On<ShowFinger>("DialogConfirmButton"));
        Assert.Null(pointedAt);
        // The button stays disabled after this lesson has ended. The highlight of the next lesson
        // makes it pressable again, without a press.
        PlayAtOnce(On<Dim>("DialogConfirmButton", ("_disableButton", true)));
        Assert.False(buy.canBePressed);
        _ = new TestLesson(On<ShowFinger>("DialogConfirmButton"), On<Highlight>("DialogConfirmButton"));
        Play(0.5f);
        Assert.True(buy.canBePressed);
        // Closing all dialogs while the highlight still waits must take the dim and the finger
        // along; the tap on settings then has to go through without errors.
        screens.ForceCloseAllDialog();
        Assert.Equal((false, null), (DimScreen.IsActive(), pointedAt));
        Play("wait 0.5\ntap settings");
        Assert.Empty(errors);
    }

    [Fact]
    public void Game_state_actions_take_effect_and_nothing_is_taken_back()
    {
        PlayToStreet();
        var orrin = (RepeaterData)Person("orrins-cart");
        progress.AddRepeater(new Repeater(orrin), false, "test");
        // Collects what is waiting and waits for the bubble to go, so that the bubble further down
        // comes from the forced action.
        Play("wait 1\nscroll -40\nwait 2\ntap collector-1/collect\nwait-gone collector-1/collect");
        // The middle action names no repeater; it has to pass without holding up the wait behind
        // it.
        var lesson = new TestLesson(Make<ForceRepeaterReadyToCollect>(("_repeater", orrin)), new ForceRepeaterReadyToCollect(),
            Make<WaitForCollectFromRepeater>(("_repeater", orrin)));
        // The network is swapped before the collect tap, so the collection has to succeed without
        // it, and the force flag must be down again afterwards.
        UseNetwork(new NobodyThere());
        var cider = progress.liquors;
        Play("wait-for collector-1/collect\nwait 0.5\ntap collector-1/collect");
        PlayUntil(() => lesson.isWhole && progress.liquors > cider);
        Assert.False(screens.isDialogOpen || RepeaterUtilities.forceCollectFromRepeaterIfConnectionErrors);

        var noodles = Owned("noodle-cart");
        // Emptying and restarting production gives the speed-up a fresh run to act on. Completion
        // then reads 1 before the currency is waiting, hence the separate wait for it.
        noodles.CollectProduction(true);
        noodles.StartProduction();
        PlayAtOnce(Make<SpeedUpBusiness>(cart), new SpeedUpBusiness(), Make<AutomateGoalDisplay>(("_automate", false)), new HideGoal());
        Assert.Equal((1, false), (noodles.ProductionCompletionPercent(), noodles.IsIdleCurrencyWaiting()));
        PlayUntil(noodles.IsIdleCurrencyWaiting);
        Assert.False(GoalService.instance.automateDisplay);
        Assert.Equal("Hide", screens.mapScreen!.goalDisplay!.GetInChildren<Animator>()!.currentState);

        // The inner sequence runs inside the outer lesson, which makes two active plot points, and
        // both stay open until a dialog of the named template appears.
        var inner = Authored.Make<PlotPointSequenceData>("inner",
            ("_actions", new List<PlotPointAction> { Make<MakeUpgradeFree>(("_dialogTemplate", "UpgradeCharacterCardDialogScroll")) }));
        lesson = new TestLesson(Make<OpenScreen>(("_screen", ScreenID.Character)), Make<PlayPlotPoint>(("_plotPoint", inner)));
        Play(1);
        Assert.Equal((2, ScreenID.Character), (PlotPointDialog.activePlotPointCount, screens.currentScreenID));
        cider = progress.liquors;
        // A second lesson opens that dialog, which lets the first one finish. The upgrade tap then
        // raises pimbo to level 2 with liquors unchanged, so the upgrade was free.
        _ = new TestLesson(Make<ShowUpgradeCharacterDialog>(("_abstractCharacter", Person("pimbo"))));
        PlayUntil(() => lesson.isWhole, 1);
        Play("wait 0.5\ntap UpgradeCharacterCardDialogScroll/upgrade");
        Assert.Equal((2, cider, false), (Person("pimbo").level, progress.liquors, BaseGameController.instance.settings.blockSaving));
    }

    [Fact]
    public void A_popup_holds_the_lesson_until_it_is_closed_and_shards_are_given_whole()
    {
        PlayToStreet();
        var goal = GoalService.instance.easyGoal;
        var shards = new FractionOfShards { shardData = Person("ostwin").shardData };
        // The first popup holds back the rewards, so the count is 0 until Escape. The action
        // without a crate item passes, and the last one gives its shards as its dialog opens,
        // before collect is tapped.
        var lesson = new TestLesson(Make<ShowNewGoal>(("_goalTarget", goal.goalTargetData)), new RewardShardsAndShowPopup(),
            Make<RewardShardsAndShowPopup>(("_shardCrateItem", shards)));
        Play($"wait 1\nexpect NewGoalDialog/goal {goal.GetRequirementText()}");
        Assert.Equal(0, Shards());
        Play("key Escape\nwait-for CardRewardDialog\nwait 1");
        Assert.Equal((2, false), (Shards(), lesson.isOver));
        Play("tap CardRewardDialog/collect\nwait 1");
        Assert.Equal((2, true), (Shards(), lesson.isWhole));

        lesson = new TestLesson(new Feedback());
        Tap("YesNoDialog/yes");
        PlayUntil(() => lesson.isWhole && Sheet.shown != null, 2);
        Assert.Empty(errors);

        double Shards() => ServiceLocator.instance.GetService<ShardService>()!.GetShardCurrencyAmount(shards.shardData!);
    }

    sealed class FractionOfShards : ShardCrateItemData
    {
        /// <summary>
        /// A fraction above one half tells cutting off from rounding: 2.7 must arrive as 2, not 3.
        /// </summary>
        public override double GenerateRewardItemQuantity() => 2.7;
    }

    /// <summary>
    /// Wraps the feedback request as an action so that a TestLesson can run it and notice when it
    /// ends.
    /// </summary>
    sealed class Feedback : PlotPointAction
    {
        public override IEnumerator Perform(IPlotPointDelegate plotPoint) => ShowRateGamePopup.AskForFeedback(plotPoint);
    }

    [Fact]
    public void The_costume_waits_end_with_their_own_costume()
    {
        PlayToStreet();
        (string, object?) pirate = ("_costume", pirateCostume);
        // This must come before the costume is added: waiting for a costume the user lacks ends at
        // once and logs exactly one error.
        PlayAtOnce(Make<WaitForCostumeUpgrade>(pirate));
        Assert.Contains("a Costume the user does not have: pimbo--pirate", Assert.Single(errors));

        var usual = Person("pimbo").currentCostumeData!;
        progress.AddCostume(new Costume(pirateCostume), false, "test");
        UserDataService.instance.cards!.AddCards(pirateCostume, 20, false);
        progress.liquors = 1e5;
        // The usual costume is already worn when the wait begins, and that doesn't count. Putting
        // on the pirate one doesn't end it either; tapping the usual one does.
        var equip = new TestLesson(Make<WaitForCostumeEquip>(("_abstractCharacter", Person("pimbo")), ("_costume", usual)));
        Play("wait 0.2\ntap characters\nwait 1\ntap pimbo/PersonCard\nwait 1\ntap pimbo--pirate/face\nwait 0.3");
        Assert.False(equip.isOver);
        Play($"tap {usual.name}/face\nwait 0.3");
        Assert.True(equip.isWhole);

        // Opening the costume's details leaves the wait running; the upgrade itself ends it.
        var upgrade = new TestLesson(Make<WaitForCostumeUpgrade>(pirate));
        Play("wait 0.2\ntap pimbo--pirate/details\nwait 1");
        Assert.False(upgrade.isOver);
        Play("tap UpgradeCostumeDialog/upgrade");
        PlayUntil(() => upgrade.isWhole, 3);
    }

    [Fact]
    public void A_flip_turns_the_finger_round_from_how_it_last_pointed()
    {
        PlayToStreet();
        // The direction carries over between lessons, so the order of rows matters: a flip mirrors
        // the finger, no flip keeps it mirrored, and a second flip turns it back.
        foreach (var (flip, isMirrored) in new[] { (true, true), (false, true), (true, false) })
        {
            PlayAtOnce(On<ShowFinger>("MultiplierButton", ("_flip", flip)));
            Assert.Equal(isMirrored, PlotPointDialog.floatingFinger!.placement.scale.X < 0);
        }
    }
}
