/*
 * Converts material values to and from one common form, so that a single dictionary can hold them
 * all. From packs a number, vector or colour into Numbers, with 0 in the unused parts, and As
 * unpacks the type that the caller asks for. The kind isn't stored: a texture read as a float
 * gives 0, and a number read as a texture gives null.
 */
namespace Ardo.Engine;

/// <summary>A shader property's value: up to four numbers, or a texture.</summary>
readonly record struct ShaderValue(Vector4 Numbers, Texture? Texture = null)
{
    /// <summary>
    /// Null becomes four zeros without a texture.
    /// </summary>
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

    /// <summary>
    /// An int is cut towards zero, so 2.7 is read as 2.
    /// </summary>
    public T As<T>() =>
        typeof(T) == typeof(float) ? Same<float, T>(Numbers.X)
        : typeof(T) == typeof(int) ? Same<int, T>((int)Numbers.X)
        : typeof(T) == typeof(Vector2) ? Same<Vector2, T>(new(Numbers.X, Numbers.Y))
        : typeof(T) == typeof(Vector3) ? Same<Vector3, T>(new(Numbers.X, Numbers.Y, Numbers.Z))
        : typeof(T) == typeof(Vector4) ? Same<Vector4, T>(Numbers)
        : typeof(T) == typeof(Color) ? Same<Color, T>(new(Numbers.X, Numbers.Y, Numbers.Z, Numbers.W))
        : typeof(T).IsAssignableTo(typeof(Texture)) ? (T)(object)Texture!
        : throw new ArgumentException($"A material holds no {typeof(T).Name}.");

    /// <summary>Casts a value whose type is known to be TTo. Avoids boxing, since values are read every frame.</summary>
    static TTo Same<TFrom, TTo>(TFrom value) => System.Runtime.CompilerServices.Unsafe.As<TFrom, TTo>(ref value);
}
