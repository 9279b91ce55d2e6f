/*
 * Names the stores as bit flags, so Both (3) is Local | Remote.
 */
namespace Gildenrow;

[Flags]
public enum StoreServiceType { Local = 1, Remote = 2, Both = 3 }
