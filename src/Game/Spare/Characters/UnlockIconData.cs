/*
 * Pairs a text with a picture that may be missing.
 */
namespace Gildenrow;

public class UnlockIconData
{
    public Sprite? icon;
    public string text = "";
}
