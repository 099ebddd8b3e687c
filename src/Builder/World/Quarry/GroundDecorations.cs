/*
 * Reads the child lines of a place's text and its placed props, and collects masks, pool rims and
 * light in one mesh for each kind. All lines of a kind share a mesh and so a surface, and a mesh
 * without vertices is not added. The land and the props must be complete before the call, because
 * heights, the water level and light pools are read from them.
 */
namespace Ardo.Builder.World;

/// <summary>
/// Adds decorations without colliders to the model of a place: clothes lines with masks, stones around pools, shafts of sunlight, and spots of coloured light.
/// </summary>
public static class GroundDecorations
{
    public static void Add(Model model, Place place, ContentLine text)
    {
        var masks = new MeshBuilder();
        foreach (var line in text.Children.Where(l => l.Word(0) == "masks"))
        {
            float[] n = line.Points("line", 3);
            MaskLine.Hang(masks, new(n[0], n[1], n[2]), new(n[3], n[4], n[5]), line.Number("sag", .8f), (int)line.Number("seed", 1));
            for (int i = 0; i < n.Length && line.Has("poles"); i += 3)
                MaskLine.Pole(masks, new(n[i], place.Land.Height(n[i], n[i + 2]), n[i + 2]), n[i + 1]);
        }
        if (masks.Vertices.Count > 0)
            model.Meshes.Add(new("masks", masks) { Surface = "leaves" });

        var rims = new MeshBuilder();
        foreach (var line in text.Children.Where(l => l.Word(0) == "rim"))
            Rim(rims, place.Land, new(line.Number(1), place.Land.Water, line.Number(2)), line.Number("radius"));
        if (rims.Vertices.Count > 0)
            model.Meshes.Add(new("rims", rims) { Surface = "prop" });

        var light = new MeshBuilder();
        foreach (var line in text.Children.Where(l => l.Word(0) == "shaft"))
        {
            var foot = new Vector3(line.Number(1), place.Land.Height(line.Number(1), line.Number(2)), line.Number(2));
            // The sun's direction is read from the text of the whole place, so all shafts share
            // it, while slope can differ for each shaft.
            LightShafts.Shaft(light, foot, Direction(text.Number("sun"), line.Number("slope", 58)), line.Number("radius"), line.Number("high"),
                line.Number("strength", 1));
        }
        foreach (var placedProp in place.Props)
        {
            // The pattern fails when Pool is null, so such props give no light. The reach grows
            // with the scale of the prop.
            if (placedProp.Thing.Pool is var (color, reach))
                LightShafts.Pool(light, place.Land, placedProp.Position, reach * placedProp.Scale, color);
        }
        if (light.Vertices.Count > 0)
            model.Meshes.Add(new("light", light) { Surface = "beam" });
    }

    /// <summary>Adds flat stones around a pool, because the mesh of the ground is too coarse for a round edge.</summary>
    static void Rim(MeshBuilder mesh, Terrain land, Vector3 middle, float radius)
    {
        const float Long = .78f, Broad = .34f, Sunk = .5f;
        var seededRandom = new SeededRandom(5);
        // Rounding down gives each stone at least Long of the circle. Radius 3 gives 24 stones,
        // about 0.785 apart, and a stone is 0.69 to 0.78 long.
        int count = (int)(MathF.Tau * radius / Long);
        for (int i = 0; i < count; i++)
        {
            var out_ = Direction((i + seededRandom.Range(-.1f, .1f)) * 360 / count, 0);
            var along = new Vector3(out_.Z, 0, -out_.X) * Long * seededRandom.Range(.44f, .5f);
            var (broad, high) = (out_ * Broad * seededRandom.Range(.85f, 1.2f), seededRandom.Range(.13f, .2f));
            var center = middle + out_ * (radius + seededRandom.Range(-.05f, .05f)) - new Vector3(0, Sunk, 0);
            // The outline starts Sunk below the water or the ground just outside, whichever is
            // higher. The slab is Sunk + high thick, so its top stands 0.13 to 0.2 above that
            // level and its lower part is hidden.
            center.Y = MathF.Max(center.Y, land.Height(center.X + out_.X * .2f, center.Z + out_.Z * .2f) - Sunk);
            Trim.Slab(mesh,
                [
                    center + along * .92f - broad * .8f, center + along + broad * .3f, center + along * .7f + broad, center - along * .75f + broad * .95f,
                    center - along + broad * .2f, center - along * .9f - broad * .85f,
                ],
                Vector3.UnitY, Sunk + high, Mix(Stone, Plaster, seededRandom.Next() * .5f) * seededRandom.Range(.9f, 1.08f));
        }
        mesh.Smooth(0, 25);
    }
}
