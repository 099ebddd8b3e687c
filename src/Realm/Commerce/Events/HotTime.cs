using System.Text.Json.Serialization;

namespace Ardo.Realm.Commerce;

/// <summary>A weekly period with increased rewards in a zone or dungeon.</summary>
/// <param name="Zone">The zone; 0 for a dungeon.</param>
/// <param name="Days">The days of the week; Sunday is 0.</param>
/// <param name="From">The hour at which the period starts, in the server's local time.</param>
/// <param name="Hours">The length in hours.</param>
/// <param name="Reward">The reward in percent; 150 means one and a half times the normal one.</param>
/// <param name="Dungeon">The dungeon with all its steps; 0 for a zone.</param>
public sealed record HotTime(
    [property: JsonPropertyName("zone_meta_id")] int Zone, [property: JsonPropertyName("days")] DayOfWeek[] Days,
    [property: JsonPropertyName("from")] int From, [property: JsonPropertyName("hours")] int Hours,
    [property: JsonPropertyName("reward_loop_count")] int Reward,
    [property: JsonPropertyName("dungeon_meta_id")] int Dungeon = 0);
