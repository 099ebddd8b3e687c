/*
 * Runs the checks that need the parsed tables or the index of existing content. Make prepares both
 * once and shares them with the table and map checks, then searches JSON files for repeated names
 * and .ui templates for missing references. Templates are examined line by line, and Faults keeps
 * no state between lines.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using Ardo.Builder.Rows;

namespace Ardo.Builder.Checks;

/// <summary>Reports templates and tables that refer to missing texts, sprites, rows or files, and errors in maps.</summary>
public sealed partial class ReferenceCheck : BuildStep
{
    static readonly string[] s_spriteKeys = ["sprite", "icon", "thumb", "fill", "trail"];
    static readonly string[] s_fileKeys = ["mainTexture", "model"];

    public override string Name => "check";
    public override IReadOnlyList<string> Sources => ["look", "builtin", "bundle", "tables"];
    public override BuildPhase Phase => BuildPhase.AssetChecks;

    public override void Make(StepFiles files)
    {
        var contentIndex = new ContentIndex(files);
        // Files are parsed in parallel, but AsOrdered keeps their order, so the table checks see
        // the rows in the same order on each run.
        TableFile[] tables = [.. files.In("tables", ".txt").AsParallel().AsOrdered().Select(TableFile.Read)];
        // A malformed line in tables/links throws in Read, before any fault of this step is
        // reported.
        foreach (ContentError fault in TableLinks.Read(files.Source("tables/links")).Check(tables, contentIndex)) files.Report(fault);
        foreach (ContentError fault in QuestSourceCheck.Faults(tables)) files.Report(fault);
        foreach (ContentError fault in UnlockNoticeCheck.Faults(tables)) files.Report(fault);
        foreach (ContentError fault in UnusedRewardCheck.Faults(tables, Rules(files))) files.Report(fault);
        foreach (ContentError fault in new MapCheck(files, contentIndex, tables).Faults()) files.Report(fault);
        foreach (string file in files.In("bundle", ".json").Concat(files.In("builtin", ".json")))
            foreach (string name in Twice(File.ReadAllBytes(file)))
                files.Report(new ContentError(file, 1, $"\"{name}\" occurs twice in one object and the game reads only the last: delete one"));
        // Templates are read on several threads, which share contentIndex and files.Report. The
        // order of errors from different templates can vary.
        Parallel.ForEach(files.In("", ".ui"), file =>
        {
            int number = 0;
            foreach (string line in File.ReadLines(file))
            {
                number++;
                foreach (string fault in Faults(line, contentIndex)) files.Report(new ContentError(file, number, fault));
            }
        });
    }

    /// <summary>Returns the realm's code and rule files as one text, because they refer to table rows by number as well.</summary>
    static string Rules(StepFiles files) =>
        string.Join('\n', StepFiles.Expand(files.Source("../src/Realm/**/*.cs")).Concat(files.In("bundle/ardo", ".json")).Select(File.ReadAllText));

    /// <summary>Returns the property names that occur twice in one JSON object.</summary>
    static List<string> Twice(byte[] json)
    {
        List<string> twice = [];
        // Holds one set of names for each open object, the innermost on top. So {"a":{"a":1}} is
        // fine, while {"a":1,"a":2} returns "a".
        Stack<HashSet<string>> names = [];
        // Skips the byte order mark, which the JSON reader doesn't accept.
        ReadOnlySpan<byte> text = json.AsSpan().StartsWith((ReadOnlySpan<byte>)[0xEF, 0xBB, 0xBF]) ? json.AsSpan(3) : json;
        // Comments and trailing commas are accepted, so they don't make the reader throw.
        Utf8JsonReader reader = new(text, new JsonReaderOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        while (reader.Read())
        {
            if (reader.TokenType == JsonTokenType.StartObject) names.Push([]);
            else if (reader.TokenType == JsonTokenType.EndObject) names.Pop();
            else if (reader.TokenType == JsonTokenType.PropertyName && reader.GetString() is { } name && !names.Peek().Add(name)) twice.Add(name);
        }
        return twice;
    }

    static IEnumerable<string> Faults(string line, ContentIndex contentIndex)
    {
        if (line.TrimStart().StartsWith("//", StringComparison.Ordinal)) yield break;
        // A placeholder stands for an index, of which only 0 is tested: #1234{i} needs the text
        // 12340.
        foreach (Match text in TextId().Matches(line))
            if (text.Value[1..].Replace("{i}", "0") is var id && !contentIndex.Texts.Contains(id)) yield return $"there is no text {id}";
        // A bare number is a fault only if a text with that id exists; otherwise it may be meant
        // as a number.
        foreach (Match text in BareNumber().Matches(line))
            if (contentIndex.Texts.Contains(text.Value)) yield return $"{text.Value} would be shown as a number: write #{text.Value}";
        foreach (Match setting in Setting().Matches(line))
        {
            (string key, string value) = (setting.Groups[1].Value, setting.Groups[2].Value);
            // A value with a placeholder isn't a complete name, so it can't be looked up.
            if (value.Contains('{') || value.Length == 0) continue;
            if (s_spriteKeys.Contains(key) && !contentIndex.Sprites.Contains(value)) yield return $"there is no sprite {value}";
            if (s_fileKeys.Contains(key) && !contentIndex.HasFile(value)) yield return $"there is no file {value}";
        }
    }

    [GeneratedRegex(@"(?<=\s)#\d+(?:\{i\}|\b)")]
    private static partial Regex TextId();

    /// <summary>Matches a text in a template that consists only of a long number.</summary>
    [GeneratedRegex(@"(?<=\s(?:text=)?""|\stext=)\d{5,9}(?=""|\s|$)")]
    private static partial Regex BareNumber();

    /// <summary>
    /// The value ends before a space, a quote or a bracket, so icon=coin[2] is looked up as "coin".
    /// Quoted values don't match.
    /// </summary>
    [GeneratedRegex(@"(?<=\s)(\w+)=([^\s""\[]+)")]
    private static partial Regex Setting();
}
