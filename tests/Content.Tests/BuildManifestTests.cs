using System.IO;
using Gildenrow.Content;

namespace Gildenrow.Tests;

public sealed class BuildManifestTests : GameTest
{
    [Fact]
    public void Content_that_lies_in_no_checkout_names_no_build()
    {
        // A broken link to a repository also hides one that the temporary folder may lie in.
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(folder).FullName, ".git"), "");
        BuildManifest.Make(folder, folder);
        var manifest = JsonData.Parse(File.ReadAllText(folder + "Resources/BuildInfo/buildInfo.json"));
        Assert.All(["scmBranch", "scmCommitId", "buildNumber"], key => Assert.Equal("N/A", (string)manifest[key]));
    }
}
