/*
 * Plays the planned voyage and exits with 0 if faultless, 1 if not, 2 if it can't begin.
 */
using Voyaging;

Plan plan;
try
{
    plan = Plan.Read(args);
    if (plan.Profile is { } name) Driving.Driver.CheckIsFree(name);
}
catch (IOException taken)
{
    Console.Error.WriteLine(taken.Message);
    return 2;
}
catch (ArgumentException wrong)
{
    // Read doesn't know --help, so it arrives here too.
    Console.Error.WriteLine(args.Contains("--help") ? Plan.Usage : $"{wrong.Message}\n\n{Plan.Usage}");
    return 2;
}
using var voyage = new Voyage(plan, Console.Out);
return voyage.Sail() ? 0 : 1;
