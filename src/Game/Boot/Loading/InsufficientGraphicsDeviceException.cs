/*
 * Adds nothing to Exception but a type to catch it by.
 */
namespace Gildenrow;

public sealed class InsufficientGraphicsDeviceException(string message) : Exception(message);
