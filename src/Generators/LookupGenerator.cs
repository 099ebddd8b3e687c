/*
 * Turns each block of a lookup table into methods made of one switch expression. LookupHeader
 * parses the head of the block and converts its rows to C# patterns and results; Write then goes
 * through the columns, emits a method for each, and collects the blocks in a single source named
 * "Lookups".
 */
using System.Text;
using Microsoft.CodeAnalysis;

namespace Ardo.Generators;

/// <summary>Generates methods from all Lookups.txt tables that map a game value to a sprite, text, colour or number.</summary>
[Generator]
public sealed class LookupGenerator() : TableGenerator("Lookups.txt")
{
    protected override void Write(GeneratorResult code, TableRow[] rows, TypeResolver types)
    {
        StringBuilder lookups = new();
        foreach ((TableRow head, TableRow[] values) in Blocks(code, rows))
        {
            // If Make gives null for the head, the whole block is left out; if it does so for a
            // row, just that row is.
            if (code.Make(head, () => LookupHeader.Parse(head.Text, types)) is not { } lookup) continue;
            (TableRow Row, string[] Words)[] cells =
                [.. values.Select(row => (row, code.Make(row, () => lookup.Row(row.Text, types)))).Where(row => row.Item2 is not null)!];
            // The methods become part of the class with this name; if there is none, it is generated.
            INamedTypeSymbol? owner = types.Find(lookup.Owner);
            lookups.Append($"namespace {owner?.ContainingNamespace.ToDisplayString() ?? "Ardo.Core"}\n{{\n");
            // Parts of a partial class must share an assembly, so an owner that is elsewhere gets
            // an extension block in a class of its own instead.
            bool extends = types.IsElsewhere(owner);
            lookups.Append(extends ? $"public static partial class {lookup.Owner}Lookups\n{{\nextension({lookup.Owner})\n{{\n"
                : $"{(owner is null ? "public static " : "")}partial class {lookup.Owner}\n{{\n");
            // The pattern is words[0], so the result for a column is at column + 1. An empty
            // result gets no arm, and its value falls through to a later one.
            for (int column = 0; column < lookup.Operations.Count; column++)
            {
                LookupOperation operation = lookup.Operations[column];
                lookups.Append($"{head.Mark}    public static {operation.Type} {operation.Name}({lookup.Given}) => {lookup.Asked} switch\n    {{\n");
                foreach ((TableRow row, string[] words) in cells)
                    if (words[column + 1] != "") lookups.Append($"{row.Mark}        {words[0]} => {words[column + 1]},\n");
                // A switch expression throws when no arm matches, so a default arm is added unless
                // a rest row fills this column. A row "* -" leaves its cell empty and therefore
                // still gets the added arm.
                if (!cells.Any(cell => cell.Words[column + 1] != "" && LookupHeader.IsRest(cell.Row.Text)))
                    lookups.Append($"        _ => {(operation.Type == "string" ? "\"\"" : "default")},\n");
                lookups.Append("    };\n");
            }
            // The number of braces must match what was opened above: namespace, class and, for an
            // extension, its block.
            lookups.Append(extends ? "}\n}\n}\n#line default\n" : "}\n}\n#line default\n");
        }
        code.Add("Lookups", $"""
            using System;
            using Ardo.Core;
            using Ardo.Data;

            {lookups}
            """);
    }
}
