/*
 * Tests the tables of texts, from the CSV files in the content to what Terms answers. The first
 * test follows a term through several tables, a change of language, a source that names its own
 * tables, and the loss of all tables. The second checks that ContentCheck points to the line of
 * each mistake.
 */
using Engine.Core;

namespace Tests;

public class TermTests : ContentTest
{
    [Fact]
    public void Texts_come_from_all_tables_and_later_ones_win()
    {
        // The tables differ in line ends and in languages, and one text has a comma, doubled
        // quotes and a line break inside its quotes. UI/No stands in both tables, where "Never"
        // from b wins over "No" from a.
        Write(("texts/a.terms.csv", "Term,Description,English,German\r\nUI/Ok,a button,Okay,Gut\r\nUI/No,,No,\r\nStory/1,Pim,\"Well, \"\"Gus\"\"\nlook!\",\r\n"),
            ("texts/b.terms.csv", "Term,Description,English\nUI/No,,Never\n"),
            ("extra/more.xml", "<scene><node><TermSource tables=\"texts/a\"/></node></scene>"));
        // "Story" is only the category of Story/1 and no term, so it gives null.
        Assert.Equal(("Okay", "Never", "Well, \"Gus\"\nlook!", null), (Terms.Translate("UI/Ok"), Terms.Translate("UI/No"), Terms.Translate("Story/1"), Terms.Translate("Story")));
        Assert.Equal(("Pim", null), (Terms.Description("Story/1"), Terms.Description("UI/No")));
        Assert.Equal(["UI/Ok", "UI/No"], Terms.InCategory("UI"));

        var changes = 0;
        Terms.LanguageChanged += () => changes++;
        Terms.Language = "German";
        Terms.Language = "German";
        // Setting the same language again tells nobody. An empty German cell gives null and does
        // not fall back to English.
        Assert.Equal((1, "Gut", null), (changes, Terms.Translate("UI/Ok"), Terms.Translate("UI/No")));

        // A source names tables that win over those known before.
        Terms.Language = "English";
        Assert.NotNull(Assets.Load<SceneObject>("extra/more"));
        // Loading the scene puts table a on top again, so its "No" now wins over "Never".
        Assert.Equal("No", Terms.Translate("UI/No"));
        Assert.True(Terms.Refresh());
        Write();
        Directory.Delete(Path.Combine(ContentFolder, "texts"), true);
        Assets.Reload();
        // Refresh answers whether there are any tables: true above, false once their folder is
        // gone.
        Assert.False(Terms.Refresh());
    }

    [Fact]
    public void A_broken_row_is_named()
    {
        Write(("a.terms.csv", "Term,Description,English\na,,\"two\nlines\"\nb,,Well, look\na,,again\nc,,A <sprite=coin>\n"), ("coins.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"1\" height=\"1\"/>"));
        Assert.Equal(["a.terms.csv, line 4, column 1: \"b\" has 4 cells in 3 columns; a text with a comma stands in quotes",
            "a.terms.csv, line 5, column 1: the term \"a\" stands here twice",
            "a.terms.csv, line 6, column 1: no picture \"coin\"; did you mean \"coins\"?"], ContentCheck.Read(ContentFolder).Select(p => p.ToString()));
    }
}
