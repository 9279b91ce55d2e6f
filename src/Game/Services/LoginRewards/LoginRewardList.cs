using System.Numerics;

namespace Gildenrow;

/// <summary>The days of the month in rows. The last one takes all that its row has left: it is the big one.</summary>
public sealed class LoginRewardList : Component
{
    ScrollView _loginRewardsScrollRect = null!;
    Template _loginRewardDisplayTemplate = null!, _lastRewardDisplayTemplate = null!, _avatarRewardDisplayTemplate = null!;
    Curve _scrollCurve = new();
    int _columns = 5;
    Vector2 _cellSize, _spacing, _margin;
    readonly List<LoginRewardDisplay> _loginRewardDisplays = [];
    int _currentIndex;

    SceneObject days => _loginRewardsScrollRect.content.sceneObject;

    public void Setup(LoginRewards rewards, Action onCollect)
    {
        Clear();
        _currentIndex = rewards.currentIndex;
        var count = rewards.contentRewards.Count;
        for (var i = 0; i < count; i++)
        {
            var left = _columns - i % _columns;
            var isBig = i == count - 1 && left > 1;
            var template = rewards.contentRewards[i].crateItemData is AvatarCrateItemData ? _avatarRewardDisplayTemplate
                : isBig ? _lastRewardDisplayTemplate : _loginRewardDisplayTemplate;
            var display = Stage.Create<LoginRewardDisplay>(template, days);
            Place(display.placement, i, isBig ? left : 1);
            display.Setup(rewards.contentRewards[i], i + 1, StateOf(rewards, i), onCollect);
            _loginRewardDisplays.Add(display);
        }
        days.placement.SetSize(days.placement.size.X, (count + _columns - 1) / _columns * (_cellSize.Y + _spacing.Y) - _spacing.Y + 2 * _margin.Y);
        if (_loginRewardDisplays.ElementAtOrDefault(_currentIndex) is { } current)
            ShowCurrent(current);
    }

    public void Clear()
    {
        foreach (var sample in days.children.ToArray())
            sample.DestroyNow();
        _loginRewardDisplays.Clear();
    }

    public void PlayRewardCheckmarkAnimation() => _loginRewardDisplays.ElementAtOrDefault(_currentIndex - 1)?.PlayCheckmarkAnimation();

    void Place(Placement tile, int index, int columns)
    {
        var step = _cellSize + _spacing;
        tile.anchorMin = tile.anchorMax = new(0, 1);
        tile.SetSize(columns * step.X - _spacing.X, _cellSize.Y);
        tile.position = new(_margin.X + index % _columns * step.X + tile.sizeDelta.X / 2, -_margin.Y - index / _columns * step.Y - _cellSize.Y / 2);
    }

    // It is bigger than its neighbours and lies above them.
    void ShowCurrent(LoginRewardDisplay current)
    {
        current.sceneObject.siblingIndex = days.children.Count - 1;
        StartRoutine(ScrollNextFrame(current.placement));
    }

    IEnumerator ScrollNextFrame(Placement current)
    {
        yield return null;
        yield return ScrollRectUtility.ScrollToCenter(_loginRewardsScrollRect, _scrollCurve, current.ToWorld(current.rect.center));
    }

    static LoginRewardDisplayCollectState StateOf(LoginRewards rewards, int index) =>
        index < rewards.currentIndex ? LoginRewardDisplayCollectState.PastReward
        : index == rewards.currentIndex && rewards.CanCollect() ? LoginRewardDisplayCollectState.CurrentRewardAvailable
        : index == rewards.currentIndex && rewards.nextCollectTimeUtc < TimerService.instance!.utcNow ? LoginRewardDisplayCollectState.CurrentRewardCollected
        : LoginRewardDisplayCollectState.FutureReward;
}
