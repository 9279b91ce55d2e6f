using System.IO;
using Gildenrow.Content;

namespace Gildenrow.Bench;

/// <summary>What the benchmarks take from the repository.</summary>
static class Checkout
{
    /// <summary>The steps that take a new player to the street.</summary>
    public static string firstMoments => File.ReadAllText(PathOf(".ci/first-moments.script"));

    public static string PathOf(string file) => Path.Combine(Folders.FindRoot(), file);

    public static void OpenContent()
    {
        AuthoredTypes.Include(typeof(DataManager).Assembly);
        Machine.contentFolder = Folders.packed;
        Resources.Use(Bundle.Open(Path.Combine(Machine.contentFolder, "resources.bundle")));
        Appearance.Load();
    }
}
