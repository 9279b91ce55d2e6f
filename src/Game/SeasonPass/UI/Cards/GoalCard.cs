/*
 * Draws one task with its progress, its rewards and one of three lines below: a timer, a place in
 * the quest lane or a completed mark. Initialize lets go of the former task, draws the new one,
 * subscribes to its progress and then picks the line. Progress events redraw the card until the
 * task is finished, when the card hides itself and drops the task. Cleanup makes the card ready
 * for another Initialize.
 */
namespace Gildenrow;

/// <summary>One task, which the card follows while it is shown. The dialog uses its cards again for other tasks.</summary>
public sealed class GoalCard : Component
{
    Text _goalTypeText = null!, _titleText = null!, _progressText = null!, _questInfoText = null!;
    Box _goalTypeBackground = null!;
    Slider _progressSlider = null!;
    Template _rewardTemplate = null!;
    SceneObject _rewardContainer = null!, _questInfoContainer = null!, _timerContainer = null!, _completedContainer = null!;
    TimerWidget _timerWidget = null!;
    ChallengeGoalType _challengeGoalType;

    /// <summary>
    /// Null before Initialize and after Cleanup. Unsubscribe works on this value, so it has to run
    /// before the value is replaced.
    /// </summary>
    public ChallengeGoal? goal { get; private set; }

    /// <summary>
    /// The task can outlive the card and would otherwise go on calling it.
    /// </summary>
    protected override void OnDestroyed() => Unsubscribe();

    public void Initialize(ChallengeGoalType type, ChallengeGoal shown)
    {
        // Must come before the new task is stored, or the old one would stay subscribed with
        // nothing left to find it by.
        Cleanup();
        (_challengeGoalType, goal) = (type, shown);
        (_goalTypeText.text, _titleText.text) = (NameOf(type), shown.GetDescription());
        var settings = SeasonPassUtility.settings;
        _goalTypeBackground.colour = SeasonPassUtility.GetColor(type switch
        {
            ChallengeGoalType.Daily => settings?.DailyColor,
            ChallengeGoalType.Quest => settings?.QuestColor,
            _ => settings?.DefaultColor,
        });

        // Emptied first: the slider redraws only when its value changes.
        _progressSlider.value = 0;
        // A larger double would become infinity as a float, so 1E+40 is held at float.MaxValue.
        _progressSlider.max = (float)Math.Min(Math.Round(shown.GetTargetQuantity()), float.MaxValue);
        ShowProgress(shown, shown.GoalProgress.Progress);
        // A reward for which the controller finds no crate item is left out.
        foreach (var reward in shown.GoalData.Rewards)
            if (SeasonPassController.instance.GetCrateItem(reward) is { } item)
                Stage.Create<GoalRewardUI>(_rewardTemplate, _rewardContainer).Initialize(item.GetRewardIcon(), reward.count);
        shown.SubscribeToGoalProgressUpdated(HandleGoalProgressUpdated);

        // Last, because it may destroy the card: after a sleep of several days a daily task can be expired when it is dealt.
        SetupSubText(shown);
    }

    public void Cleanup()
    {
        // Copied first, so that destroying the children can't disturb the loop over them.
        foreach (var reward in _rewardContainer.children.ToArray())
            reward.Destroy();
        Unsubscribe();
        (goal, _challengeGoalType) = (null, ChallengeGoalType.Default);
    }

    /// <summary>
    /// Shows the target as reached whatever the stored progress is, so 12 of 10 reads as 10 of 10.
    /// It keeps the task but stops following it, so later progress can't overwrite the text. Call
    /// it after Initialize.
    /// </summary>
    public void SetProgressComplete()
    {
        Unsubscribe();
        if (goal != null)
            ShowProgress(goal, goal.GetTargetQuantity());
        ShowLine(_completedContainer);
    }

    void Unsubscribe() => goal?.UnsubscribeFromGoalProgressUpdated(HandleGoalProgressUpdated);

    void SetupSubText(ChallengeGoal shown)
    {
        // Being finished comes before the type, so a finished daily task gets no timer. An
        // unfinished task of the default type shows none of the lines.
        if (shown.isFinished || _challengeGoalType == ChallengeGoalType.Default)
        {
            ShowLine(shown.isFinished ? _completedContainer : null);
        }
        else if (_challengeGoalType == ChallengeGoalType.Daily)
        {
            ShowLine(_timerContainer);
            _timerWidget.Setup(TimeLeftToday, HandleDayEnded);
        }
        else
        {
            ShowLine(_questInfoContainer);
            // The position counts from zero: 2 of 5 is shown as 3/5. A count of zero leaves the
            // text empty.
            var (position, count) = SeasonPassController.instance.GetQuestLaneInfo(shown.GoalData.Id);
            _questInfoText.text = count > 0 ? FormattableString.Invariant($"{NameOf(ChallengeGoalType.Quest)}\n{position + 1}/{count}") : "";
        }
    }

    static string NameOf(ChallengeGoalType type) => type switch
    {
        ChallengeGoalType.Daily => UILocalizationSettings.main.seasonPassDailyTask,
        ChallengeGoalType.Quest => UILocalizationSettings.main.seasonPassQuest,
        _ => UILocalizationSettings.main.seasonPassRepeatingTask,
    };

    // On the last day the pass ends before the day does.
    static TimeSpan TimeLeftToday() => TimeSpan.FromTicks(Math.Min(SeasonPassController.GetTimeLeftInSeason().Ticks,
        (SeasonPassService.GetProgressRepository().resetDailyGoalsTime - SeasonPassService.GetServerTime()).Ticks));

    /// <summary>
    /// Null hides all three lines, since none of them equals it.
    /// </summary>
    void ShowLine(SceneObject? shown)
    {
        foreach (var line in new[] { _completedContainer, _questInfoContainer, _timerContainer })
            line.SetActive(line == shown);
    }

    void ShowProgress(ChallengeGoal shown, double progress)
    {
        // The slider takes the rounded value while the text formats the exact one: 3.6 fills the
        // slider to 4.
        _progressSlider.value = (float)Math.Round(progress);
        _progressText.text =
            $"{SeasonPassUtility.FormatQuantity(shown, progress)}/{SeasonPassUtility.FormatQuantity(shown, shown.GetTargetQuantity())}";
    }

    void HandleGoalProgressUpdated(ChallengeGoal moved)
    {
        // Ignores a task that the card has since replaced, and calls that reach a destroyed card.
        if (moved != goal || !isAlive)
            return;
        ShowProgress(moved, moved.GoalProgress.Progress);
        if (!moved.isFinished)
            return;
        sceneObject.SetActive(false);
        Cleanup();
    }

    void HandleDayEnded()
    {
        // The card may have been given another task since the timer was set, and Cleanup resets
        // the type, so only a daily card is destroyed.
        if (_challengeGoalType == ChallengeGoalType.Daily)
            sceneObject.Destroy();
    }
}
