/*
 * Turns short type names into full ones. The constructor walks the compilation's own assembly and
 * the referenced ones whose names start with "Ardo.", and files each public, non-generic type
 * under every ending of its dotted name. Resolve then replaces the names in an expression from
 * that index.
 */
using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;

namespace Ardo.Generators;

/// <summary>Finds the game's own types by the short names that text tables use ("GuildUI.ePAGE").</summary>
public sealed class KnownTypes
{
    /// <summary>
    /// The lookbehind stops a match from starting inside a dotted name, so "GuildUI.ePAGE" is
    /// looked up as a whole.
    /// </summary>
    static readonly Regex s_Name = new(@"(?<![\w.])@?[A-Za-z_][\w.]*", RegexOptions.Compiled);

    static readonly HashSet<string> s_Common =
    [
        "bool", "byte", "sbyte", "short", "int", "long", "float", "double", "string", "object",
        "Action", "DateTime", "DayOfWeek", "Dictionary", "IEnumerable", "List", "Vector3",
    ];

    /// <summary>What other generators make is not in the compilation that a generator sees.</summary>
    readonly Dictionary<string, string> m_ByShortName = new() { ["eUI_TYPE"] = "global::Ardo.Ui.eUI_TYPE" };

    public KnownTypes(Compilation compilation)
    {
        Add(compilation.Assembly.GlobalNamespace);
        foreach (IAssemblySymbol assembly in compilation.SourceModule.ReferencedAssemblySymbols)
            if (assembly.Name.StartsWith("Ardo.", StringComparison.Ordinal)) Add(assembly.GlobalNamespace);
    }

    /// <summary>The type expression with whole names, or null with the first name that stands for no type yet.</summary>
    public string? Resolve(string expression, out string? missing)
    {
        string? unknown = null;
        string whole = s_Name.Replace(expression, name =>
        {
            if (s_Common.Contains(name.Value)) return name.Value;
            // "List<eUI_TYPE>" becomes "List<global::Ardo.Ui.eUI_TYPE>": List is a common name and
            // stays as it is.
            if (m_ByShortName.TryGetValue(name.Value, out string? full)) return full;
            unknown ??= name.Value;
            return name.Value;
        });
        missing = unknown;
        return unknown is null ? whole : null;
    }

    void Add(INamespaceOrTypeSymbol parent)
    {
        foreach (ISymbol member in parent.GetMembers())
        {
            if (member is not INamespaceOrTypeSymbol child) continue;
            // Generic and non-public types get no names, but the walk still goes into them for
            // nested types.
            if (child is INamedTypeSymbol { Arity: 0, DeclaredAccessibility: Accessibility.Public } type)
                AddNames(type.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat));
            Add(child);
        }
    }

    void AddNames(string full)
    {
        string name = full.Substring("global::".Length);
        while (true)
        {
            // When two types share an ending, the shorter full name wins, and at equal length the
            // first one found. "global::Ardo.Ui.GuildUI" is filed as "Ardo.Ui.GuildUI",
            // "Ui.GuildUI" and "GuildUI".
            if (!m_ByShortName.TryGetValue(name, out string? other) || other.Length > full.Length) m_ByShortName[name] = full;
            int dot = name.IndexOf('.');
            if (dot < 0) return;
            name = name.Substring(dot + 1);
        }
    }
}
