using System.Reflection;
using System.Text;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;
using Ardo.Realm.Accounts;
using Ardo.Realm.Guilds;
using Ardo.Realm.Rankings;
using Microsoft.Data.Sqlite;
using Xunit;

namespace Ardo.Tests;

/// <summary>Everything that the server saves, the names under which it is saved, and samples from older versions.</summary>
static class SavedTypes
{
    public const string File = "Saved/samples.txt";

    static readonly Lazy<Dictionary<string, Type>> s_all = new(() => Calls(nameof(SavedEntity.Get), typeof(SavedEntity), typeof(GuildRegistry))
        // The rankings of a season name their saved class as a type argument, not by a call.
        .Concat(typeof(SavedEntity).Assembly.GetTypes().Select(type => type.BaseType)
            .Where(type => type is { IsConstructedGenericType: true } && type.GetGenericTypeDefinition() == typeof(SeasonBoard<>))
            .Select(type => type!.GetGenericArguments()[0]))
        .Concat([typeof(Account), typeof(Character), typeof(Item)]).Distinct().ToDictionary(SavedSection.NameOf));

    static readonly Lazy<List<(string Kind, JsonNode Value)>> s_samples = new(() =>
    [
        .. System.IO.File.ReadLines(Path.Combine(AppContext.BaseDirectory, File))
            .Where(line => line.Length > 0 && line[0] is not ('/' or '-'))
            .Select(line => (line[..line.IndexOf(' ')], JsonNode.Parse(line[line.IndexOf(' ')..])!)),
    ]);

    static readonly Lazy<HashSet<string>> s_sampled = new(() =>
    {
        HashSet<string> names = [];
        foreach ((string kind, JsonNode value) in s_samples.Value)
        {
            if (s_all.Value.TryGetValue(kind, out Type? type))
                Collect(type, value, names);
        }
        return names;
    });

    /// <summary>All saved classes, by the name under which they are stored.</summary>
    public static IReadOnlyDictionary<string, Type> All => s_all.Value;

    public static IReadOnlyList<(string Kind, JsonNode Value)> Samples => s_samples.Value;

    /// <summary>Names that aren't used any more, on purpose. Old stores still contain them.</summary>
    public static IReadOnlyList<string> GivenUp { get; } = [.. System.IO.File.ReadLines(Path.Combine(AppContext.BaseDirectory, File))
        .Where(line => line.StartsWith("- ", StringComparison.Ordinal)).Select(line => line.Split(' ')[1])];

    /// <summary>Returns every saved name, together with its class.</summary>
    public static HashSet<string> Names()
    {
        HashSet<string> names = [];
        foreach (Type type in All.Values)
            Collect(type, names, []);
        return names;
    }

    /// <summary>Returns the saved names that no sample contains.</summary>
    public static IEnumerable<string> Missing() => Names().Except(s_sampled.Value).Order(StringComparer.Ordinal);

    /// <summary>Returns the saved enumerations of the server's own code. Those of the protocol have fixed numbers.</summary>
    public static IEnumerable<Type> Enumerations()
    {
        HashSet<Type> types = [];
        foreach (Type type in All.Values)
            Collect(type, [], types);
        return types.Where(type => type.IsEnum && type.Assembly == typeof(SavedEntity).Assembly);
    }

    /// <summary>Returns all saved properties that contain dates.</summary>
    public static IEnumerable<PropertyInfo> Dates()
    {
        HashSet<Type> types = [];
        foreach (Type type in All.Values)
            Collect(type, [], types);
        return types.Where(type => type.Assembly == typeof(SavedEntity).Assembly).SelectMany(type => SavedJson.Describe(type).Properties)
            .Where(property => property.Get is not null && DatesOf(property.PropertyType))
            .Select(property => property.AttributeProvider).OfType<PropertyInfo>().DistinctBy(property => (property.DeclaringType, property.Name));

        static bool DatesOf(Type type) =>
            (Nullable.GetUnderlyingType(type) ?? type) == typeof(DateTime) || type.GetGenericArguments().Any(DatesOf);
    }

    /// <summary>Returns the type arguments with which the server's code calls this generic method of the given classes.</summary>
    public static HashSet<Type> Calls(string method, params Type[] of)
    {
        const int Instances = 0x2B000000;
        HashSet<Type> types = [];
        Module module = typeof(SavedEntity).Module;
        for (int i = 1; ; i++)
        {
            try
            {
                if (module.ResolveMethod(Instances | i) is { } call && call.Name == method && of.Contains(call.DeclaringType))
                    types.Add(call.GetGenericArguments()[0]);
            }
            catch (ArgumentOutOfRangeException)
            {
                return [.. types.Where(type => !type.IsGenericParameter)];
            }
            catch (Exception e) when (e is ArgumentException or BadImageFormatException)
            {
                // The type argument isn't known here, since it is a type parameter of the calling method.
            }
        }
    }

    /// <summary>Checks a server's store at the end of a test: everything saved in it needs a sample.</summary>
    public static void Check(string store)
    {
        if (!System.IO.File.Exists(store))
            return;
        using SqliteConnection connection = new($"Data Source={store};Mode=ReadOnly;Pooling=False");
        connection.Open();
        using SqliteCommand command = new("SELECT name, content FROM section UNION ALL SELECT 'Item', content FROM item", connection);
        using SqliteDataReader rows = command.ExecuteReader();
        while (rows.Read())
        {
            HashSet<string> names = [];
            if (All.TryGetValue(rows.GetString(0), out Type? type) && JsonNode.Parse((byte[])rows[1]) is { } value)
                Collect(type, value, names);
            if (names.Except(s_sampled.Value).FirstOrDefault() is { } missing)
                Assert.Fail(
                    $"{missing} is saved, and no sample shows how. Add this line to {File}:\n{rows.GetString(0)} {Encoding.UTF8.GetString((byte[])rows[1])}");
        }
    }

    /// <summary>Returns the path of the first value that is missing or has changed; null if all of them are still there.</summary>
    public static string? Lost(JsonNode? before, JsonNode? after, string path)
    {
        switch (before, after)
        {
            case (JsonObject old, JsonObject now):
                return old.Select(part => now.ContainsKey(part.Key) ? Lost(part.Value, now[part.Key], $"{path}.{part.Key}") : $"{path}.{part.Key}")
                    .FirstOrDefault(lost => lost is not null);
            case (JsonArray old, JsonArray now) when old.Count == now.Count:
                return old.Select((part, i) => Lost(part, now[i], $"{path}[{i}]")).FirstOrDefault(lost => lost is not null);
            default:
                return JsonNode.DeepEquals(before, after) ? null : path;
        }
    }

    static void Collect(Type type, JsonNode? value, HashSet<string> names)
    {
        if (value is null)
            return;
        type = Nullable.GetUnderlyingType(type) ?? type;
        JsonTypeInfo info = SavedJson.Describe(type);
        if (info.Kind == JsonTypeInfoKind.Object && value is JsonObject whole)
        {
            foreach (JsonPropertyInfo property in info.Properties.Where(property => whole.ContainsKey(property.Name)))
            {
                names.Add($"{type.Name}.{property.Name}");
                Collect(property.PropertyType, whole[property.Name], names);
            }
        }
        else if (PartOf(info) is { } part)
        {
            foreach (JsonNode? each in value is JsonObject map ? map.Select(entry => entry.Value) : value as JsonArray ?? [])
                Collect(part, each, names);
        }
    }

    static void Collect(Type type, HashSet<string> names, HashSet<Type> seen)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (!seen.Add(type))
            return;
        JsonTypeInfo info = SavedJson.Describe(type);
        if (info.Kind == JsonTypeInfoKind.Object)
        {
            foreach (JsonPropertyInfo property in info.Properties.Where(property => property.Get is not null))
            {
                names.Add($"{type.Name}.{property.Name}");
                Collect(property.PropertyType, names, seen);
            }
        }
        else if (PartOf(info) is { } part)
        {
            Collect(part, names, seen);
        }
    }

    /// <summary>Returns the type of the elements of a list, or of the values of a dictionary; null for other types.</summary>
    static Type? PartOf(JsonTypeInfo info) => info.Kind is JsonTypeInfoKind.Enumerable or JsonTypeInfoKind.Dictionary
        ? info.Type.GetInterfaces().Append(info.Type).Where(type => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(IEnumerable<>))
            .Select(type => type.GetGenericArguments()[0])
            .Select(part => part.IsGenericType && part.GetGenericTypeDefinition() == typeof(KeyValuePair<,>) ? part.GetGenericArguments()[1] : part)
            .FirstOrDefault()
        : null;
}
