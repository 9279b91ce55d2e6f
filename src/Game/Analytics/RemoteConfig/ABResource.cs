namespace Gildenrow;

/// <summary>The values that one player gets of something under test.</summary>
public abstract class ABResource;
