using System.Text.Json.Serialization;

namespace Ardo.Realm.Commerce;

/// <summary>Hours of the week in which a zone gives more.</summary>
/// <param name="Zone">Where.</param>
/// <param name="Days">On which days; Sunday is 0.</param>
/// <param name="From">From which hour, where the realm stands.</param>
/// <param name="Hours">How long.</param>
/// <param name="Reward">How many times as much, in hundredths.</param>
public sealed record HotTime(
    [property: JsonPropertyName("zone_meta_id")] int Zone, [property: JsonPropertyName("days")] DayOfWeek[] Days,
    [property: JsonPropertyName("from")] int From, [property: JsonPropertyName("hours")] int Hours,
    [property: JsonPropertyName("reward_loop_count")] int Reward);
