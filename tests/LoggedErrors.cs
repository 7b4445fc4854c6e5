using System.Diagnostics;
using System.Reflection;
using System.Runtime.CompilerServices;
using Engine.Core;
using Xunit.Sdk;
using Xunit.v3;

[assembly: Tests.LoggedErrors.FailTheTest]

namespace Tests;

/// <summary>The game logs a failure and plays on, so a test would not notice it. Here every error in the log fails its test.</summary>
public static class LoggedErrors
{
    static readonly Lock gate = new();
    static readonly List<string> errors = [], expected = [];
    static ITest? expecting;

    [ModuleInitializer]
    internal static void Watch() => Log.ErrorWatcher = error =>
    {
        lock (gate) errors.Add(error.Contains("\n ") ? error : $"{error}\n{Callers()}");
    };

    /// <summary>Most errors are only logged, never thrown, and so have no trace of their own.</summary>
    static string Callers() => string.Join('\n', new StackTrace(2, fNeedFileInfo: true).ToString().Split('\n').Take(12));

    /// <summary>Errors that hold one of these texts belong to the running test, wherever in it they come.</summary>
    public static void Expect(params string[] texts)
    {
        lock (gate)
        {
            ForgetOtherTest();
            expected.AddRange(texts);
        }
    }

    /// <summary>Hands the errors so far to a test that asserts on them; they no longer fail it.</summary>
    public static string[] Take()
    {
        lock (gate)
        {
            string[] taken = [.. errors];
            errors.Clear();
            return taken;
        }
    }

    /// <summary>Runs after each test. A fixture calls it once more, for what goes wrong while it clears up.</summary>
    public static void Check()
    {
        lock (gate)
        {
            ForgetOtherTest();
            var unexpected = Take().Distinct().Where(error => !expected.Exists(error.Split("\n   at ")[0].Contains)).ToList();
            Assert.True(unexpected.Count == 0, $"The log has errors that no LoggedErrors.Expect names:\n{string.Join('\n', unexpected.Take(8))}");
        }
    }

    static void ForgetOtherTest()
    {
        if (expecting != TestContext.Current.Test) expected.Clear();
        expecting = TestContext.Current.Test;
    }

    [AttributeUsage(AttributeTargets.Assembly)]
    public sealed class FailTheTestAttribute : BeforeAfterTestAttribute
    {
        public override void After(MethodInfo methodUnderTest, IXunitTest test) => Check();
    }
}
