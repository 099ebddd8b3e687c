using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;

namespace Ardo.Generators;

/// <summary>Finds types by the names in a table. Looks up only these names, so that the generators stay fast while code is edited.</summary>
public sealed class TypeResolver(Compilation compilation)
{
    /// <summary>Results per compilation, shared by all generators because many names occur in several tables.</summary>
    static readonly ConditionalWeakTable<Compilation, ConcurrentDictionary<string, INamedTypeSymbol?>> s_found = new();

    static readonly Regex s_name = new(@"(?<![\w.])@?[A-Za-z_][\w.]*", RegexOptions.Compiled);

    static readonly HashSet<string> s_common =
    [
        "bool", "byte", "sbyte", "short", "int", "long", "float", "double", "string", "object",
        "Action", "DateTime", "DayOfWeek", "Dictionary", "IEnumerable", "List", "Vector3",
    ];

    /// <summary>This type comes from another generator, so it isn't part of the compilation that generators see.</summary>
    const string WINDOWS = "eUI_TYPE";

    readonly ConcurrentDictionary<string, INamedTypeSymbol?> m_found = s_found.GetOrCreateValue(compilation);

    readonly Lazy<INamespaceSymbol[]> m_libraries = new(() => [.. compilation.SourceModule.ReferencedAssemblySymbols
        .Where(assembly => assembly.Name.StartsWith("Ardo.", StringComparison.Ordinal))
        .SelectMany(assembly => Within(assembly.GlobalNamespace))]);

    /// <summary>Returns the type expression with fully qualified names, or null and the first name for which there is no type.</summary>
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

    /// <summary>Returns the type expression with fully qualified names.</summary>
    public string Whole(string expression) => Resolve(expression, out string missing) ?? throw Missing(missing);

    public INamedTypeSymbol Get(string name) => Find(name) ?? throw Missing(name);

    /// <summary>Returns the fully qualified name of a type's member. Members of generated types can't be checked here; the compiler does that.</summary>
    public string Member(string type, string name)
    {
        string whole = Whole(type);
        if (Find(type) is { } found && !Has(found, name)) throw new TableException($"'{type}' has no '{name}'.");
        return $"{whole}.{name}";
    }

    /// <summary>Whether the type or one of its base types has a member with this name.</summary>
    public static bool Has(ITypeSymbol? type, string member)
    {
        for (; type is not null; type = type.BaseType)
            if (!type.GetMembers(member).IsEmpty) return true;
        return false;
    }

    /// <summary>
    /// Finds a type by its name, which can include namespaces or outer types ("GuildUI.ePAGE", "Data.Quest"). If several match, returns the one with the
    /// shortest full name.
    /// </summary>
    public INamedTypeSymbol? Find(string name) => m_found.GetOrAdd(name, Search);

    INamedTypeSymbol? Search(string name) => Candidates(name.Substring(name.LastIndexOf('.') + 1)).Concat(Inner(name))
        .Where(found => found is { Arity: 0, DeclaredAccessibility: Accessibility.Public }
            && $".{found.ToDisplayString()}".EndsWith($".{name}", StringComparison.Ordinal))
        .OrderBy(found => found.ToDisplayString().Length).FirstOrDefault();

    /// <summary>Whether the type is defined in another project, so that this project can only add extensions to it.</summary>
    public bool IsElsewhere(INamedTypeSymbol? type) => type is not null
        && !SymbolEqualityComparer.Default.Equals(type.ContainingAssembly, compilation.Assembly);

    static TableException Missing(string name) => new($"There is no type '{name}'.");

    IEnumerable<INamedTypeSymbol> Candidates(string name) =>
        compilation.GetSymbolsWithName(name, SymbolFilter.Type).OfType<INamedTypeSymbol>()
            .Concat(m_libraries.Value.SelectMany(space => space.GetTypeMembers(name)));

    /// <summary>Finds a nested type of a referenced project.</summary>
    IEnumerable<INamedTypeSymbol> Inner(string name) =>
        name.LastIndexOf('.') is > 0 and int dot && Find(name.Substring(0, dot)) is { } outer && IsElsewhere(outer)
            ? outer.GetTypeMembers(name.Substring(dot + 1)) : [];

    static IEnumerable<INamespaceSymbol> Within(INamespaceSymbol space) => space.GetNamespaceMembers().SelectMany(Within).Prepend(space);
}
