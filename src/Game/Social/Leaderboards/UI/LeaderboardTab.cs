/*
 * Shows a tab in a normal, selected or disabled style, each with its own box, text and height.
 * Enable, Focus and Blur each set a whole style over the one before, so enabling a chosen tab
 * gives it the normal look until Focus is called again.
 */
namespace Gildenrow;

/// <summary>A tab above a board. It stands taller when it is chosen.</summary>
public sealed class LeaderboardTab : SingleTab
{
    public sealed class TabStyle : IAuthoredText
    {
        public string backing = "", text = "";
        public float height;

        /// <summary>Authored as "box style/text style/height".</summary>
        public void SetText(string written)
        {
            // Needs three parts and a whole number: "tall/bright/96" gives box "tall", text
            // "bright" and height 96. Two parts or a height of "96.5" throw an exception.
            var parts = written.Split('/');
            (backing, text, height) = (parts[0], parts[1], int.Parse(parts[2]));
        }
    }

    Text _buttonText = null!;
    Box _buttonImage = null!;
    /// <summary>
    /// A tab may lack either of these, and its switching is then skipped.
    /// </summary>
    SceneObject? _disabledLock, _loadingAnimator;
    TabStyle _normalStyle = new(), _selectedStyle = new(), _disabledStyle = new();

    public string label { set => _buttonText.text = value; }

    public void ShowLoadingState(bool value) => _loadingAnimator?.SetActive(value);

    public override void Enable(bool value)
    {
        base.Enable(value);
        SetTabStyle(value ? _normalStyle : _disabledStyle);
        _disabledLock?.SetActive(!value);
    }

    public override void Focus()
    {
        SetTabStyle(_selectedStyle);
        base.Focus();
    }

    public override void Blur()
    {
        SetTabStyle(_normalStyle);
        base.Blur();
    }

    void SetTabStyle(TabStyle style)
    {
        placement.SetHeight(style.height);
        (_buttonImage.style, _buttonText.style) = (style.backing, style.text);
    }
}
