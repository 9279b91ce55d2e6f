/*
 * Names the parts of a save, numbered from 1, so a default value matches none.
 */
namespace Gildenrow;

public enum Category { User = 1, PermanentProgression, EventProgression }
