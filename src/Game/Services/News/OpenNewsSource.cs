namespace Gildenrow;

/// <summary>Who opened the Gazette. The reports know these names.</summary>
public enum OpenNewsSource { forced, manual }
