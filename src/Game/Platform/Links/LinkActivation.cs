namespace Gildenrow;

/// <param name="query">Decoded, in the link's order.</param>
public sealed record LinkActivation(string uri, OrderedDictionary<string, string> query);
