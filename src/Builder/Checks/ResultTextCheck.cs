using System.Text.RegularExpressions;
using Ardo.Builder.Texts;
using result_code;

namespace Ardo.Builder.Checks;

/// <summary>Reports result codes of the realm without a text of their own. The player would only see the general text of the code's range.</summary>
/// <param name="code">The files that use result codes, relative to the content folder.</param>
public sealed partial class ResultTextCheck(params string[] code) : BuildStep
{
    /// <summary>A text for a range of at most this many result codes counts as a text of its own for each of them.</summary>
    const int Few = 4;

    readonly string[] m_code = code.Length > 0 ? code : ["../src/Realm/**/*.cs", "../src/Wire/**/*.cs"];

    public override string Name => "refusals";
    public override IReadOnlyList<string> Sources => ["text/English", "../src/Schema/Idl/result_code.thrift", .. m_code];
    public override BuildPhase Phase => BuildPhase.QuickChecks;

    public override void Make(StepFiles files)
    {
        HashSet<int> told = [.. files.In("text/English", ".txt").SelectMany(TextFile.Read).Where(line => line.Last - line.First < Few)
            .SelectMany(line => Enumerable.Range(line.First, line.Last - line.First + 1))];
        HashSet<string> seen = [nameof(ResultCode_e.SUCCESS)];
        foreach (string file in m_code.SelectMany(code => StepFiles.Expand(files.Source(code))))
            foreach ((int index, string line) in File.ReadLines(file).Index())
                foreach (Match reason in Reason().Matches(line))
                    if (seen.Add(reason.Groups[1].Value) && Enum.TryParse(reason.Groups[1].Value, out ResultCode_e code) && !told.Contains((int)code))
                        files.Report(new ContentError(Path.GetFullPath(file), index + 1,
                            $"{code} has no text of its own: add the text {(int)code} to content/text/English/results.txt"));
    }

    [GeneratedRegex(@"ResultCode_e\.(\w+)")]
    private static partial Regex Reason();
}
