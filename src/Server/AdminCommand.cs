/*
 * Pairs an order's name and help text with the work it runs on the database.
 */
using System;
using System.IO;

namespace Gildenrow.Server;

sealed record AdminCommand(string name, string arguments, string effect, Action<Database, string[], TextWriter> run)
{
    /// <summary>A command that prints nothing.</summary>
    public AdminCommand(string name, string arguments, string effect, Action<Database, string[]> run)
        : this(name, arguments, effect, (database, words, _) => run(database, words)) { }

    /// <summary>
    /// Splitting an empty text would give one part, hence the 0.
    /// </summary>
    public int argumentCount => arguments.Length == 0 ? 0 : arguments.Split(' ').Length;
}
