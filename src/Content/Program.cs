using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text.Json;
using Gildenrow.Content;
using Gildenrow.Engine;

// build [--from content] [--to artifacts/content]: checks and packs everything
// template NAME.json: a first template from a measured screen
// notices LIST FILE: the licences' notices for a published game; LIST names where each of its files comes from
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
        case "notices" when args.Length > 2:
            File.WriteAllText(args[2], ShippedNotices.For(File.ReadLines(args[1]), Path.Combine(Folders.FindRoot(), "content", "fonts")));
            return 0;
        default:
            Console.Error.WriteLine("Gildenrow.Content build | template NAME.json | notices LIST FILE");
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
