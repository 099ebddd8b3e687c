namespace Ardo.World;

/// <summary>Writes a look on all renderers whose material knows it; who has it already keeps the material that it shares.</summary>
public static class RendererProperties
{
    /// <summary>What comes from all sides, and the shade of the ground as the last number; each has its own writers.</summary>
    public const string AMBIENT = "_AmbientAndLightMapShadow";

    public static void Paint<T>(this List<Renderer> renderers, string property, T value)
    {
        foreach (Renderer renderer in renderers) Paint(renderer, property, value);
    }

    public static void PaintAmbient(this List<Renderer> renderers, Color ambient)
    {
        foreach (Renderer renderer in renderers) Paint(renderer, AMBIENT, new Vector4(ambient.R, ambient.G, ambient.B, Light(renderer).W));
    }

    /// <summary>1 is full sun.</summary>
    public static void PaintShade(this List<Renderer> renderers, float shade)
    {
        foreach (Renderer renderer in renderers) Paint(renderer, AMBIENT, Light(renderer) with { W = shade });
    }

    static Vector4 Light(Renderer renderer) => renderer.SharedMaterial.Get<Vector4>(AMBIENT);

    static void Paint<T>(Renderer renderer, string property, T value)
    {
        if (renderer.Live()?.SharedMaterial is not { } material || !material.Has(property)) return;
        if (!EqualityComparer<T>.Default.Equals(material.Get<T>(property), value)) renderer.Material.Set(property, value);
    }
}
