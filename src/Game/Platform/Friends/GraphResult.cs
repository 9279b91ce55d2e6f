namespace Gildenrow;

/// <param name="error">Empty on success.</param>
public readonly record struct GraphResult(JsonData? reply, string error);
