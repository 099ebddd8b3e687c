using dungeon_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>Some dungeons are open for only a part of each hour, which brings more players together. Players who are inside can stay.</summary>
static class OpeningHours
{
    static readonly Dictionary<DungeonType_e, (int From, int Minutes)> s_hours = new()
    {
        [DungeonType_e.Darknest_Hardcore] = (0, 30),
        [DungeonType_e.Wyrmhold_Hardcore] = (30, 30),
        [DungeonType_e.SpecialWyrmhold] = (0, 10),
    };

    static readonly TimeSpan s_late = TimeSpan.FromMinutes(1);

    public static bool Has(DungeonType_e type) => s_hours.ContainsKey(type);

    /// <summary>Whether the dungeon is open. There is an extra minute, so that matchmaking that has begun in time can finish.</summary>
    public static bool IsOpen(DungeonType_e type, DateTime now) => IsWithin(type, now) || IsWithin(type, now - s_late);

    static bool IsWithin(DungeonType_e type, DateTime now) => Of(type, now) is var (open, close) && open <= now && now < close;

    /// <summary>Returns the current or next opening time and the following ones within this number of hours.</summary>
    public static IEnumerable<(DateTime Open, DateTime Close)> Of(DungeonType_e type, DateTime now, int hours) =>
        Enumerable.Range(0, hours).Select(hour => Of(type, now.AddHours(hour))).Distinct();

    /// <summary>Returns the current or next opening time. Dungeons without opening hours are always open.</summary>
    public static (DateTime Open, DateTime Close) Of(DungeonType_e type, DateTime now)
    {
        if (!s_hours.TryGetValue(type, out (int From, int Minutes) hours))
            return (now.Date, now.Date.AddDays(2));
        DateTime open = now.Date.AddHours(now.Hour).AddMinutes(hours.From);
        if (open.AddMinutes(hours.Minutes) <= now)
            open = open.AddHours(1);
        return (open, open.AddMinutes(hours.Minutes));
    }
}
