using System.Text.Json.Serialization;

namespace Ardo.Assets;

/// <summary>The kinds of targets in the patch minigame: ducks with different scores, and a black bomb, which ends the game.</summary>
[JsonConverter(typeof(JsonStringEnumConverter<MiniGameObjectTypes>))]
public enum MiniGameObjectTypes
{
    Pink,
    Yellow,
    Black,
    Blue,
    Red,
    Yellow_DJ,
}
