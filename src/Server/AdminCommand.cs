using System;

namespace Gildenrow.Server;

sealed record AdminCommand(string name, string arguments, string effect, Action<Database, string[]> run)
{
    public int argumentCount => arguments.Length == 0 ? 0 : arguments.Split(' ').Length;
}
