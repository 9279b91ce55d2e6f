/*
 * Reports an action on the download prompt, sent under "name", and the size as a text.
 */
namespace Gildenrow;

public sealed class ZRWDownloadPromptEvent(string? actionName, string? size)
    : ZRWVantryEvent("downloadPrompt", ("name", FormatString(actionName, FieldSize)), ("size", FormatString(size, 40)));
