/*
 * Pairs a kind of failure with its message; store callbacks pass null for success.
 */
namespace Gildenrow;

public sealed record GSError(GSErrorType type, string message);
