using Engine.Core;

namespace Tests;

public sealed class PreferencesTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("preferences").FullName;

    public PreferencesTests() => Preferences.Open(folder);

    public void Dispose()
    {
        Preferences.Open(null);
        Directory.Delete(folder, true);
    }

    [Theory]
    [InlineData("1", 1, 1f)]
    [InlineData("2.0", 2, 2f)]
    [InlineData("2.5", -1, 2.5f)]
    [InlineData("much", -1, -1f)]
    public void A_text_reads_as_a_number_also_after_a_restart(string text, int whole, float number)
    {
        Preferences.SetText("key", text);
        Preferences.Flush();
        Preferences.SetText("key", "lost with the process");
        Preferences.Open(folder);
        Assert.Equal((whole, number, text), (Preferences.GetInt("key", -1), Preferences.GetFloat("key", -1), Preferences.GetText("key")));
    }

    [Fact]
    public void Numbers_read_as_text()
    {
        Preferences.SetInt("a", 42);
        Preferences.SetFloat("b", 0.1f);
        Preferences.SetFloat("c", float.NaN);
        Preferences.Flush();
        Preferences.Open(folder);
        Assert.Equal(("42", "0.1", "NaN", "none"), (Preferences.GetText("a"), Preferences.GetText("b"), Preferences.GetText("c"), Preferences.GetText("d", "none")));
    }

    [Fact]
    public void A_torn_file_falls_back_to_the_one_before()
    {
        LoggedErrors.Expect("can't be read");
        Preferences.SetInt("a", 1);
        Preferences.Flush();
        Preferences.SetInt("a", 2);
        Preferences.Flush();
        File.WriteAllText(Path.Combine(folder, "preferences.json"), "{\"a\":");
        Preferences.Open(folder);
        Assert.Equal(1, Preferences.GetInt("a"));
    }
}
