namespace Engine.Core;

/// <summary>A mistake in a content file. The game logs it and leaves out the bad piece; the content check fails.</summary>
/// <param name="Line">From 1; 0 when the whole file is meant.</param>
public readonly record struct ContentProblem(string File, int Line, int Column, string Text)
{
    [ThreadStatic] static List<ContentProblem>? gathered;

    public override string ToString() =>
        File + (Line > 0 ? $", line {Line}" : "") + (Column > 0 ? $", column {Column}" : "") + ": " + Text;

    internal static void Report(string file, int line, int column, string text)
    {
        var problem = new ContentProblem(file, line, column, text);
        if (gathered is { } list)
            list.Add(problem);
        else
            Log.Error(problem.ToString());
    }

    /// <summary>All that is reported while the work runs, in place of lines in the log.</summary>
    internal static List<ContentProblem> Gather(Action work)
    {
        var outer = gathered;
        var own = gathered = [];
        try
        {
            work();
        }
        finally
        {
            gathered = outer;
        }
        return own;
    }

    /// <summary>"; did you mean …?" when one of the known words is near, else nothing.</summary>
    public static string Suggest(string word, IEnumerable<string> known)
    {
        var best = known.Select(k => (Word: k, Distance: Distance(word.ToLowerInvariant(), k.ToLowerInvariant())))
            .OrderBy(k => k.Distance).FirstOrDefault();
        return best.Word is not null && best.Distance <= Math.Max(1, word.Length / 3) ? $"; did you mean \"{best.Word}\"?" : "";
    }

    /// <summary>Letters to add, drop, replace or swap with their neighbour.</summary>
    static int Distance(string a, string b)
    {
        if (Math.Abs(a.Length - b.Length) > a.Length / 3 + 1)
            return int.MaxValue;
        var d = new int[a.Length + 1, b.Length + 1];
        for (var i = 0; i <= a.Length; i++)
            for (var j = 0; j <= b.Length; j++)
                if (i == 0 || j == 0)
                    d[i, j] = i + j;
                else
                {
                    d[i, j] = Math.Min(Math.Min(d[i - 1, j], d[i, j - 1]) + 1, d[i - 1, j - 1] + (a[i - 1] == b[j - 1] ? 0 : 1));
                    if (i > 1 && j > 1 && a[i - 1] == b[j - 2] && a[i - 2] == b[j - 1])
                        d[i, j] = Math.Min(d[i, j], d[i - 2, j - 2] + 1);
                }
        return d[a.Length, b.Length];
    }
}
