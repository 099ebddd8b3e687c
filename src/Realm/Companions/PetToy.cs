using System.Text.Json.Serialization;

namespace Ardo.Realm.Companions;

/// <summary>A toy with which pets play, and how many of it that takes.</summary>
public sealed record PetToy([property: JsonPropertyName("item_meta_id")] int Item, [property: JsonPropertyName("play_need_item_count")] int Count);
