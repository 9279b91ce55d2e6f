/*
 * Makes the build info file for a content folder by asking git about the source checkout, and
 * hands it back as a piece of content. Git's answers go through the manifest helper, which writes
 * the file; questions that git can't answer become the helper's mark for missing values, so a
 * build without git still gets a manifest.
 */
using System.ComponentModel;
using System.Diagnostics;
using System.IO;
using Gildenrow.Engine;

namespace Gildenrow.Content;

/// <summary>Names the build after the checkout that its content comes from. Its number is the count of commits.</summary>
static class BuildManifest
{
    public static Piece Make(string from, string to)
    {
        // The content folder is global state. It points to the target only while the file is
        // written and read back, and is restored even if that fails.
        var contentFolder = Machine.contentFolder;
        Machine.contentFolder = to;
        try
        {
            ManifestInfoHelper.Overwrite(
                Git(from, "rev-parse --abbrev-ref HEAD"), Git(from, "rev-parse HEAD"), Git(from, "rev-list --count HEAD"),
                ManifestInfoHelper.NOT_AVAILABLE, ManifestInfoHelper.buildEnvironment, ManifestInfoHelper.DEFAULT_STAGE_SERVER_INDEX);
            return new("resources", "resources/buildInfo.json", File.ReadAllBytes(ManifestInfo.file));
        }
        finally
        {
            ManifestInfo.Clear();
            Machine.contentFolder = contentFolder;
        }
    }

    static string Git(string folder, string question)
    {
        try
        {
            using var git = Process.Start(new ProcessStartInfo("git", question)
            {
                WorkingDirectory = folder,
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            })!;
            // The output is read to its end before the wait, since git could otherwise block on a
            // full pipe and never exit.
            var answer = git.StandardOutput.ReadToEnd().Trim();
            git.WaitForExit();
            return git.ExitCode == 0 ? answer : ManifestInfoHelper.NOT_AVAILABLE;
        }
        catch (Win32Exception)
        {
            // Thrown when the process can't be started, for instance because git isn't installed.
            return ManifestInfoHelper.NOT_AVAILABLE;
        }
    }
}
