/*
 * Carries the code and message of a failure in an AdSdkEvent.
 */
namespace Gildenrow;

public sealed record AdSdkError(int code, string message);
