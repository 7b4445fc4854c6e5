// dotnet run --project benchmarks -- NAME
// A name is a class of this project with a static Run().

using System.Reflection;

var names = typeof(Benchmarks.Measure).Assembly.GetTypes()
    .Select(type => (Name: type.Name.ToLowerInvariant(), Run: type.GetMethod("Run", BindingFlags.Public | BindingFlags.Static, [])))
    .Where(benchmark => benchmark.Run is not null).OrderBy(benchmark => benchmark.Name).ToArray();
var chosen = names.Where(benchmark => args.Contains(benchmark.Name)).ToArray();
if (chosen.Length == 0)
{
    Console.WriteLine($"Choose from: {string.Join(' ', names.Select(benchmark => benchmark.Name))}");
    return 1;
}
foreach (var benchmark in chosen) benchmark.Run!.Invoke(null, null);
return 0;
