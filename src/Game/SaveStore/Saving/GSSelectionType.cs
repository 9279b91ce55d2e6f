/*
 * Says which copy of the save wins; UNDECIDED covers a reply without a readable choice, UNKNOWN a
 * failed load.
 */
namespace Gildenrow;

public enum GSSelectionType { LOCAL = 1, REMOTE, UNDECIDED, UNKNOWN = 100 }
