/*
 * Collects the commands of all features, lists them for help, and runs the first whose name and
 * argument count match the given words.
 */
using System.Collections.Generic;
using System.IO;
using System.Linq;

namespace Gildenrow.Server;

/// <summary>What the studio can tell a server, also while it runs.</summary>
static class AdminCommands
{
    static readonly AdminCommand[] All = [.. Feature.All.SelectMany(static feature => feature.commands)];

    public static string help =>
        string.Join('\n', All.Select(static order => $"  {order.name + " " + order.arguments,-30} {order.effect}"));

    public static bool Knows(IReadOnlyList<string> words) => Find(words) != null;

    /// <summary>
    /// The first word is the name, so a command with two arguments needs exactly three words; an
    /// empty list gives a null name and finds none.
    /// </summary>
    static AdminCommand? Find(IReadOnlyList<string> words) =>
        All.FirstOrDefault(order => order.name == words.FirstOrDefault() && order.argumentCount == words.Count - 1);

    /// <summary>False when there is no such order.</summary>
    public static bool TryRun(Database database, string[] words, TextWriter? output = null)
    {
        if (Find(words) is not { } order)
            return false;
        order.run(database, words[1..], output ?? TextWriter.Null);
        return true;
    }
}
