/*
 * Lays out a login calendar as tiles in a scroll view and brings the current day into sight. Setup
 * removes the old tiles, picks a grid for the device, then creates, places and fills one tile per
 * reward. Place reads the grid that Setup has stored, so it depends on that order. The tiles are
 * kept in day order in _loginRewardDisplays, which the checkmark animation looks up by index.
 */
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
    LoginRewardGrid _grid;

    /// <summary>
    /// Setup hands this to the grid, so a replacement has to be set before Setup runs.
    /// </summary>
    public Func<DeviceModel, bool> isDevice { get; set; } = DeviceUtilities.IsDevice;

    SceneObject days => _loginRewardsScrollRect.content.sceneObject;

    public void Setup(LoginRewards rewards, Action onCollect)
    {
        Clear();
        _currentIndex = rewards.currentIndex;
        _grid = new LoginRewardGrid(_columns, _spacing, _margin.X, _margin.X, _margin.Y, _margin.Y).For(isDevice);
        var count = rewards.contentRewards.Count;
        for (var i = 0; i < count; i++)
        {
            // Columns left in this row, this one included. With 5 columns and 28 rewards the last
            // has i = 27, so 5 - 27 % 5 = 3 and it spans three; with 30 rewards 1 is left and the
            // tile stays normal.
            var left = _grid.columns - i % _grid.columns;
            var isBig = i == count - 1 && left > 1;
            var template = rewards.contentRewards[i].crateItemData is AvatarCrateItemData ? _avatarRewardDisplayTemplate
                : isBig ? _lastRewardDisplayTemplate : _loginRewardDisplayTemplate;
            var display = Stage.Create<LoginRewardDisplay>(template, days);
            Place(display.placement, i, isBig ? left : 1);
            display.Setup(rewards.contentRewards[i], i + 1, StateOf(rewards, i), onCollect);
            _loginRewardDisplays.Add(display);
        }
        // Rounds up: 31 rewards in 5 columns make (31 + 4) / 5 = 7 rows.
        var rows = (count + _grid.columns - 1) / _grid.columns;
        days.placement.SetSize(days.placement.size.X, rows * (_cellSize.Y + _grid.spacing.Y) - _grid.spacing.Y + _grid.top + _grid.bottom);
        if (_loginRewardDisplays.ElementAtOrDefault(_currentIndex) is { } current)
            ShowCurrent(current);
    }

    public void Clear()
    {
        foreach (var day in days.children.ToArray())
            day.DestroyNow();
        _loginRewardDisplays.Clear();
    }

    /// <summary>
    /// Needs a Setup with the calendar as it is after the collect, when the day just taken lies one
    /// before the current index. At index 0 there is no such tile and nothing plays.
    /// </summary>
    public void PlayRewardCheckmarkAnimation() => _loginRewardDisplays.ElementAtOrDefault(_currentIndex - 1)?.PlayCheckmarkAnimation();

    // A tile shrinks as a whole where the grid leaves it less room than it was drawn for.
    void Place(Placement tile, int index, int columns)
    {
        var cellWidth = _grid.CellWidth(placement.size.X);
        var step = new Vector2(cellWidth, _cellSize.Y) + _grid.spacing;
        // The width is divided by the scale below, so that the scaled tile still fills its
        // columns. A tile drawn 200 wide in a cell of 100 gets scale 0.5; over three columns with
        // spacing 10 it covers 3 * 110 - 10 = 320 and is sized 640.
        var (width, scale) = (columns * step.X - _grid.spacing.X, Math.Min(1, cellWidth / _cellSize.X));
        var (row, column) = Math.DivRem(index, _grid.columns);
        tile.anchorMin = tile.anchorMax = new(0, 1);
        tile.SetSize(width / scale, _cellSize.Y);
        tile.scale = new(scale);
        tile.position = new(_grid.left + column * step.X + width / 2, -_grid.top - row * step.Y - _cellSize.Y / 2);
    }

    // The current day's tile is larger than its neighbours, so it is drawn last.
    void ShowCurrent(LoginRewardDisplay current)
    {
        current.sceneObject.siblingIndex = days.children.Count - 1;
        StartRoutine(ScrollNextFrame(current.placement));
    }

    IEnumerator ScrollNextFrame(Placement current)
    {
        // The target is worked out only after this wait, from where the tile is by then.
        yield return null;
        yield return ScrollRectUtility.ScrollToCenter(_loginRewardsScrollRect, _scrollCurve, current.ToWorld(current.rect.center));
    }

    static LoginRewardDisplayCollectState StateOf(LoginRewards rewards, int index) =>
        index < rewards.currentIndex ? LoginRewardDisplayCollectState.PastReward
        : index == rewards.currentIndex && rewards.CanCollect() ? LoginRewardDisplayCollectState.CurrentRewardAvailable
        : index == rewards.currentIndex && rewards.nextCollectTimeUtc < TimerService.instance!.utcNow
            ? LoginRewardDisplayCollectState.CurrentRewardCollected
        : LoginRewardDisplayCollectState.FutureReward;
}
