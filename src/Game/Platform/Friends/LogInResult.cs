namespace Gildenrow;

/// <param name="error">Empty on success.</param>
public readonly record struct LogInResult(bool isCancelled, string error);
