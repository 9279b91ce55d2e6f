namespace Gildenrow;

/// <summary>One tick for every goal that the season wants, and in the end the way to its boss.</summary>
public sealed class SeasonProgressDisplay : Component
{
    Text _seasonText = null!;
    SceneObject _moreSeasonsComingRoot = null!, _checkBoxContainer = null!, _cannotFightBossGroup = null!, _canBossFightGroup = null!;
    SceneObject _bossPlace = null!, _bossPlaceAlone = null!;
    Template _checkBoxTemplate = null!;
    Button _bossFightButton = null!;
    int _cachedTotalSeasonGoals;
    Toggle[] _checkboxes = [];
    bool _confirmingBossFight;

    public Button bossFightButton => _bossFightButton;

    public void UpdateHud()
    {
        // Past the last season the panel looks as it does in the last one.
        var (season, user) = (SeasonService.instance.currentSeasonData, UserData.current!);
        var isDone = user.goal >= season?.goalsUntilComplete;
        ShowTicks(season?.goalsUntilComplete ?? 0, user.goal);
        var hasGoals = season is { totalGoalsInSeason: > 0 };
        _cannotFightBossGroup.SetActive(hasGoals && !isDone);
        _canBossFightGroup.SetActive(isDone);
        PlaceBossButton(user.goal >= season?.totalGoalsInSeason ? _bossPlaceAlone : _bossPlace);
        _bossFightButton.interactable = isDone && !_confirmingBossFight;
        var title = UILocalizationSettings.main.goalDisplaySeasonTitle.FormatLocalized(user.seasonIndex + 1);
        _seasonText.text = !hasGoals ? season?.displayName ?? title : isDone ? $"{title} Complete!" : title;
        _moreSeasonsComingRoot.SetActive(!hasGoals);
    }

    // Without goals below it the button has their whole line. A lesson may have lifted it; then it stays there.
    void PlaceBossButton(SceneObject place)
    {
        var button = _bossFightButton.sceneObject;
        if (button.parent != place && (button.parent == _bossPlace || button.parent == _bossPlaceAlone))
            button.SetParent(place);
    }

    void ShowTicks(int count, int done)
    {
        if (count != _cachedTotalSeasonGoals || _cachedTotalSeasonGoals == 0)
        {
            foreach (var old in _checkBoxContainer.children.ToArray())
                old.Destroy();
            _checkboxes = [.. Enumerable.Range(0, count).Select(_ => Stage.Create<Toggle>(_checkBoxTemplate, _checkBoxContainer))];
            _cachedTotalSeasonGoals = count;
        }
        for (var i = 0; i < count; i++)
            _checkboxes[i].isOn = i < done;
    }

    public void HandleNewSeason() => _cachedTotalSeasonGoals = 0;

    public void HandleEndSeasonPressed()
    {
        // Ignored during a claim: the last goal shows the button while its reward still flies and before its story.
        if (GoalService.instance.isClaiming)
            return;
        _bossFightButton.interactable = false;
        if (_confirmingBossFight)
            return;
        _confirmingBossFight = true;
        ScreenManager.instance.ShowDialogThen<EndSeasonDialog>("EndSeasonDialog", static dialog => dialog.Setup(), HandleAnswered);
    }

    void HandleAnswered()
    {
        _confirmingBossFight = false;
        _bossFightButton.interactable = true;
    }
}
