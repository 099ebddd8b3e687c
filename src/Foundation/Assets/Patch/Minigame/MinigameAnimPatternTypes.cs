using System.Text.Json.Serialization;

namespace Ardo.Assets;

/// <summary>How a target of the patch minigame appears: upright, leaning, swaying, or only peeping out, where it can't be hit.</summary>
[JsonConverter(typeof(JsonStringEnumConverter<MinigameAnimPatternTypes>))]
public enum MinigameAnimPatternTypes
{
    Pattern_0,
    Pattern_1,
    Pattern_2,
    Pattern_3,
}
