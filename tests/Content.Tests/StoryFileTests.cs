/*
 * Writes an empty and a cut-off story file and checks that the error names the file, since the
 * parser's own message wouldn't tell an author which of many to open.
 */
using System.IO;
using Gildenrow.Content;

namespace Gildenrow.Tests;

public sealed class StoryFileTests : GameTest
{
    [Theory]
    [InlineData("")]
    [InlineData("""{"title": """)]
    public void A_slip_in_a_story_names_its_file(string json)
    {
        var stories = Path.Combine(folder, "stories");
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(stories, "people")).FullName, "elwin.json"), json);
        Assert.Contains("elwin.json", Assert.Throws<ContentException>(() => new Stories(stories, [])).Message);
    }
}
