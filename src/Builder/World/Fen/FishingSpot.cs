namespace Ardo.Builder.World;

/// <summary>Where fish are: rings on the water, a post that carries a wooden fish, and a real one below.</summary>
public static class FishingSpot
{
    static readonly Vector3 Foam = Hex(0xD8F2F4), Scales = Hex(0x7FA8BE), Belly = Hex(0xF0F2E0);

    public static void Build(MeshBuilder mesh, Creature bones)
    {
        Post(mesh, new(1.5f, 0, .5f));
        for (int i = 1; i <= 3; i++)
        {
            mesh.Bind = Bind.To(bones.Bone($"ring_{i}"));
            Wave(mesh, .75f + .12f * i);
        }
        mesh.Bind = Bind.To(bones.Bone("leaper"));
        Fish(mesh, new(0, -.9f, 0), .30f, Scales, Belly);
    }

    static void Wave(MeshBuilder mesh, float radius)
    {
        const int Points = 28;
        int part = mesh.Here;
        mesh.Glow = .35f;
        mesh.Tube(
            [.. Enumerable.Range(0, Points + 1).Select(i => Direction(i * 360f / Points, 0) * radius + new Vector3(0, .02f, 0))],
            [.. Enumerable.Repeat(.026f, Points + 1)], 4, [.. Enumerable.Repeat(Foam, Points + 1)]);
        mesh.Smooth(part, 80);
        mesh.Glow = 0;
    }

    static void Post(MeshBuilder mesh, Vector3 foot)
    {
        mesh.Bind = Bind.To(0);
        int part = mesh.Here;
        mesh.Tube([foot - new Vector3(0, 1.4f, 0), foot + new Vector3(.02f, .7f, 0), foot + new Vector3(.07f, 1.34f, .02f)], [.075f, .065f, .05f], 6, [WoodDark, Wood, WoodLight]);
        mesh.Smooth(part, 50);
        Fish(mesh, foot + new Vector3(.07f, 1.5f, .02f), .34f, Coral, Ivory);
    }

    /// <summary>Its nose points along +z.</summary>
    static void Fish(MeshBuilder mesh, Vector3 middle, float length, Vector3 back, Vector3 belly)
    {
        int part = mesh.Here;
        mesh.Blob(2, d => middle + d * new Vector3(length * .26f, length * .42f, length), d => d.Z > .86f ? Gold : d.Y > -.1f ? back : belly);
        mesh.Smooth(part, 60);
        foreach (int side in MeshBuilder.Signs)
        {
            Lock.Add(mesh, [middle - new Vector3(0, 0, length * .85f), middle + new Vector3(0, side * length * .2f, -length * 1.2f), middle + new Vector3(0, side * length * .5f, -length * 1.55f)],
                length * .2f, length * .05f, back, belly, Vector3.UnitX);
            mesh.Gem(middle + new Vector3(side * length * .2f, length * .1f, length * .58f), new(length * .07f), WoodDark, WoodDark, WoodDark);
        }
    }
}
