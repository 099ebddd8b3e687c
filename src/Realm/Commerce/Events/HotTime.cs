using System.Text.Json.Serialization;

namespace Ardo.Realm.Commerce;

/// <summary>Hours of the week in which a zone or a dungeon gives more.</summary>
/// <param name="Zone">The zone; 0 for a dungeon.</param>
/// <param name="Days">On which days; Sunday is 0.</param>
/// <param name="From">From which hour, where the realm stands.</param>
/// <param name="Hours">How long.</param>
/// <param name="Reward">How many times as much, in hundredths.</param>
/// <param name="Dungeon">The dungeon, all steps of it; 0 for a zone.</param>
public sealed record HotTime(
    [property: JsonPropertyName("zone_meta_id")] int Zone, [property: JsonPropertyName("days")] DayOfWeek[] Days,
    [property: JsonPropertyName("from")] int From, [property: JsonPropertyName("hours")] int Hours,
    [property: JsonPropertyName("reward_loop_count")] int Reward,
    [property: JsonPropertyName("dungeon_meta_id")] int Dungeon = 0);
