using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Engine;
using Engine.Core;
using Platform;

namespace Tests;

/// <summary>Much code waits for content to come, or serves only the plain screens of --reference. Readers shall see at once which.</summary>
public partial class UnusedTests
{
    static readonly Assembly[] libraries = [typeof(Host).Assembly, typeof(IAction).Assembly, typeof(LocalBackend).Assembly, typeof(Utils).Assembly];
    static readonly Assembly[] programs = [typeof(MakeDo.GameProgram).Assembly, .. new[] { "desktop", "driver", "player" }.Select(Assembly.Load)];

    [Fact]
    public void Unused_types_are_marked_and_no_others()
    {
        var types = libraries.SelectMany(library => library.GetTypes()).Where(type => !type.FullName!.Contains('<') && !type.IsDefined(typeof(CompilerGeneratedAttribute)) && !Uses.HoldsOnlyConstants(type)).ToArray();
        var users = UsersOf(types);
        // A type inside an unused one is unused too, and needs no mark.
        var unmarked = from type in types
                       where !users.ContainsKey(type) && !type.IsDefined(typeof(UnusedAttribute)) && (type.DeclaringType is not { } outer || users.ContainsKey(outer))
                       select $"{type} is used by neither the game nor its content: delete it, or mark it with [Unused] if it is there for content to come or for the plain screens.";
        var taken = from type in types
                    where users.ContainsKey(type) && type.IsDefined(typeof(UnusedAttribute))
                    select $"{type} is used by {users[type]}: take off its [Unused].";
        string[] wrong = [.. unmarked.Concat(taken).Order()];
        Assert.True(wrong.Length == 0, string.Join('\n', wrong));
    }

    /// <summary>Maps each type that can be reached to one that uses it.</summary>
    static Dictionary<Type, string> UsersOf(Type[] types)
    {
        var users = new Dictionary<Type, string>();
        var next = new Queue<Type>();
        foreach (var type in programs.SelectMany(program => program.GetTypes())) Reach(type, "a program");
        foreach (var type in new[] { typeof(ContentCheck), typeof(UnusedAttribute) }) Reach(type, "the tests");
        var named = NamesInContent();
        foreach (var type in types)
            if (named.TryGetValue(type.Name, out var file)) Reach(type, file);
            else if (Uses.MethodsOf(type).Any(method => method.IsDefined(typeof(BeforeFirstSceneAttribute)))) Reach(type, "the engine's start");
        while (next.TryDequeue(out var user))
            foreach (var type in Uses.Of(user).Select(use => use.Type).Where(type => IsMoreThanNamed(type, user)).Concat(Uses.MadeBy(user)))
                if (libraries.Contains(type.Assembly)) Reach(type, user.ToString());
        return users;

        void Reach(Type type, string user)
        {
            if (users.TryAdd(type, user)) next.Enqueue(type);
        }
    }

    /// <summary>A component is at work only where it stands in a scene, is added by code, or adds itself when it is called. A field may wait for it forever.</summary>
    static bool IsMoreThanNamed(Type type, Type user) =>
        !type.IsAssignableTo(typeof(Component)) || Uses.MadeBy(type).Contains(type) || user.BaseType is { } above && type == (above.IsGenericType ? above.GetGenericTypeDefinition() : above);

    /// <summary>Scenes name classes by elements and after colons, records by "name.Class", files by their endings.</summary>
    static Dictionary<string, string> NamesInContent()
    {
        var names = new Dictionary<string, string>();
        foreach (var folder in new[] { GameTest.ContentOfGame, Path.Combine(GameTest.Root, "tests/previews") })
            foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Where(file => Path.GetExtension(file) is ".xml" or ".json"))
            {
                var path = Path.GetRelativePath(GameTest.Root, file);
                if (ForPlainScreens().IsMatch(path)) continue;
                foreach (Match name in ClassName().Matches($"{Path.GetFileName(file)} {File.ReadAllText(file)}")) names.TryAdd(name.Value, path);
            }
        return names;
    }

    [GeneratedRegex("content.(reference|scenes.(reference|editor))")]
    private static partial Regex ForPlainScreens();

    [GeneratedRegex(@"(?<=[<:.""])[A-Z]\w+")]
    private static partial Regex ClassName();
}
