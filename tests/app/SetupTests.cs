/*
 * Runs the real tools/setup.sh in bash, from a folder whose name the test chooses, and compares
 * what it prints. Say copies the script there, loads it and then runs one command in the same
 * shell.
 */
using System.Diagnostics;

namespace Tests;

/// <summary>What ./play says on machines that it can't build on.</summary>
public sealed class SetupTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("makedo-setup-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>Runs a command of tools/setup.sh from a folder of that name.</summary>
    string Say(string command, string name = "make-do", string input = "")
    {
        var tools = Directory.CreateDirectory(Path.Combine(folder, name, "tools")).FullName;
        // Copy refuses to overwrite, so a test can call Say only once for each folder name.
        File.Copy(Path.Combine(MakeDo.Folder, "../../../../tools/setup.sh"), Path.Combine(tools, "setup.sh"));
        // Loading the script already checks the folder's name, so "echo ready" is reached only
        // when the name is accepted. The exit code is not looked at, only the output.
        using var shell = Process.Start(new ProcessStartInfo("bash", ["-euo", "pipefail", "-c", $". ./setup.sh; {command}"])
        {
            WorkingDirectory = tools,
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        })!;
        shell.StandardInput.Write(input);
        // Without this end of input, a command that reads all of it would wait for ever.
        shell.StandardInput.Close();
        return shell.StandardOutput.ReadToEnd();
    }

    [Theory]
    [InlineData("Tea & (Toast) #1 [new] 100% @home ä", "ready")]
    [InlineData("Make%20Do", "%20")]
    [InlineData("10:30", ":")]
    [InlineData("a|b", "|")]
    [InlineData("Nan's", "'")]
    [InlineData(@"a\b", @"\")]
    [InlineData("@(all)", "@(")]
    public void A_folder_in_which_nothing_can_be_built_is_refused_by_its_character(string name, string said) =>
        Assert.StartsWith(said == "ready" ? said : $"Make Do can't be built in a folder with a {said} in its name.", Say("echo ready", name));

    /// <summary>
    /// The input holds the same failure for two projects, the second cut short. The expected reason
    /// is the deepest line of the first, without its path and error code.
    /// </summary>
    [Fact]
    public void Packages_out_of_reach_are_told_with_the_innermost_reason() =>
        Assert.EndsWith("The reason given: The remote certificate is invalid\n", Say("tell_failure", input: """
            /a/app.csproj : error NU1301: Unable to load the service index for source https://packages.example/v3/index.json.
            /a/app.csproj : error NU1301:   The SSL connection could not be established, see inner exception.
            /a/app.csproj : error NU1301:   The remote certificate is invalid
            /a/lib.csproj : error NU1301: Unable to load the service index for source https://packages.example/v3/index.json. [/a/app.csproj]
            /a/lib.csproj : error NU1301:   The SSL connection could not be established, see inner exception. [/a/app.csproj]

            """));
}
