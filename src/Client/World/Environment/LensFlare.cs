namespace Ardo.World;

/// <summary>The spots of a lens flare. They lie on a line from the light through the centre of the screen.</summary>
public sealed class LensFlare
{
    static readonly Vector2[] s_corners = [new(-1, -1), new(-1, 1), new(1, 1), new(1, -1)];
    static readonly int[] s_quad = [0, 1, 2, 0, 2, 3];

    public List<Spot> Spots = [];

    public static LensFlare? Read(DataAsset? asset) => asset is null ? null : MapJson.Read<LensFlare>(asset.Text);

    /// <summary>Returns a mesh with a square for each spot, in the format of the shader "flare".</summary>
    public Mesh ToMesh() => new()
    {
        Name = "flare",
        Vertices = [.. Spots.SelectMany(spot => s_corners.Select(corner => new Vector3(corner, spot.Position)))],
        Uv = [.. Spots.SelectMany(spot => s_corners.Select(_ => new Vector2(spot.Size, spot.Sharpness)))],
        Rgba = [.. Spots.SelectMany(spot => s_corners.Select(_ => ((Color)spot.Color).ToRgba()))],
        Triangles = [.. Spots.SelectMany((_, i) => s_quad.Select(corner => i * s_corners.Length + corner))],
    };

    public sealed class Spot
    {
        /// <summary>The position on the line: 0 at the light, 1 at the centre of the screen.</summary>
        public float Position;

        /// <summary>The radius as a share of half the screen's height.</summary>
        public float Size;

        /// <summary>0 is a soft glow, 1 a sharp disc.</summary>
        public float Sharpness;

        public Vector4 Color = Vector4.One;
    }
}
