namespace Ardo.Engine;

/// <summary>A value of a material: up to four numbers, or a texture.</summary>
readonly record struct ShaderValue(Vector4 Numbers, Texture? Texture = null)
{
    public static ShaderValue From<T>(T value) =>
        value switch
        {
            float x => new(new Vector4(x, 0, 0, 0)),
            int x => new(new Vector4(x, 0, 0, 0)),
            Vector2 v => new(new Vector4(v, 0, 0)),
            Vector3 v => new(new Vector4(v, 0)),
            Vector4 v => new(v),
            Color c => new(new Vector4(c.R, c.G, c.B, c.A)),
            Texture t => new(default, t),
            null => default,
            _ => throw new ArgumentException($"A material holds numbers, vectors, colours and textures, not {typeof(T).Name}."),
        };

    public T As<T>() => (T)As(typeof(T))!;

    object? As(Type type) =>
        type == typeof(float) ? Numbers.X
        : type == typeof(int) ? (int)Numbers.X
        : type == typeof(Vector2) ? new Vector2(Numbers.X, Numbers.Y)
        : type == typeof(Vector3) ? new Vector3(Numbers.X, Numbers.Y, Numbers.Z)
        : type == typeof(Vector4) ? Numbers
        : type == typeof(Color) ? new Color(Numbers.X, Numbers.Y, Numbers.Z, Numbers.W)
        : type.IsAssignableTo(typeof(Texture)) ? Texture
        : throw new ArgumentException($"A material holds no {type.Name}.");
}
