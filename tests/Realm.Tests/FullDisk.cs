using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Realm.World;
using ardo_msg;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>
/// Lets each request of a test fail once because the disk is full, before it succeeds. After the failure the server's memory must be as it was before, in every
/// field of every feature. Otherwise memory and saved data would differ.
/// </summary>
static class FullDisk
{
    const int Deep = 8;
    const string Somebody = "body ";

    /// <summary>Fields that a refused request may change: caches that are filled again when needed, and ids that only have to grow.</summary>
    static readonly string[] s_caches = ["GuildRegistry.m_ranks", "GuildRegistry.m_touched", "m_kinds", "Parties.m_lastId", "<Bearer>", "m_fishingSpots"];

    /// <summary>The ids of the requests that have been tried so far and that save something.</summary>
    public static HashSet<Id_e> Tried { get; } = [];

    /// <summary>Changes that refused requests have left in memory.</summary>
    public static List<string> Faults { get; } = [];

    /// <summary>Makes the database refuse all changes, or accept them again.</summary>
    public static void Is(bool full, GameServer game) => game.Do(() => game.Accounts.Database.Query($"PRAGMA query_only = {(full ? 1 : 0)}", _ => 0));

    /// <summary>
    /// Sends a request while the disk is full. Returns true if the request was successful, which means that it saves nothing. Otherwise the test has to send it
    /// again.
    /// </summary>
    public static bool Try(GameServer game, Id_e id, Action send)
    {
        Dictionary<string, string> before = [], after = [];
        int failures = 0;
        bool failed = false;
        game.Do(() =>
        {
            game.Accounts.Database.Query("PRAGMA query_only = 1", _ => 0);
            (before, failures) = (Remembered(game), game.Failed);
        });
        send();
        game.Do(() =>
        {
            game.Accounts.Database.Query("PRAGMA query_only = 0", _ => 0);
            (after, failed) = (Remembered(game), game.Failed > failures);
        });
        if (!failed)
            return true;
        Tried.Add(id);
        // Objects of players who came or went meanwhile aren't compared.
        string[] changed = [.. before.Keys.Union(after.Keys)
            .Where(name => Has(before, name) && Has(after, name) && !s_caches.Any(name.Contains))
            .Where(name => before.GetValueOrDefault(name) != after.GetValueOrDefault(name))
            .Select(name => $"{name}: {before.GetValueOrDefault(name)} -> {after.GetValueOrDefault(name)}").Take(5)];
        if (changed.Length > 0)
            Faults.Add($"{id} was refused, and yet something of it stays: {string.Join(", ", changed)}");
        return false;
    }

    static bool Has(Dictionary<string, string> all, string name) => !name.StartsWith(Somebody, StringComparison.Ordinal)
        || all.ContainsKey(name.Split('.')[0]);

    static Dictionary<string, string> Remembered(GameServer game)
    {
        Dictionary<string, string> all = [];
        HashSet<object> seen = new(ReferenceEqualityComparer.Instance);
        foreach (IFeature feature in game.All<IFeature>())
            Look(feature, feature.GetType().Name, all, seen, 0);
        foreach (Avatar avatar in game.Players.Select(player => player.Avatar).OfType<Avatar>())
        {
            string name = $"{Somebody}{avatar.Id}";
            all[name] = avatar.Name;
            Look(avatar.Variables, $"{name}.Variables", all, seen, 0);
            Look(avatar.Buffs, $"{name}.Effects", all, seen, 0);
            Look(avatar.Limits, $"{name}.Tempo", all, seen, 0);
        }
        return all;
    }

    static void Look(object? value, string path, Dictionary<string, string> all, HashSet<object> seen, int depth)
    {
        switch (value)
        {
            case null:
                return;
            case SavedEntity savedEntity:
                all[path] = $"{savedEntity.GetType().Name} {savedEntity.Id}";
                return;
            case Unit unit:
                all[path] = $"unit {unit.Id}";
                return;
            case string or Enum or DateTime or TimeSpan or IConvertible:
                all[path] = value.ToString() ?? "";
                return;
            // Shared objects and services aren't compared, since their fields don't belong to a single feature's state.
            case Delegate or GameServer or Record or Zone or Player or Random or RateLimit or Ground or MonsterAI:
                return;
            case ITuple tuple:
                for (int i = 0; i < tuple.Length; i++)
                    Look(tuple[i], $"{path}.{i}", all, seen, depth + 1);
                return;
        }
        if (depth > Deep || (!value.GetType().IsValueType && !seen.Add(value)))
            return;
        if (value is IEnumerable many)
        {
            int i = 0;
            foreach (object each in many)
            {
                // The order of a dictionary's entries doesn't matter, so they are compared by key.
                bool isEntry = each?.GetType().Name.StartsWith("KeyValuePair", StringComparison.Ordinal) == true;
                object? key = isEntry ? each!.GetType().GetProperty("Key")!.GetValue(each) : i;
                Look(isEntry ? each!.GetType().GetProperty("Value")!.GetValue(each) : each, $"{path}[{(key as SavedEntity)?.Id ?? key}]", all, seen, depth + 1);
                i++;
            }
            all[path] = $"{i}";
            return;
        }
        if (value.GetType().Assembly != typeof(GameServer).Assembly)
            return;
        for (Type? type = value.GetType(); type is not null && type != typeof(object); type = type.BaseType)
        {
            foreach (FieldInfo field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(field => field.Name != "m_before"))
                Look(field.GetValue(value), $"{path}.{field.Name}", all, seen, depth + 1);
        }
    }
}
