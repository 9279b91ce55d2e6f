namespace Gildenrow;

/// <summary>What a link asks for: a content, and the actions there.</summary>
public sealed record DeeplinkData(UserData.Content type, string urlSchema, List<string> args, List<DeeplinkAction> actions);
