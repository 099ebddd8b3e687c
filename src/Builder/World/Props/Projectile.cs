/*
 * Picks a generator by the setting "shape" and builds around the origin, along z. Arrow and bolt
 * share Shaft with fixed lengths, thicknesses and colours; shard and star have fixed sizes and
 * take their colours from the line through the palette.
 */
namespace Ardo.Builder.World;

/// <summary>Projectiles of skills, with their tips towards +z: arrows, bolts, shards and stars.</summary>
public static class Projectile
{
    public static void Build(MeshBuilder mesh, ContentLine line, Palette palette)
    {
        switch (line.Setting("shape"))
        {
            case "arrow": Shaft(mesh, 1.05f, .020f, Coral, Ivory); break;
            case "bolt": Shaft(mesh, .62f, .028f, Teal, Gold); break;
            case "shard": Shards(mesh, palette.Color(line, "color"), palette.Color(line, "edge")); break;
            case "star": Star(mesh, palette.Color(line, "color"), palette.Color(line, "edge")); break;
            case var other: throw line.Error($"unknown shape {other}: use arrow, bolt, shard or star");
        }
    }

    static void Shaft(MeshBuilder mesh, float length, float radius, Vector3 feather, Vector3 other)
    {
        mesh.Rod(new(0, 0, -length), new(0, 0, .02f), radius, 5, WoodLight);
        mesh.Gem(new(0, 0, .08f), new(radius * 2.6f, radius * 1.4f, .17f), Hex(0xAEB9C8), Hex(0xF2F6FA), Hex(0xD5DCE6));
        for (int i = 0; i < 3; i++)
        {
            // 2.094 is a third of a full turn in radians, so the three feathers stand 120 degrees
            // apart around the shaft's rear end.
            var (outwards, root) = (new Vector3(MathF.Sin(i * 2.094f), MathF.Cos(i * 2.094f), 0), new Vector3(0, 0, -length));
            var color = i == 0 ? other : feather;
            Vector3 a = root + new Vector3(0, 0, .30f), b = root + outwards * .10f + new Vector3(0, 0, .14f),
                c = root + outwards * .11f - new Vector3(0, 0, .06f), d = root;
            mesh.Quad(a, b, c, d, color * .8f, color * 1.1f, color, color * .7f);
            // The same quad in reverse order, so that the thin feather has a face on both sides.
            // The colours are reversed too, to stay with their corners: d keeps .7 and b keeps
            // 1.1.
            mesh.Quad(d, c, b, a, color * .7f, color, color * 1.1f, color * .8f);
        }
    }

    static void Shards(MeshBuilder mesh, Vector3 color, Vector3 edge)
    {
        mesh.Gem(default, new(.10f, .10f, .44f), edge, Mix(color, Vector3.One, .5f), color);
        for (int i = 0; i < 3; i++)
        {
            var aside = new Vector3(MathF.Sin(i * 2.094f + .5f), MathF.Cos(i * 2.094f + .5f), 0) * .15f;
            mesh.Gem(aside - new Vector3(0, 0, .16f + .07f * i), new(.045f, .045f, .19f), edge * .9f, color, Mix(color, edge, .4f));
        }
    }

    static void Star(MeshBuilder mesh, Vector3 color, Vector3 edge)
    {
        // Three long gems cross at the origin, one along each axis, with the longest, .36, in the
        // direction of flight; the even one of .13 fills the centre.
        foreach (var radii in new[] { new Vector3(.30f, .07f, .07f), new(.07f, .30f, .07f), new(.07f, .07f, .36f), new(.13f) })
            mesh.Gem(default, radii, edge, Mix(color, Vector3.One, .4f), color);
    }
}
