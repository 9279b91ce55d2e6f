/*
 * Fixes the generic item display to IProgressData and adds nothing.
 */
namespace Gildenrow;

public class ItemDisplayComponent : AbstractItemDisplayComponent<IProgressData>;
