namespace Ardo.Builder.World;

/// <summary>
/// The part of a kitchen around its window. A scene shows it from inside in lamplight, another one from outside at night. The camera looks along the z axis.
/// </summary>
public static class Kitchen
{
    const float Side = .92f, Sill = 1.02f, Lintel = 2.16f, Ceiling = 2.72f, Half = 2.5f, Deep = 4.4f;

    public static void Build(MeshBuilder mesh, bool front)
    {
        Vector3 wall = Mix(Plaster, Hex(0xE8A860), .45f), shade = wall * .62f;
        mesh.Glow = .085f; // a lamp hangs behind the characters
        // The brightness depends only on the height, so that the pieces of the wall look like one surface.
        Vector3 At(float y) => wall * Lerp(.76f, 1, y / Ceiling);
        void Wall(float left, float right, float low, float high) =>
            mesh.Box(new((left + right) / 2, (low + high) / 2, 0), new((right - left) / 2, (high - low) / 2, .11f), 1, 1, At(low), At(high));
        Wall(-Half, -Side, 0, Ceiling);
        Wall(Side, Half, 0, Ceiling);
        Wall(-Side, Side, 0, Sill);
        Wall(-Side, Side, Lintel, Ceiling);
        mesh.Box(new(-Half, Ceiling / 2, -Deep / 2), new(.1f, Ceiling / 2, Deep / 2), 1, 1, shade, wall * .85f);
        mesh.Box(new(Half, Ceiling / 2, -Deep / 2), new(.1f, Ceiling / 2, Deep / 2), 1, 1, shade, wall * .85f);
        mesh.Box(new(0, Ceiling / 2, -Deep), new(Half, Ceiling / 2, .1f), 1, 1, wall * .9f, wall * 1.06f);
        mesh.Box(new(0, -.06f, -Deep / 2), new(Half, .06f, Deep / 2), 1, 1, Wood * .5f, Wood * .62f);
        for (int i = 0; i < 4; i++)
            mesh.Beam(new(-Half, Ceiling - .08f, -.7f - i * 1.05f), new(Half, Ceiling - .08f, -.7f - i * 1.05f), .1f, .1f, Vector3.UnitY, WoodDark * .9f);
        Frame(mesh, front);
        Dresser(mesh);
        mesh.Smooth(0, 30);
        Crockery(mesh);
        mesh.Glow = 0;
        mesh.Lamps.Add((new(0, 1.9f, -1.6f), 2.2f));
    }

    static void Frame(MeshBuilder mesh, bool front)
    {
        foreach (int side in MeshBuilder.Signs)
        {
            mesh.Beam(new(side * Side, Sill, .02f), new(side * Side, Lintel, .02f), .075f, .16f, Vector3.UnitX, Wood * .9f, WoodLight);
            // posts and beams of the wall, which hide the edges between its pieces
            mesh.Beam(new(side * (Side + .05f), 0, -.12f), new(side * (Side + .05f), Ceiling, -.12f), .06f, .045f, Vector3.UnitX, WoodDark, Wood * .8f);
            if (front)
                Outside(mesh, side);
            for (int fold = 0; fold < 4; fold++)
                mesh.Beam(new(side * (Side - .03f - fold * .075f), Lintel + .13f, -.2f - fold % 2 * .04f),
                    new(side * (Side + .05f - fold * .045f), Sill + .06f, -.2f - fold % 2 * .04f), .045f, .03f, Vector3.UnitZ, Coral * 1.05f, Coral * .8f);
        }
        if (front)
            mesh.Beam(new(-Half, Ceiling + .12f, .2f), new(Half, Ceiling + .12f, .2f), .26f, .3f, Vector3.UnitY, WoodDark, Wood * .8f);
        mesh.Beam(new(-Side - .12f, Lintel + .03f, .02f), new(Side + .12f, Lintel + .03f, .02f), .17f, .075f, Vector3.UnitY, WoodLight);
        mesh.Beam(new(-Side - .16f, Sill - .02f, -.06f), new(Side + .16f, Sill - .02f, -.06f), .3f, .05f, Vector3.UnitY, WoodLight * 1.05f);
        // The window is pushed up, so that no bar covers the characters who look out.
        mesh.Beam(new(-Side, Lintel - .13f, .04f), new(Side, Lintel - .13f, .04f), .03f, .03f, Vector3.UnitY, WoodLight);
        mesh.Beam(new(-Side - .3f, Lintel + .13f, -.2f), new(Side + .3f, Lintel + .13f, -.2f), .025f, .025f, Vector3.UnitY, WoodDark);
    }

    /// <summary>Adds a post, a beam and braces to the outer wall, as on the other houses of the game.</summary>
    static void Outside(MeshBuilder mesh, int side)
    {
        mesh.Beam(new(side * (Side + .07f), 0, .1f), new(side * (Side + .07f), Ceiling, .1f), .13f, .1f, Vector3.UnitX, WoodDark, Wood * .9f);
        Vector3 rail = new(side * (Side + .2f), Sill - .06f, .1f), end = new(side * Half, Sill - .06f, .1f);
        mesh.Beam(rail, end, .07f, .05f, Vector3.UnitY, WoodDark, Wood * .9f);
        mesh.Beam(rail with { Y = .1f }, end with { Y = Sill - .16f }, .06f, .045f, Vector3.UnitY, WoodDark, Wood * .9f);
        mesh.Beam(rail with { Y = Ceiling - .3f }, end with { Y = Sill + .1f }, .06f, .045f, Vector3.UnitY, Wood * .9f, WoodDark);
    }

    /// <summary>Adds shelves with plates and jars at the far wall, and a door beside them.</summary>
    static void Dresser(MeshBuilder mesh)
    {
        const float Back = .16f - Deep;
        mesh.Box(new(.1f, .5f, Back + .2f), new(1.05f, .5f, .24f), 1, 1, Wood * .62f, Wood * .8f);
        for (int i = 0; i < 3; i++)
        {
            float y = 1.06f + i * .46f;
            mesh.Beam(new(-.95f, y, Back + .12f), new(1.15f, y, Back + .12f), .24f, .045f, Vector3.UnitY, WoodLight * .86f);
            for (int plate = 0; plate < 5 && i < 2; plate++)
                mesh.Ball(new(-.72f + plate * .41f, y + .2f, Back + .07f), new(.16f, .16f, .03f), 1,
                    (plate + i) % 3 == 0 ? Teal * .9f : (plate + i) % 3 == 1 ? Ivory * .85f : Coral * .85f);
        }
        foreach (int side in MeshBuilder.Signs)
            mesh.Beam(new(.1f + side * 1.05f, .95f, Back + .1f), new(.1f + side * 1.05f, 2.1f, Back + .1f), .07f, .2f, Vector3.UnitX,
                Wood * .8f, WoodLight * .8f);
        mesh.Box(new(-1.75f, 1, Back), new(.42f, 1, .04f), 1, 1, WoodDark * .9f, Wood * .8f);
    }

    /// <summary>Adds pots and other kitchen items on the window sill and beside it.</summary>
    static void Crockery(MeshBuilder mesh)
    {
        int here = mesh.VertexCount;
        void Pot(Vector3 at, float size, Vector3 color)
        {
            Vector3[] Round(float y, float radius) => Ring(at + new Vector3(0, y * size, 0), radius * size, radius * size, 10);
            mesh.Loft([Round(0, .5f), Round(.35f, .68f), Round(.9f, .6f), Round(1.15f, .42f), Round(1.28f, .5f)],
                [color * .7f, color * .9f, color, color * 1.05f, color * 1.15f]);
        }
        Pot(new(-.68f, Sill + .03f, -.12f), .17f, Teal);
        Pot(new(-.42f, Sill + .03f, -.16f), .12f, Ivory);
        Pot(new(.74f, Sill + .03f, -.12f), .14f, Gold);
        for (int i = 0; i < 4; i++)
            mesh.Ball(new(1.62f, 1.3f + i * .045f, -.3f), new(.24f - i * .008f, .02f, .24f - i * .008f), 1, i % 2 == 0 ? Ivory : Ivory * .86f);
        mesh.Beam(new(1.2f, 1.26f, -.3f), new(2.1f, 1.26f, -.3f), .26f, .03f, Vector3.UnitY, Wood);
        mesh.Beam(new(-1.16f, 2.02f, -.14f), new(-2.24f, 2.02f, -.14f), .05f, .03f, Vector3.UnitY, WoodDark, Wood * .8f);
        for (int i = 0; i < 3; i++)
        {
            var hook = new Vector3(-1.32f - i * .36f, 2.0f, -.16f);
            mesh.Rod(hook, hook - new Vector3(0, .34f, 0), .014f, 5, WoodDark);
            mesh.Ball(hook - new Vector3(0, .46f, 0), new(.14f - i * .02f, .14f - i * .02f, .035f), 1, Hex(0xC77A45) * (1 + i * .1f));
        }
        mesh.Smooth(here, 50);
    }
}
