using Ardo.Builder.Look;

namespace Ardo.Builder.Portraits;

/// <summary>Describes a picture to render: which model or character, with which parts, and from which view.</summary>
public sealed record Portrait(string Sprite, CameraView View, string Job, bool Woman, string Hair, string Clothes, string? Texture, string Source, int At)
    : SpriteRecipe(Sprite, View.Size, View.Size, 0, 0, 0, [], Source, At)
{
    /// <summary>
    /// The clip, and the time in it in seconds, that give the pose. Only for NPCs, monsters and other units that are a single model; null for others.
    /// </summary>
    public (string Clip, float Second)? Moment { get; init; }

    /// <summary>Returns the model to show. Only for pictures of objects, null for those of characters.</summary>
    public Func<ModelCache, ModelGeometry?>? Thing { get; init; }

    /// <summary>Returns the name of the model for a body part. Hair such as "archer_2" uses the model of another class.</summary>
    public string Model(string part)
    {
        string number = part == "helmet" ? Hair : Clothes;
        (string of, string which) = number.Split('_') is [var other, var its] ? (other, its) : (Job, number);
        return $"{of}_{part}_{which}{(Woman ? "_female" : "")}";
    }
}
