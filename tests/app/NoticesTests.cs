/*
 * Compares NOTICES.md with the packages in make-do.deps.json and with the licence files on the
 * disk.
 */
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Tests;

public sealed partial class NoticesTests
{
    static readonly string root = Path.Combine(MakeDo.Folder, "../../../..");
    static readonly string notices = File.ReadAllText(Path.Combine(root, "NOTICES.md"));

    [Fact]
    public void Every_package_of_the_program_is_named()
    {
        var packages = JsonElement.Parse(File.ReadAllText(Path.Combine(MakeDo.Folder, "make-do.deps.json"))).GetProperty("libraries").EnumerateObject()
            .Where(library => library.Value.GetProperty("type").GetString() == "package").Select(library => library.Name.Split('/')[0]).ToList();
        // A name stands for the packages below it too.
        var named = Quoted().Matches(notices).Select(match => match.Groups[1].Value + ".").ToList();
        // Assert.All passes on an empty list, so a failed search for packages has to be caught
        // here.
        Assert.NotEmpty(packages);
        // The dot added to both sides lets a name match whole parts only: A.B covers A.B and
        // A.B.C, but not A.Bc.
        Assert.All(packages, package => Assert.Contains(named, name => (package + ".").StartsWith(name, StringComparison.Ordinal)));
    }

    [Fact]
    public void The_licence_texts_are_those_that_are_linked()
    {
        var texts = Directory.GetFiles(Path.Combine(root, "licences")).Concat(Directory.GetFiles(Path.Combine(root, "content"), "*LICENSE*", SearchOption.AllDirectories));
        // A text without a link fails, and so does a link to anything but a licence text. Repeated
        // links count once.
        Assert.Equal(texts.Select(text => Path.GetRelativePath(root, text)).Order(), Link().Matches(notices).Select(match => match.Groups[1].Value).Distinct().Order());
    }

    [GeneratedRegex("`([^`]+)`")]
    private static partial Regex Quoted();

    [GeneratedRegex(@"\]\(([^)]+)\)")]
    private static partial Regex Link();
}
