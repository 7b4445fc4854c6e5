/*
 * Checks what the log writes to `log.txt` in the data folder: a repeated warning once, a repeated
 * error each time, and an error even when the console fails.
 */
using Engine.Core;

namespace Tests;

public class LogTests : HostTest
{
    [Fact]
    public void The_same_warning_again_and_again_does_not_fill_the_file()
    {
        // Announces the error, since errors nobody expects are checked for when the test is
        // disposed of.
        LoggedErrors.Expect("no lamp");
        for (var i = 0; i < 100; i++)
        {
            Log.Warning("no place for the lamp");
            Log.Error("no lamp");
        }
        // Closes the log before the file is read. The base class disposes of the host again, so a
        // second call must do no harm.
        Host.Dispose();
        var lines = File.ReadAllLines(Path.Combine(DataFolder, "log.txt"));
        Assert.Equal((1, 100), (lines.Count(line => line.EndsWith("Warning no place for the lamp")), lines.Count(line => line.EndsWith("Error no lamp"))));
    }

    [Fact]
    public void A_closed_terminal_stops_nobody()
    {
        LoggedErrors.Expect("no lamp");
        var before = Console.Error;
        Console.SetError(new ClosedTerminal());
        try
        {
            Log.Error("no lamp");
        }
        finally
        {
            // `Console.Error` belongs to the whole process, so it is put back even if logging
            // throws.
            Console.SetError(before);
        }
        Host.Dispose();
        Assert.EndsWith("no lamp\n", File.ReadAllText(Path.Combine(DataFolder, "log.txt")));
    }

    sealed class ClosedTerminal : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException("Input/output error");
    }
}
