/*
 * Reads the message tables from top to bottom, with a running code that each block header resets
 * and each message advances. Write checks names and numbers and collects enum members, and Message
 * turns a line parsed by MessageLine into a record and its posting methods. The results become up
 * to four sources: the two enums, which are left out if eMESSAGE_CODE can already be found, the
 * records, and the posters. The order of the rows matters, because it determines the numbers.
 */
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;

namespace Ardo.Generators;

/// <summary>Generates the message codes, categories, records and posting methods from all Messages.txt tables.</summary>
[Generator]
public sealed class MessageGenerator() : TableGenerator("Messages.txt")
{
    /// <summary>Prefix of messages without a sender or a receiver. For all others the content check requires both.</summary>
    const string ALONE = "alone ";

    /// <summary>
    /// Matches "[Guild 3]" and "[Guild 3 shared]".
    /// </summary>
    static readonly Regex s_block = new(@"^\[(?<name>\w+) (?<number>\d+)(?<shared> shared)?\]$", RegexOptions.Compiled);

    protected override void Write(GeneratorResult code, TableRow[] rows, TypeResolver types)
    {
        StringBuilder codes = new(), categories = new(), records = new(), posters = new();
        // Block names are kept as "_Name_" among the message names, since both become members of
        // the same enum. A shared block skips the check for a used number and adds no category.
        HashSet<string> names = [], numbers = [];
        // The next code to hand out, the highest code given to a message, and the highest category
        // number.
        int next = 0, last = 0, highest = 0;
        // The codes of all projects are generated in the base project, but each record in the project that defines its field types.
        bool extends = types.Find("Ardo.Core.eMESSAGE_CODE") is not null;
        // Path of the table with the latest valid block. A message in another table can't continue
        // that block, so its own table has to open one first.
        string file = "";
        foreach (TableRow row in rows)
        {
            if (row.Text[0] == '[')
            {
                Match block = s_block.Match(row.Text);
                string name = block.Groups["name"].Value, number = block.Groups["number"].Value;
                if (!block.Success) code.Report(row, "This is no block: write [Name number].");
                else if (!names.Add($"_{name}_") || (!block.Groups["shared"].Success && !numbers.Add(number)))
                    code.Report(row, $"There is a block '{name}' or {number} already.");
                else
                {
                    file = row.Path;
                    // The category fills the upper 16 bits: for [Guild 3], _Guild_ is 3 << 16 =
                    // 196608 and the first message after it 196609.
                    next = int.Parse(number, CultureInfo.InvariantCulture) << 16;
                    highest = Math.Max(highest, next >> 16);
                    codes.AppendLine($"    _{name}_ = {next++},");
                    if (!block.Groups["shared"].Success) categories.AppendLine($"    {name} = {number},");
                }
                continue;
            }
            string text = row.Text.StartsWith(ALONE, StringComparison.Ordinal)
                ? row.Text.Substring(ALONE.Length) : row.Text, message = Regex.Match(text, @"^\w*").Value;
            if (file != row.Path) code.Report(row, "There is no block above that this message belongs to.");
            else if (message == "" || !names.Add(message)) code.Report(row, message == "" ? "This is no message." : $"There is a message '{message}' already.");
            else
            {
                // This must run before next is increased, so that last is a code in use and _Max_
                // can be last + 1.
                last = Math.Max(last, next);
                codes.AppendLine($"    {message} = {next++},");
                // The code was added above, so a message keeps its number even if it gets no
                // record here.
                if (code.Make(row, () => Message(text, types, row.IsOwn)) is not { Record: not "" } made) continue;
                records.Append(row.Mark).AppendLine(made.Record);
                foreach (string poster in made.Posters) posters.Append(row.Mark).AppendLine(poster);
            }
        }
        if (!extends) AddCodes(code, codes, categories, last, highest);
        Add(code, "Message", "Ardo.Message", records.ToString());
        // An extension block sits inside a static class and needs a second closing brace; the
        // partial class does not.
        Add(code, "MessageSender", "Ardo.Core", $$"""
            {{(extends ? "public static class Posters\n{\nextension(MessageSender sender)" : "public sealed partial class MessageSender")}}
            {
            {{posters}}}
            {{(extends ? "}" : "")}}
            """);
    }

    static void AddCodes(GeneratorResult code, StringBuilder codes, StringBuilder categories, int last, int highest)
    {
        Add(code, "eMESSAGE_CODE", "Ardo.Core", $$"""
            /// <summary>Ids of the in-game messages. The upper 16 bits are the category.</summary>
            public enum eMESSAGE_CODE
            {
            {{codes}}    _Max_ = {{last + 1}},
            }
            """);
        Add(code, "eMESSAGE_CATE", "Ardo.Core", $$"""
            /// <summary>Categories of in-game messages.</summary>
            public enum eMESSAGE_CATE
            {
            {{categories}}    _Max_ = {{highest + 1}},
            }
            """);
    }

    static MessageCode Message(string text, TypeResolver types, bool isOwn)
    {
        MessageLine message = MessageLine.Parse(text);
        // A record that already exists under this name must not be declared again, so neither it
        // nor its posters are generated.
        if (message.Record is null || types.Find($"Ardo.Message.{message.Record}") is not null) return new("", []);
        // A row that isn't the project's own may use field types that are unknown here, and is
        // passed over without an error.
        if (!isOwn && message.Fields.Exists(field => types.Resolve(field.Type, out _) is null)) return new("", []);
        string way = message.Code == "SystemServerTimeUpdate" ? "TimeSyncMessage" : "ExcuteMessage";
        // GetCate reverses the shift of the block number: 196609 >> 16 is 3. A posting method does
        // nothing while MessageManager.Instance is null.
        return new(
            $"public readonly record struct {message.Record}({Declare(message.Fields, types)}) : IMessage {{ "
                + $"public eMESSAGE_CATE GetCate() => (eMESSAGE_CATE)((int)eMESSAGE_CODE.{message.Code} >> 16); "
                + $"public eMESSAGE_CODE GetCode() => eMESSAGE_CODE.{message.Code}; }}",
            [.. message.Posters.Select(postMethod => $"    public void {postMethod.Name}({Declare(postMethod.Given, types)}) => "
                + $"MessageManager.Instance?.{way}(new global::Ardo.Message.{message.Record}({postMethod.Values}));")]);
    }

    static string Declare(List<Variable> variables, TypeResolver types) =>
        string.Join(", ", variables.Select(variable => $"{types.Whole(variable.Type)} {variable.Name}"));

    static void Add(GeneratorResult code, string file, string space, string text) => code.Add(file, $"""
        using System;
        using System.Collections.Generic;
        using System.Numerics;
        using Ardo.Core;

        namespace {space};

        {text}
        """);

    sealed class MessageCode(string record, string[] posters)
    {
        public string Record => record;

        public string[] Posters => posters;
    }
}
