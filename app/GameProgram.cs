using System.Reflection;
using Engine;

namespace MakeDo;

/// <summary>Puts the program together for all who start it: its window, and the tests that play without one.</summary>
public static class GameProgram
{
    /// <summary>The game as players get it, from its first scene.</summary>
    /// <param name="dataFolder">The saves of one player.</param>
    /// <param name="sharedFolder">For all that the players of the computer have in common.</param>
    public static HostOptions Options(string contentFolder, string dataFolder, string? sharedFolder = null) => new()
    {
        ContentFolder = contentFolder,
        DataFolder = dataFolder,
        SharedFolder = sharedFolder,
        Assemblies = AssembliesOf("framework", "game", "platform"),
        FirstScene = "Boot",
    };

    /// <summary>The plain screens take only the kinds of records from the game: what the game does by itself stays away.</summary>
    public static HostOptions AsReference(HostOptions game) => game with
    {
        Assemblies = AssembliesOf("framework", "platform"),
        RecordAssemblies = game.Assemblies,
        FirstScene = "scenes/reference",
    };

    public static HostOptions AsEditor(HostOptions game) => AsReference(game) with { FirstScene = "scenes/editor" };

    static Assembly[] AssembliesOf(params string[] names) => [.. names.Select(Assembly.Load), typeof(GameProgram).Assembly];
}
