/*
 * Turns blocks of table rows into static methods of partial classes: the head row gives the class
 * and method, and the rows below it become the statements, in the same order. Write parses heads
 * with Head, translates rows with Step and adds the result as one source. An order over frames
 * becomes an iterator that waits a frame after each step.
 */
using System.Text;
using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;

namespace Ardo.Generators;

/// <summary>Generates methods that call the managers in the order given in Steps.txt.</summary>
[Generator]
public sealed class CallOrderGenerator() : TableGenerator("Steps.txt")
{
    const string UNTIL = "until ";
    const string YIELD = "yield ";

    static readonly Regex s_head = new(@"^(?<space>[\w.]+)\.(?<owner>\w+)\.(?<name>\w+)(?<given>\(.*\))?(?<frames> over frames)?$", RegexOptions.Compiled);
    /// <summary>
    /// Matches only the type name; the lookahead reads the member behind it, past .Instance,
    /// without consuming it. The lookbehind rejects names right after a dot or quote, so that
    /// members aren't looked up as types.
    /// </summary>
    static readonly Regex s_manager = new(@"(?<![\w.""])(?<type>[A-Z]\w*)(?=(\.Instance)?\.(?<member>\w+))", RegexOptions.Compiled);

    protected override void Write(GeneratorResult code, TableRow[] rows, TypeResolver types)
    {
        StringBuilder orders = new();
        foreach ((TableRow head, TableRow[] steps) in Blocks(code, rows))
        {
            // A null result drops this order with its steps, while the other orders are still
            // generated.
            if (code.Make(head, () => Head(head.Text, types)) is not { } order) continue;
            bool overFrames = order.Groups["frames"].Success;
            string given = order.Groups["given"].Success ? order.Groups["given"].Value : "()";
            orders.Append($"namespace {order.Groups["space"].Value}\n{{\npartial class {order.Groups["owner"].Value}\n{{\n{head.Mark}")
                .Append($"    static {(overFrames ? "System.Collections.IEnumerator" : "void")} {order.Groups["name"].Value}{given}\n    {{\n");
            foreach (TableRow row in steps)
                if (code.Make(row, () => Step(row.Text, types)) is { } step)
                    orders.Append($"{row.Mark}        {step};{(overFrames ? " yield return null;" : "")}\n");
            // An order without steps has no other yield, and without one the method would be no
            // iterator and wouldn't compile.
            orders.Append($"{(overFrames ? "        yield break;\n" : "")}    }}\n}}\n}}\n#line default\n");
        }
        code.Add("Steps", $"#nullable enable annotations\n{orders}");
    }

    static Match Head(string text, TypeResolver types)
    {
        Match head = s_head.Match(text);
        if (!head.Success) throw new TableException("This is no order: name it as namespace.Class.Operation.");
        types.Get($"{head.Groups["space"].Value}.{head.Groups["owner"].Value}");
        return head;
    }

    static string Step(string text, TypeResolver types)
    {
        string step = s_manager.Replace(text, name =>
        {
            ITypeSymbol type = types.Get(name.Value);
            string member = name.Groups["member"].Value;
            if (!TypeResolver.Has(type, member)) throw new TableException($"'{name.Value}' has no '{member}'.");
            // The generated source has no using directives, so types need their full names.
            return type.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat);
        });
        // A step on a manager that has no instance is then skipped instead of throwing.
        step = step.Replace(".Instance.", ".Instance?.");
        // For example, "until Loader.Done" becomes a loop that yields null while the fully named
        // Loader.Done is false.
        if (step.StartsWith(UNTIL, StringComparison.Ordinal)) return $"while (!({step.Substring(UNTIL.Length)})) yield return null";
        return step.StartsWith(YIELD, StringComparison.Ordinal) ? $"yield return {step.Substring(YIELD.Length)}" : step;
    }
}
