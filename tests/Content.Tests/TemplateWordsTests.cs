using System.IO;
using System.Text;
using Gildenrow.Content;

namespace Gildenrow.Tests;

public sealed class TemplateWordsTests
{
    readonly TemplateWords _words = new(Path.Combine(Folders.FindRoot(), "content", "texts"));

    string Fill(string template) =>
        Encoding.UTF8.GetString(_words.Fill(new Piece("templates", "sign.template", Encoding.UTF8.GetBytes(template))).content);

    [Fact]
    public void A_template_gets_the_words_that_it_names()
    {
        Assert.Equal("<Text text=\"Claim!\" wrap=\"false\"/>", Fill("<Text text=\"@claim\" wrap=\"false\"/>"));
        Assert.StartsWith("sign.template, @clam:", Assert.Throws<ContentException>(() => Fill("<Text text=\"@clam\"/>")).Message);
    }
}
