/*
 * Takes a click from the screen into the text's own space, looks up the link there and opens its
 * address.
 */
namespace Gildenrow;

/// <summary>Opens the links of its text in the browser.</summary>
public sealed class LinkOpener : Component, IPointerClick
{
    Text? _text;

    protected override void OnCreated()
    {
        _text = Get<Text>();
        if (_text == null)
            Log.Error($"The link opener on \"{name}\" finds no Text component.");
    }

    public void OnPointerClick(PointerEvent e)
    {
        // Without a text or a link at that point, nothing happens.
        if (_text?.LinkAt(placement.ToLocal(Screen.ToWorld(e.position))) is { } address)
            Machine.OpenAddress(address);
    }
}
