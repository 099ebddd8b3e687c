using Ardo.Builder.Look;

namespace Ardo.Builder.Portraits;

/// <summary>Whom to take a picture of, and how.</summary>
public sealed record Portrait(string Sprite, CameraView View, string Job, bool Woman, string Hair, string Clothes, string? Texture, string Source, int At)
    : SpriteRecipe(Sprite, View.Size, View.Size, 0, 0, 0, [], Source, At)
{
    /// <summary>For townspeople, who are one whole model: a second of one of their clips.</summary>
    public (string Clip, float Second)? Moment { get; init; }

    /// <summary>For things without anybody: what lies before the camera.</summary>
    public Func<ModelCache, ModelGeometry?>? Thing { get; init; }

    /// <summary>The hair may be that of another class: archer_2.</summary>
    public string Model(string part)
    {
        string number = part == "helmet" ? Hair : Clothes;
        (string of, string which) = number.Split('_') is [var other, var its] ? (other, its) : (Job, number);
        return $"{of}_{part}_{which}{(Woman ? "_female" : "")}";
    }
}
