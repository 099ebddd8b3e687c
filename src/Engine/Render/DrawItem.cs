namespace Ardo.Engine;

/// <summary>One mesh that a camera draws.</summary>
readonly record struct DrawItem(Renderer Renderer, Mesh Mesh, Material Material, float Distance)
{
    /// <summary>From this queue on things are seen through, so the farthest come first.</summary>
    const int Transparent = 2500;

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

    int Queue => Fades ? Math.Max(Material.Queue, Transparent) : Material.Queue;
}
