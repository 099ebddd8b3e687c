namespace Ardo.World;

/// <summary>Sets a property on all renderers whose material has it. A renderer that has the value already keeps its shared material.</summary>
public static class RendererProperties
{
    /// <summary>
    /// The shader property for the ambient light, whose last component is the shade of the ground. Light and shade are set by separate methods.
    /// </summary>
    public const string AMBIENT = "_AmbientAndLightMapShadow";

    public static void Paint<T>(this List<Renderer> renderers, string property, T value)
    {
        foreach (Renderer renderer in renderers) Paint(renderer, property, value);
    }

    public static void PaintAmbient(this List<Renderer> renderers, Color ambient)
    {
        foreach (Renderer renderer in renderers) Paint(renderer, AMBIENT, new Vector4(ambient.R, ambient.G, ambient.B, Light(renderer).W));
    }

    /// <summary>Sets the shade of the ground; 1 is full sunlight.</summary>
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
