/*
 * Gives each common dialog a type of its own over DialogBase, and the Initialize signatures set
 * which texts and callbacks a caller passes.
 */
namespace Gildenrow;

/// <summary>A message with an OK (or red) button and, if wanted, a cancel button.</summary>
public class BasicDialog : DialogBase
{
    [Seam("shows nothing")]
    public void Initialize(string title, string content, string okButtonText, Action? cancelCallback = null, Action? okCallback = null,
        bool hideCancel = false, bool useRedButton = false, bool useOkButton = true) { }
}

public class YesNoDialog : DialogBase
{
    [Seam("shows nothing")]
    public void Initialize(string title, string content, string yesButtonText, string noButtonText, Action? yesCallback, Action? noCallback) { }
}

public class ExitConfirmDialog : DialogBase
{
    [Seam("shows nothing")]
    public void Initialize() { }
}

public class HelpDialog : DialogBase
{
    /// <summary>
    /// Starts as true, so only a caller that wants false has to set it.
    /// </summary>
    public bool goBackToSettings { get; set; } = true;
}
