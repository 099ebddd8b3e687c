namespace Ardo.Engine;

/// <summary>One thing that a camera draws; particles have no mesh.</summary>
readonly record struct DrawItem(Renderer Renderer, Mesh? Mesh, Material Material, float Distance)
{
    /// <summary>From this queue on things are seen through, so the farthest come first.</summary>
    const int Transparent = 2920;

    /// <summary>From this queue on they hide nothing: smoke, light, sparks.</summary>
    const int ThinAir = 3000;

    /// <summary>Order of drawing: by queue, then by shader and distance.</summary>
    public ulong Key
    {
        get
        {
            uint far = BitConverter.SingleToUInt32Bits(MathF.Max(Distance, 0));
            return (ulong)Queue << 48 | (Queue < Transparent ? (ulong)Material.ShaderOrder << 32 | far : ~far);
        }
    }

    /// <summary>Whether it lets through what is behind it.</summary>
    public bool Fades => Material.Info.Blend == Blend.None && Material.Number("_Alpha", 1) < 1;

    /// <summary>How it is drawn; things with the same way need no switching between them.</summary>
    public DrawMode Mode => new(Fades ? Blend.Alpha : Material.Info.Blend, Material.Info.TwoSided, Material.Info.Queue < ThinAir);

    /// <summary>A house, a tree or somebody who can be seen through now.</summary>
    public bool IsBody => Mode is { Blend: Blend.Alpha, Hides: true } && (Fades || Material.Info.Source == "world");

    int Queue => Fades ? Math.Max(Material.Queue, Transparent) : Material.Queue;
}
