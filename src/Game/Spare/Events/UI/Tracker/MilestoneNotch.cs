namespace Gildenrow;

/// <summary>Marks one milestone on a bar: its picture, its amount, and whether it is ahead, next or reached.</summary>
public sealed class MilestoneNotch : Component
{
    public enum State { Incomplete, Active, Complete }

    Image _targetIcon = null!;
    SceneObject _notchImage = null!;
    Text _targetCountDisplay = null!;
    Animator _animator = null!;
    double _count;

    public double count { get => _count; set => UpdateCount(value); }
    public bool notchVisible { get => _notchImage.activeSelf; set => _notchImage.SetActive(value); }

    public void Setup(Sprite? picture, double count)
    {
        _targetCountDisplay.colour = EventThemeSettings.current?.goalTargetTextColor ?? Colour.White;
        _targetIcon.sprite = picture;
        UpdateCount(count);
    }

    public void UpdateCount(double count)
    {
        _count = count;
        _targetCountDisplay.text = FormattingUtilities.GetFormattedNumber(count, decimalPlaces: 0);
    }

    /// <summary>The animator's states are called like these.</summary>
    public void SetState(State state, bool skipTransitions)
    {
        if (!skipTransitions && _animator.GetInt("State") == (int)state)
            return;
        _animator.SetInt("State", (int)state);
        if (skipTransitions)
            _animator.Play(state.ToString(), 1);
        else
            _animator.SetTrigger("Update");
    }

    // An animator that was hidden begins in its first state, while "State" keeps its number.
    protected override void OnEnabled() => SetState((State)_animator.GetInt("State"), skipTransitions: true);
}
