/*
 * Lets its holder hand out a DebrisList without letting callers replace it.
 */
namespace Gildenrow;

public interface IDebrisList
{
    DebrisList debrisList { get; }
}
