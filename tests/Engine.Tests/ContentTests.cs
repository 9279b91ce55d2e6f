/*
 * Packs small files into bundles in memory and reads them back as assets and templates. Pack makes
 * the test's own data types known, writes the bytes with BundleFile and opens them again, so
 * writing and reading are tested together. The tests cover finding assets by name, errors that
 * name file and field, refusal of spoilt bundles, and templates whose ids and sample rows must
 * come out right in each copy. Bundles that were opened are closed together with what they loaded.
 */
using System;
using System.Collections.Generic;
using System.Text;
using Gildenrow.Engine;
using Xunit;

namespace Gildenrow.Tests;

public sealed class ContentTests : StageTest
{
    /// <summary>
    /// The JSON keys are the names of these private fields, underscore included, and "type" is the
    /// class name with its outer class. Renaming either means changing the texts in the tests.
    /// </summary>
    public sealed class Recipe : DataAsset
    {
#pragma warning disable CS0649 // Filled from files.
        string? _title;
        readonly List<Step> _steps = [];
        Recipe? _next;
        Dictionary<string, double>? _prices;
#pragma warning restore CS0649
        public bool wasLoaded;

        public string? title => _title;
        public List<Step> steps => _steps;
        public Recipe? next => _next;
        public Dictionary<string, double>? prices => _prices;
        /// <summary>
        /// Leaves a mark, so that a test can see that the loader called it.
        /// </summary>
        protected override void OnLoaded() => wasLoaded = true;
    }

    /// <summary>
    /// A plain class without a "type" of its own: the loader knows what to make from the element
    /// type of the list.
    /// </summary>
    public sealed class Step
    {
        public float minutes;
        public Easing heat;
    }

    static Bundle Pack(params (string path, string text)[] files)
    {
        // Makes the types of this assembly known to the loader, which has to come before a file
        // names "ContentTests.Recipe".
        AuthoredTypes.Include(typeof(Recipe).Assembly);
        var packed = BundleFile.Write(Array.ConvertAll(files, static file => (file.path, Encoding.UTF8.GetBytes(file.text))));
        // FromBytes gives null for a bundle that it refuses. The "!" rests on the bytes having
        // just been written here.
        return Bundle.FromBytes("kitchen", packed)!;
    }

    [Fact]
    public void Assets_come_back_by_every_form_of_their_name_and_may_refer_in_a_circle()
    {
        var bundle = Pack(
            ("food/soup.asset", """
                {"type": "ContentTests.Recipe", "_title": "Soup", "_steps": [{"minutes": 2.5, "heat": "BackOut"}],
                 "_next": "cake", "_prices": {"pot": 12}}
                """),
            ("food/cake.asset", """{"type": "ContentTests.Recipe", "_next": "soup.asset"}"""));
        // The three lookups use the full path, the bare name in capitals, and a path with another
        // folder, and all must give the same object.
        var soup = bundle.Load<Recipe>("food/soup.asset")!;
        Assert.Same(soup, bundle.Load<Recipe>("SOUP"));
        Assert.Same(soup, bundle.Load<Recipe>("Assets/somewhere/soup.asset"));
        // Soup leads to cake and cake back to soup. The circle must close on the object that is
        // already there and not on a second soup.
        Assert.Same(soup, soup.next!.next);
        Assert.Equal(("Soup", 2.5f, Easing.BackOut, 12, true),
            (soup.title, soup.steps[0].minutes, soup.steps[0].heat, soup.prices!["pot"], soup.wasLoaded));
        // Asking for an asset as a type that it isn't gives null and no exception.
        Assert.Null(bundle.Load<Sprite>("soup"));

        bundle.Close(destroyLoaded: true);
        // Closing with destroyLoaded ends the assets too, so the reference is still held but
        // Exists says false.
        Assert.False(soup.Exists());
    }

    /// <summary>
    /// The last value is the place that the message must name: a field with its index in a list, a
    /// component with its attribute, or the line where the markup itself is broken.
    /// </summary>
    [Theory]
    [InlineData("a.asset", """{"type": "ContentTests.Recipe", "_titel": "Soup"}""", "_titel")]
    [InlineData("a.asset", """{"type": "ContentTests.Recipe", "_steps": [{"minutes": "long"}]}""", "_steps[0].minutes")]
    [InlineData("a.asset", """{"type": "ContentTests.Recipe", "_next": "nobody"}""", "_next")]
    [InlineData("a.asset", """{"type": "System.Diagnostics.Process"}""", "type")]
    [InlineData("a.template", "<object><Box stile=\"x\"/></object>", "Box.stile")]
    [InlineData("a.template", "<object><Button click=\"Nowhere\"/></object>", "Button.click")]
    [InlineData("a.template", "<object>", "line 1")]
    public void Broken_files_name_themselves_and_the_field(string file, string text, string field)
    {
        var bundle = Pack((file, text));
        var problem = Assert.Throws<ContentException>(() =>
        {
            // Some faults may show at loading and others when the template is built, so both steps
            // stand inside the checked call.
            if (bundle.Load<Asset>(file) is Template template)
                Stage.Create(template);
        });
        Assert.Contains(file, problem.Message);
        Assert.Contains(field, problem.Message);
        bundle.Close(true);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    [InlineData(20)]
    public void A_cut_bundle_is_refused(int length)
    {
        var whole = BundleFile.Write([("a.txt", new byte[100])]);
        // A bundle that is cut short gives null instead of an exception, even when nothing is left
        // of it.
        Assert.Null(Bundle.FromBytes("cut", whole[..length]));
    }

    [Fact]
    public void A_damaged_bundle_is_refused()
    {
        var whole = BundleFile.Write([("a.txt", new byte[100])]);
        // Overwrites bytes 8 to 15 and keeps the length, so the bundle can't be refused for being
        // too short.
        whole.AsSpan(8, 8).Fill(0xFF);
        Assert.Null(Bundle.FromBytes("damaged", whole));
    }

    [Fact]
    public void Ids_tie_a_template_together_and_each_copy_to_itself()
    {
        AuthoredTypes.Include(typeof(Recipe).Assembly);
        // The ScrollView names "list" before the object with that id appears, so ids have to be
        // resolved over the whole template.
        var template = new Template("row", """
            <object size="300 80">
              <ScrollView content="list"/>
              <object id="list" anchor="0 1" pivot="0 1" at="10 -10" size="280 60"/>
            </object>
            """);
        var first = Stage.Create(template);
        var second = Stage.Copy(first);
        Assert.Equal(300, template.size.X);
        Assert.Same(first.Find("list")!.placement, first.Get<ScrollView>()!.content);
        // If a copy kept the reference as it was, the second view would scroll the first one's
        // list.
        Assert.Same(second.Find("list")!.placement, second.Get<ScrollView>()!.content);
        // Create and Copy each add "(Clone)" to the name.
        Assert.Equal("row(Clone)(Clone)", second.name);
    }

    [Fact]
    public void Sample_rows_exist_only_while_a_template_is_looked_at_alone()
    {
        // The screen uses the list, and the list uses the row twice, once as a sample of 3 and
        // once for real.
        var bundle = Pack(
            ("row.template", "<object/>"),
            ("list.template", """<object><use template="row" sample="3"/><use template="row"/></object>"""),
            ("screen.template", """<object><use template="list"/></object>"""));
        var screen = bundle.Load<Template>("screen")!;
        // children[0] is the list within the screen. Create leaves the samples out, so one row
        // remains; CreateSample gives 3 + 1 = 4, also for samples in a nested template.
        Assert.Single(Stage.Create(screen).children[0].children);
        Assert.Equal(4, Stage.CreateSample(screen).children[0].children.Count);
        bundle.Close(true);
    }
}
