namespace Ardo.Builder.World;

/// <summary>Objects on the streets of the town, such as barrels, crates and lamp posts.</summary>
public static class StreetProps
{
    const float LanternSize = 1.35f;

    static readonly Vector3 s_lantern = new(.68f, 2.62f, 0);

    public static void Barrel(MeshBuilder mesh)
    {
        int points = mesh.ByDetail(10, 8, 6);
        Vector3[] Round(float y, float radius) => Ring(new(0, y, 0), radius, radius, points);
        mesh.Loft([Round(0, .26f), Round(.28f, .345f), Round(.56f, .345f), Round(.84f, .27f)], [Wood * .75f, Wood * .95f, Wood * 1.05f, Wood * 1.15f]);
        mesh.Smooth(0, 60);
        int hoops = mesh.VertexCount;
        foreach (float y in new[] { .2f, .62f })
            mesh.Loft([Round(y, .35f), Round(y + .07f, .355f)], [StoneDark * .7f, StoneDark * .9f]);
        mesh.Smooth(hoops, 60);
    }

    /// <summary>Builds a crate filled with fruit.</summary>
    public static void Crate(MeshBuilder mesh, ContentLine line, Palette palette)
    {
        var seededRandom = new SeededRandom((int)line.Number("seed", 1));
        var fruit = palette.Color(line, "fruit");
        mesh.Box(new(0, .24f, 0), new(.36f, .24f, .28f), 1.08f, 1.08f, WoodLight * .75f, WoodLight * 1.05f);
        foreach (int side in MeshBuilder.Signs)
        {
            mesh.Beam(new(-.40f, .12f, side * .30f), new(.40f, .12f, side * .30f), .05f, .02f, Vector3.UnitY, Wood);
            mesh.Beam(new(-.41f, .38f, side * .315f), new(.41f, .38f, side * .315f), .05f, .02f, Vector3.UnitY, Wood);
        }
        mesh.Smooth(0, 30);
        int heap = mesh.VertexCount;
        if (mesh.Detail == 2)
            mesh.Ball(new(0, .48f, 0), new(.34f, .13f, .25f), 0, fruit);
        for (int i = 0; i < 15 && mesh.Detail < 2; i += 1 + mesh.Detail)
        {
            var place = new Vector3((i % 5 - 2) * .135f, .50f + seededRandom.Range(0, .06f), (i / 5 - 1) * .16f);
            mesh.Ball(place, new(.088f * FruitSize(mesh)), 0, fruit * seededRandom.Range(.85f, 1.1f));
        }
        mesh.Smooth(heap, 180);
    }

    /// <summary>Returns the size of the fruit. The middle level of detail has fewer but larger ones.</summary>
    public static float FruitSize(MeshBuilder mesh) => mesh.ByDetail(1, 1.3f, 1);

    /// <summary>Builds a small chest with a shiny lock.</summary>
    public static void Chest(MeshBuilder mesh) => Chest(mesh, Gold, default);

    /// <summary>Builds a small chest with fittings of a metal and a lid that moves with a bone.</summary>
    public static void Chest(MeshBuilder mesh, Vector3 metal, BoneWeights lid)
    {
        mesh.Box(new(0, .13f, 0), new(.24f, .13f, .16f), 1.06f, 1.06f, Wood * .8f, Wood * 1.1f);
        mesh.Bind = lid;
        static Vector3[] Lid(float x) =>
            [.. Enumerable.Range(0, 8).Select(i => new Vector3(x, .26f + .13f * MathF.Sin(i * MathF.PI / 7), .175f * MathF.Cos(i * MathF.PI / 7)))];
        mesh.Loft([Lid(-.26f), Lid(.26f)], [WoodLight, WoodLight * 1.08f]);
        mesh.Smooth(0, 40);
        int fittings = mesh.VertexCount;
        foreach (float x in new[] { -.19f, .19f })
            mesh.Loft([[.. Lid(x - .03f).Select(p => p * new Vector3(1, 1.02f, 1.06f))], [.. Lid(x + .03f).Select(p => p * new Vector3(1, 1.02f, 1.06f))]],
                [metal * .8f, metal]);
        mesh.Box(new(0, .25f, .18f), new(.045f, .06f, .02f), 1, 1, metal * .9f, metal * 1.1f);
        mesh.Smooth(fittings, 40);
    }

    public static void Bench(MeshBuilder mesh)
    {
        mesh.Beam(new(-.8f, .45f, 0), new(.8f, .45f, 0), .19f, .045f, Vector3.UnitY, WoodLight);
        foreach (int side in MeshBuilder.Signs)
            mesh.Box(new(side * .6f, .2f, 0), new(.07f, .22f, .16f), 1, 1, Wood * .7f, Wood);
        mesh.Smooth(0, 30);
    }

    /// <summary>Builds a ladder that leans against a wall behind it. Its foot is at the origin.</summary>
    public static void Ladder(MeshBuilder mesh)
    {
        const int Rungs = 12;
        Vector3 foot = new(0, -.2f, 0), top = new(0, 4.3f, -1.1f);
        foreach (int side in MeshBuilder.Signs)
            mesh.Beam(foot with { X = side * .32f }, top with { X = side * .26f }, .055f, .05f, Vector3.UnitZ, Wood, WoodLight);
        for (int i = 1; i < Rungs; i++)
        {
            var rung = Vector3.Lerp(foot, top, (float)i / Rungs);
            mesh.Beam(rung with { X = -.3f }, rung with { X = .3f }, .035f, .035f, Vector3.UnitY, WoodLight);
        }
        mesh.Smooth(0, 30);
    }

    /// <summary>Builds the frame of a large mirror. The mirror's surface is a separate object, which belongs between the posts at a height of 1.12 m.</summary>
    public static void Mirror(MeshBuilder mesh)
    {
        const float Low = .26f, High = 1.98f, Side = .47f;
        mesh.Box(new(0, (Low + High) / 2, -.045f), new(.44f, (High - Low) / 2, .02f), 1, 1, WoodDark * .7f, WoodDark);
        foreach (int side in MeshBuilder.Signs)
        {
            mesh.Box(new(side * Side, 1.06f, 0), new(.05f, 1.06f, .05f), 1, 1, Wood * .8f, Wood * 1.1f);
            mesh.Beam(new(side * Side, .05f, -.34f), new(side * Side, .05f, .34f), .05f, .05f, Vector3.UnitY, WoodDark);
        }
        mesh.Beam(new(-Side, Low, 0), new(Side, Low, 0), .05f, .05f, Vector3.UnitY, Wood);
        mesh.Beam(new(-Side, High, 0), new(Side, High, 0), .05f, .05f, Vector3.UnitY, WoodLight);
        mesh.Smooth(0, 30);
        int knobs = mesh.VertexCount;
        foreach (int side in MeshBuilder.Signs)
            mesh.Ball(new(side * Side, 2.18f, 0), new(.075f), 1, Gold);
        mesh.Ball(new(0, High + .1f, 0), new(.16f, .09f, .05f), 1, Gold * .95f);
        mesh.Smooth(knobs, 180);
    }

    /// <summary>Builds a curved lamp post with one lantern.</summary>
    public static void LampPost(MeshBuilder mesh)
    {
        mesh.Loft([Ring(new(0, -.2f, 0), .20f, .20f, 6), Ring(new(0, .22f, 0), .16f, .16f, 6)], [StoneDark, Stone]);
        mesh.Tube(
            [new(0, .1f, 0), new(.03f, 1.2f, 0), new(0, 2.2f, 0), new(.10f, 2.9f, 0), new(.42f, 3.16f, 0), new(.68f, 2.96f, 0)],
            [.085f, .07f, .062f, .055f, .045f, .03f], 6, [WoodDark, Wood, Wood, Wood, Wood, Wood]);
        mesh.Smooth(0, 50);
        Trim.Lantern(mesh, s_lantern, LanternSize);
    }

    /// <summary>Builds the light of a lamp post as a separate mesh around the lantern's glass. The game shows it once a player has lit the lamp.</summary>
    public static MeshBuilder LampLight()
    {
        var mesh = new MeshBuilder();
        Trim.Glass(mesh, s_lantern, LanternSize * 1.04f);
        mesh.Smooth(0, 40);
        return mesh;
    }
}
