using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text.Json;
using Gildenrow.Content;
using Gildenrow.Engine;

// build [--from content] [--to artifacts/content]: checks and packs everything
// template NAME.json: a first template from a measured screen
try
{
    switch (args.FirstOrDefault() ?? "build")
    {
        case "build":
            return new ContentBuild(Argument("--from", Path.Combine(Folders.FindRoot(), "content")),
                Argument("--to", Folders.packed)).Run();
        case "template" when args.Length > 1:
            Console.WriteLine(MeasuredScreen.ToTemplate(args[1]));
            return 0;
        default:
            Console.Error.WriteLine("Gildenrow.Content build | template NAME.json");
            return 2;
    }
}
catch (AggregateException problems)
{
    return Tell(problems.Flatten().InnerExceptions);
}
catch (Exception problem) when (problem is ContentException or IOException or JsonException)
{
    return Tell([problem]);
}

int Tell(IEnumerable<Exception> problems)
{
    foreach (var problem in problems)
        Console.Error.WriteLine($"error: {problem.Message}");
    return 1;
}

string Argument(string name, string fallback)
{
    var at = Array.IndexOf(args, name);
    return at >= 0 && at + 1 < args.Length ? args[at + 1] : fallback;
}
