using System.Text.Json.Serialization;

namespace Ardo.Realm.Companions;

/// <summary>A buff that playing may bring, and how often compared to the others.</summary>
public sealed record PetMood([property: JsonPropertyName("buff_meta_id")] int Buff, [property: JsonPropertyName("rate")] int Rate);
