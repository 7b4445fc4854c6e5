/*
 * Checks each line of a table of backend calls against the request that the client sends and the
 * value that it reads from the reply, and checks the headers that requests share. Calls are found
 * by reflection and made twice per line, first as the Async method and then with a callback,
 * against a recording Server that answers with a generated sample. The constructor lets the game
 * connect before it puts that Server in place, so the game's first requests are not among those
 * recorded. At the end the names in the table must equal those found, so a call without a line
 * fails.
 */
using System.Collections;
using System.Reflection;
using Engine.Core;
using QvNet;

namespace Tests;

public class CallTests : GameTest
{
    /// <summary>A frame so short that nothing else asks the backend meanwhile.</summary>
    const double NoTime = 1e-4;

    readonly Server server = new();

    public CallTests()
    {
        // The game connects by itself first.
        Frames(3);
        QvNetRequestSettings.Handler = server;
    }

    /// <summary>A line of the table has the call and its arguments, verb and address, body ("json": the argument itself), and the reply.</summary>
    [Fact]
    public void Every_call_says_what_the_backend_expects_and_reads_its_reply()
    {
        var lines = File.ReadAllLines(Path.Combine(Root, "tests/game/backend/calls.txt"));
        Assert.All(lines, line =>
        {
            var columns = line.Split(" | ");
            // Only the first space counts: "A.B [1, 2]" gives the name "A.B" and the JSON array
            // "[1, 2]".
            var (name, values) = (columns[0][..columns[0].IndexOf(' ')], columns[0][(columns[0].IndexOf(' ') + 1)..]);
            var method = Calls[name + "Async"];
            var reply = method.ReturnType.GenericTypeArguments[0].GenericTypeArguments[0];
            Assert.Equal(columns[3], NameOf(reply));

            var given = WebJson.Read<List<object?>>(values)!;
            var parameters = method.GetParameters();
            // Each value goes through JSON once more to get the parameter's own type. Only
            // trailing optional arguments can be left out, as the defaults fill in from the end of
            // the list.
            var arguments = parameters.Select((p, i) => i < given.Count ? WebJson.Read(WebJson.Write(given[i]), p.ParameterType) : p.DefaultValue).ToArray();
            // The body is the last required argument: with two required parameters and one
            // optional, that is index 1.
            var body = columns[2] == "json" ? WebJson.Write(arguments[parameters.Count(p => !p.IsOptional) - 1]) : columns[2];
            var sample = reply == typeof(Empty) ? "" : WebJson.Write(Sample(reply, 3));
            server.Answer = _ => Server.Reply(sample);

            var task = (Task)method.Invoke(null, arguments)!;
            // The frame has to complete the task, because reading Result would block on one that
            // is still open.
            Frames();
            dynamic response = task.GetType().GetProperty("Result")!.GetValue(task)!;
            Check((int)response.StatusCode, (object?)response.ResponseObject);

            object?[]? answer = null;
            typeof(CallTests).GetMethod(nameof(Into), BindingFlags.Static | BindingFlags.NonPublic)!.MakeGenericMethod(reply)
                .Invoke(null, [Calls[name], arguments, (Action<object?[]>)(a => answer = a)]);
            // The callback must wait for a frame and not run inside the call.
            Assert.Null(answer);
            Frames(1, NoTime);
            Check((int)answer![0]!, answer[1]);

            void Check(int status, object? read)
            {
                Assert.Equal((columns[1], body), (server.Requests[^1].Line, server.Requests[^1].Body));
                Assert.Equal(200, status);
                Assert.Equal(sample, read is null ? "" : WebJson.Write(read));
            }
        });
        Assert.Equal(Calls.Keys.Where(c => !c.EndsWith("Async")).Order(), lines.Select(l => l[..l.IndexOf(' ')]).Distinct().Order());
    }

    [Fact]
    public void All_requests_carry_the_same_headers()
    {
        // No frame is run in this test, as a request is recorded by the time its call returns.
        QvNetAPI.ServerStatusController.Ping((_, _, _) => { });
        QvNetAPI.UserController.SetName("Pim", (_, _, _) => { });
        var offset = TimeZoneInfo.Local.GetUtcOffset(Engine.Core.Clock.UtcNow).TotalHours;
        var password = Convert.ToBase64String(System.Text.Encoding.Latin1.GetBytes($"{QvNetAPI.User!.UserId}:{QvNetAPI.InstallationId}"));
        KeyValuePair<string, string>[] common = [new("Authorization", $"Basic {password}"), new("appVersion", App.Version), new("platform", "Android"), new("utcOffset", $"{offset}")];
        Assert.Equal(common, server.Requests[0].Headers);
        Assert.Equal([.. common, new("Content-Encoding", "gzip"), new("Content-Type", "application/json;")], server.Requests[1].Headers);
        QvNetSettings.Instance!.compression = QvNetSettings.CompressionMode.None;
        QvNetAPI.UserController.SetName("Pim", (_, _, _) => { });
        Assert.Equal(("identity", "\"Pim\""), (server.Requests[2].Headers["Content-Encoding"], server.Requests[2].Body));
    }

    /// <summary>
    /// Server calls get a prefix that keeps them apart from client calls of the same name. An
    /// overloaded method would give a duplicate key, and building the dictionary would throw.
    /// </summary>
    static readonly Dictionary<string, MethodInfo> Calls = new[] { (typeof(QvNetAPI), ""), (typeof(QvNetServerAPI), "Server.") }
        .SelectMany(a => a.Item1.GetNestedTypes().SelectMany(c => c.GetMethods(BindingFlags.Static | BindingFlags.Public).Select(m => ($"{a.Item2}{c.Name}.{m.Name}", m)))).ToDictionary();

    /// <summary>
    /// The delegate's type needs T at compile time, so the test closes this method over the reply
    /// type by reflection. The callback goes in at its own position, with the other arguments split
    /// around it.
    /// </summary>
    static void Into<T>(MethodInfo call, object?[] arguments, Action<object?[]> answer)
    {
        var at = Array.FindIndex(call.GetParameters(), p => p.ParameterType == typeof(RequestCompleteDelegate<T>));
        call.Invoke(null, [.. arguments[..at], (RequestCompleteDelegate<T>)((status, reply, error) => answer([status, reply, error])), .. arguments[at..]]);
    }

    static string NameOf(Type type) => type switch
    {
        { IsGenericType: true } => $"List<{NameOf(type.GenericTypeArguments[0])}>",
        _ when type == typeof(int) => "int",
        _ when type == typeof(bool) => "bool",
        _ when type == typeof(string) => "string",
        _ when type == typeof(object) => "object",
        _ => type.Name,
    };

    /// <summary>Makes a value with something in every member.</summary>
    static object? Sample(Type type, int depth)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return "text";
        if (type == typeof(object)) return new Dictionary<string, object?> { ["url"] = "x" };
        if (type == typeof(DateTime)) return new DateTime(2024, 3, 5, 14, 7, 9, 45, DateTimeKind.Utc);
        // Takes the second value, so an enum needs at least two.
        if (type.IsEnum) return Enum.GetValues(type).GetValue(1);
        if (type.IsPrimitive || type == typeof(decimal)) return Convert.ChangeType(1, type);
        // Ends the descent into types that contain themselves. A list hands its depth on
        // unchanged, and only a member costs one.
        if (depth == 0) return null;
        var made = Activator.CreateInstance(type)!;
        if (made is IList list) list.Add(Sample(type.GenericTypeArguments[0], depth));
        else foreach (var member in type.GetProperties()) member.SetValue(made, Sample(member.PropertyType, depth - 1));
        return made;
    }
}
