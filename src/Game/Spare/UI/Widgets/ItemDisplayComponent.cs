namespace Gildenrow;

/// <summary>The base of the components that each show one side of an <see cref="IProgressData"/>.</summary>
public class ItemDisplayComponent : AbstractItemDisplayComponent<IProgressData>;
