using System;

namespace Gildenrow.Engine;

/// <summary>The stage isn't as a script expects it. The message is the whole answer; a stack would add nothing.</summary>
public sealed class DriverException(string message) : Exception(message);
