using Voyaging;

Plan plan;
try
{
    plan = Plan.Read(args);
}
catch (ArgumentException wrong)
{
    Console.Error.WriteLine(args.Contains("--help") ? Plan.Usage : $"{wrong.Message}\n\n{Plan.Usage}");
    return 2;
}
using var voyage = new Voyage(plan, Console.Out);
return voyage.Sail() ? 0 : 1;
