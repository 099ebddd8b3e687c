using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;

namespace Ardo.Generators;

/// <summary>Finds the types that a table names, and looks at no others, so that a table costs next to nothing while code is written.</summary>
public sealed class TypeResolver(Compilation compilation)
{
    /// <summary>The tables name many types more than once, so their generators look each up together.</summary>
    static readonly ConditionalWeakTable<Compilation, ConcurrentDictionary<string, INamedTypeSymbol?>> s_found = new();

    static readonly Regex s_name = new(@"(?<![\w.])@?[A-Za-z_][\w.]*", RegexOptions.Compiled);

    static readonly HashSet<string> s_common =
    [
        "bool", "byte", "sbyte", "short", "int", "long", "float", "double", "string", "object",
        "Action", "DateTime", "DayOfWeek", "Dictionary", "IEnumerable", "List", "Vector3",
    ];

    /// <summary>What other generators make is not in the compilation that a generator sees.</summary>
    const string WINDOWS = "eUI_TYPE";

    readonly ConcurrentDictionary<string, INamedTypeSymbol?> m_found = s_found.GetOrCreateValue(compilation);

    readonly Lazy<INamespaceSymbol[]> m_libraries = new(() => [.. compilation.SourceModule.ReferencedAssemblySymbols
        .Where(assembly => assembly.Name.StartsWith("Ardo.", StringComparison.Ordinal))
        .SelectMany(assembly => Within(assembly.GlobalNamespace))]);

    /// <summary>The type expression with whole names, or null with the first name that stands for no type.</summary>
    public string? Resolve(string expression, out string missing)
    {
        string unknown = "";
        string whole = s_name.Replace(expression, name =>
        {
            if (s_common.Contains(name.Value)) return name.Value;
            if (name.Value == WINDOWS) return $"global::Ardo.Ui.{WINDOWS}";
            if (Find(name.Value) is { } type) return type.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat);
            if (unknown == "") unknown = name.Value;
            return name.Value;
        });
        missing = unknown;
        return unknown == "" ? whole : null;
    }

    /// <summary>The type expression with whole names.</summary>
    public string Whole(string expression) => Resolve(expression, out string missing) ?? throw Missing(missing);

    public INamedTypeSymbol Get(string name) => Find(name) ?? throw Missing(name);

    /// <summary>A member of a type, both with whole names; what is made elsewhere is left to the compiler.</summary>
    public string Member(string type, string name)
    {
        string whole = Whole(type);
        if (Find(type) is { } found && !Has(found, name)) throw new TableException($"'{type}' has no '{name}'.");
        return $"{whole}.{name}";
    }

    /// <summary>Whether the type, or one that it is made from, has a member of this name.</summary>
    public static bool Has(ITypeSymbol? type, string member)
    {
        for (; type is not null; type = type.BaseType)
            if (!type.GetMembers(member).IsEmpty) return true;
        return false;
    }

    /// <summary>
    /// The type of this name, which may begin with those around it ("GuildUI.ePAGE", "Data.Quest"); of several the one with the shortest whole name.
    /// </summary>
    public INamedTypeSymbol? Find(string name) => m_found.GetOrAdd(name, Search);

    INamedTypeSymbol? Search(string name) => Candidates(name.Substring(name.LastIndexOf('.') + 1)).Concat(Inner(name))
        .Where(found => found is { Arity: 0, DeclaredAccessibility: Accessibility.Public }
            && $".{found.ToDisplayString()}".EndsWith($".{name}", StringComparison.Ordinal))
        .OrderBy(found => found.ToDisplayString().Length).FirstOrDefault();

    /// <summary>It is a part of what this project is built on, so nothing can join it but extensions.</summary>
    public bool IsElsewhere(INamedTypeSymbol? type) => type is not null
        && !SymbolEqualityComparer.Default.Equals(type.ContainingAssembly, compilation.Assembly);

    static TableException Missing(string name) => new($"There is no type '{name}'.");

    IEnumerable<INamedTypeSymbol> Candidates(string name) =>
        compilation.GetSymbolsWithName(name, SymbolFilter.Type).OfType<INamedTypeSymbol>()
            .Concat(m_libraries.Value.SelectMany(space => space.GetTypeMembers(name)));

    /// <summary>A type within one of a library.</summary>
    IEnumerable<INamedTypeSymbol> Inner(string name) =>
        name.LastIndexOf('.') is > 0 and int dot && Find(name.Substring(0, dot)) is { } outer && IsElsewhere(outer)
            ? outer.GetTypeMembers(name.Substring(dot + 1)) : [];

    static IEnumerable<INamespaceSymbol> Within(INamespaceSymbol space) => space.GetNamespaceMembers().SelectMany(Within).Prepend(space);
}
