namespace Gildenrow;

static class PressableButton
{
    /// <summary>A button that answers no tap is grey. Its face lies on the button's own object.</summary>
    public static void SetPressable(this Button button, bool isPressable, string face = "button-green")
    {
        button.interactable = isPressable;
        button.Get<Box>()?.style = isPressable ? face : "button-grey";
    }
}
