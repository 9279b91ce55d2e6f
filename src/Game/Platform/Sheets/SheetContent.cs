namespace Gildenrow;

/// <summary>What a sheet says and offers.</summary>
/// <param name="no">The last button, which the back key presses too.</param>
public sealed record SheetContent(string title, string text, SheetButton no)
{
    public Sprite? picture { get; init; }

    /// <summary>Small pictures that the text names by sprite tags. Only with them are its tags read.</summary>
    public SpriteSet? icons { get; init; }

    /// <summary>True for what really happens. Anything else only stands in for an outside service, and the sheet adds that.</summary>
    public bool isMeant { get; init; }

    /// <summary>Up to two, above the "no".</summary>
    public SheetButton[] buttons { get; init; } = [];

    public (string label, bool isOn)[] switches { get; init; } = [];
    /// <summary>A line to type, for the button that takes its text.</summary>
    public (string placeholder, string text, int maxLength)? field { get; init; }
}

/// <param name="onPressed">Runs when the sheet has gone, so it may show the next one.</param>
public sealed record SheetButton(string label, Action<SheetAnswer>? onPressed = null)
{
    /// <summary>What the field's text is for.</summary>
    public bool takesText { get; init; }

    /// <summary>Says why the answer won't do, or null when it will, at once or later. Until then the sheet waits.</summary>
    public Action<SheetAnswer, Action<string?>>? judge { get; init; }
}

/// <summary>How the player left the field and the switches.</summary>
public readonly record struct SheetAnswer(string text, bool[] switches);
