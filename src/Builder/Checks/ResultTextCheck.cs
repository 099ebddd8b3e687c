using System.Text.RegularExpressions;
using Ardo.Builder.Texts;
using result_code;

namespace Ardo.Builder.Checks;

/// <summary>Makes nothing: refuses a reason of the realm that has no words of its own, so that the player would read those of its whole subject.</summary>
/// <param name="code">Files that refuse things, from the content's folder.</param>
public sealed partial class ResultTextCheck(params string[] code) : BuildStep
{
    /// <summary>A few codes that stand together may mean the same.</summary>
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
