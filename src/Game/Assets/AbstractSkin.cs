namespace Gildenrow;

/// <summary>The base of what an event dresses its data in.</summary>
public abstract class AbstractSkin<TSkinnableData> : DataAsset;
