namespace Ardo.Engine;

/// <summary>An object that a camera draws. Particles have no mesh.</summary>
readonly record struct DrawItem(Renderer Renderer, Mesh? Mesh, Material Material, float Distance)
{
    /// <summary>From this render queue on, objects are transparent, so the farthest are drawn first.</summary>
    const int Transparent = 2920;

    /// <summary>From this render queue on, objects such as smoke, light and sparks don't write to the depth buffer.</summary>
    const int ThinAir = 3000;

    /// <summary>Opacity below which a solid object counts as see-through, such as a tree between the camera and the hero.</summary>
    const float Sheer = .5f;

    /// <summary>
    /// Added to the render queue of see-through objects, so that they are drawn after all effects. Otherwise they would hide the effects behind them.
    /// </summary>
    const int AfterEffects = 400;

    /// <summary>Sort key: by queue, then by shader and distance (transparent objects by descending distance).</summary>
    public ulong Key
    {
        get
        {
            uint far = BitConverter.SingleToUInt32Bits(MathF.Max(Distance, 0));
            int queue = Fades ? Math.Max(Material.Queue, Transparent) : Material.Queue;
            ulong place = queue < Transparent ? (ulong)Material.ShaderOrder << 32 | far : ~far;
            return (ulong)(IsSheer ? queue + AfterEffects : queue) << 48 | place;
        }
    }

    /// <summary>Whether a normally opaque object is fading in or out and therefore transparent now.</summary>
    public bool Fades => Material.Info.Blend == Blend.None && Material.Number("_Alpha", 1) < 1;

    /// <summary>The blend and depth settings. Sorting by shader keeps items with the same settings together.</summary>
    public DrawMode Mode => new(Fades ? Blend.Alpha : Material.Info.Blend, Material.Info.TwoSided, Material.Info.Queue < ThinAir);

    /// <summary>Whether this is a solid object, such as a house, a tree or a character, that is drawn transparent.</summary>
    public bool IsBody => Mode is { Blend: Blend.Alpha, Hides: true } && (Fades || Material.Info.Source == "world");

    bool IsSheer => Material.Info.Blend == Blend.None
        ? Material.Number("_Alpha", 1) < Sheer
        : Material.Info.Source == "world" && Material.Value("_ClipParams").Numbers.W < Sheer;
}
