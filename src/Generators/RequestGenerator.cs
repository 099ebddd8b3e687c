/*
 * Generates a method of NetworkManager for each row, which fills a message and sends it. Request
 * expands the manager names, has RequestLine parse the row, checks it against the message type and
 * the ids in ardo_msg.Id_e, and then writes the method as one line of C#. Write gathers these
 * lines into the partial class, or into an extension block if NetworkManager is elsewhere.
 */
using System.Collections.Immutable;
using System.Text;
using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;

namespace Ardo.Generators;

/// <summary>Generates the methods that fill a message and send it, from all Requests.txt tables.</summary>
[Generator]
public sealed class RequestGenerator() : TableGenerator("Requests.txt")
{
    /// <summary>
    /// Matches a capitalised name, with or without "Data.", in front of ".Instance" or "&gt;()". In
    /// "GuildManager.Instance.Id" just "GuildManager" is replaced.
    /// </summary>
    static readonly Regex s_manager = new(@"(?<![\w.])(?:Data\.)?[A-Z]\w*(?=\.Instance\b|>\(\))", RegexOptions.Compiled);

    protected override void Write(GeneratorResult code, TableRow[] rows, TypeResolver types)
    {
        StringBuilder requests = new();
        // In an extension block the methods call Send and the waiting methods on the receiver,
        // hence the prefix.
        bool extends = types.IsElsewhere(types.Find("Ardo.Net.NetworkManager"));
        foreach (TableRow row in rows)
            if (code.Make(row, () => Request(row.Text, types, extends ? "network." : "")) is { } request) requests.Append(row.Mark).AppendLine(request);
        // Nullable warnings are off, because the expressions in the tables assume that the player's character exists.
        code.Add("Requests", $$"""
            #nullable disable warnings
            using System.Collections.Generic;
            using System.Linq;
            using System.Numerics;
            using Ardo.Core;
            using Ardo.Ui;

            namespace Ardo.Net;

            {{(extends ? "using static NetworkManager;" : "")}}

            {{(extends ? "public static class Requests\n{\nextension(NetworkManager network)" : "public sealed partial class NetworkManager")}}
            {
            {{requests}}}
            {{(extends ? "}" : "")}}
            """);
    }

    static string Request(string text, TypeResolver types, string network)
    {
        RequestLine line = RequestLine.Parse(UseKnown(text, types))
            ?? throw new TableException("This is no request: name the message and what it is given, then its clauses in the order of Net/Requests.txt.");
        INamedTypeSymbol message = types.Find(line.Message) ?? throw new TableException($"There is no message '{line.Message}'.");
        ImmutableArray<ISymbol> ids = types.Get("ardo_msg.Id_e").GetMembers();
        // Each awaited answer must be a member of the id enum, since its name is written into the
        // code as one.
        if (line.Answers.FirstOrDefault(answer => ids.All(id => id.Name != answer)) is { } silent)
            throw new TableException($"There is no message '{silent}' that could end the wait: name one with 'waits for'.");

        Dictionary<string, string> fields = message.GetMembers().OfType<IPropertySymbol>()
            .ToDictionary(field => field.Name, field => field.Type.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat));
        // The parameters of the method, and the assignments in the message's initializer.
        List<string> given = [], values = [];
        foreach ((string? type, string name) in line.Given)
        {
            // A parameter matches the property of the same name with a capital: guildId fills
            // GuildId.
            string field = char.ToUpperInvariant(name[0]) + name.Substring(1);
            bool isField = fields.TryGetValue(field, out string? fieldType);
            // A parameter without a type takes that of its field, so the field has to exist.
            if (type is null && !isField) throw new TableException($"'{line.Message}' has no field '{name}'.");
            string givenType = type is null ? fieldType! : types.Whole(type);
            given.Add($"{givenType} {name}");
            // Such a parameter is still declared, but gets no assignment of its own: it is ignored
            // on purpose, or the "worked" clause, which joins the initializer below, uses it.
            if (line.Ignored.Contains(name) || RequestLine.Uses(line["worked"], name)) continue;
            // A type that differs from the field's is cast: an int count for a uint field gives
            // "Count = (uint)count".
            if (isField) values.Add(givenType == fieldType ? $"{field} = {name}" : $"{field} = ({fieldType}){name}");
            else if (!RequestLine.Uses(line.Code, name))
                throw new TableException($"'{line.Message}' has no field '{name}', and nothing uses it. Say 'ignores {name}' if that is meant.");
        }
        if (line["worked"] != "") values.Add(line["worked"]);
        StringBuilder request = new($"    public void {line.Name}({string.Join(", ", given)}) {{");
        // The statements run in a fixed order: "unless" can return before anything has happened,
        // "first" runs ahead of the wait and the sending, and "then" comes last.
        if (line["unless"] != "") request.Append($" if ({line["unless"]}) return;");
        if (line["first"] != "") request.Append($" {line["first"]};");
        // The wait is written before Send, so that it is in place when the message goes out. A
        // quiet request calls Expect instead of WaitFor.
        if (line.Answers.Any())
            request.Append($" {network}{(line.IsQuiet ? "Expect"
                : "WaitFor")}({string.Join(", ", line.Answers.Select(answer => $"global::ardo_msg.Id_e.{answer}"))});");
        request.Append(
            $" {network}Send(global::ardo_msg.Id_e.{line.Message}, new {message.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat)} {{ "
            + $"{string.Join(", ", values)} }});");
        if (line["then"] != "") request.Append($" {line["then"]};");
        return request.Append(" }").ToString();
    }

    /// <summary>Replaces the names of managers and data models by their full names.</summary>
    static string UseKnown(string line, TypeResolver types) => s_manager.Replace(line, name => types.Whole(name.Value));
}
