namespace Ardo.Builder.World;

/// <summary>Plants that players can harvest: wild reeds and berries, and the garden beds of the town with their crops.</summary>
public static class HarvestPlants
{
    /// <summary>Factor by which crops are larger than in reality, because they are seen from above and from some distance.</summary>
    const float Lush = 1.5f;

    static readonly Vector3 Leaf = Hex(0x4C8E4E), Soil = Hex(0x5A3E2E);

    /// <summary>Builds a clump of reeds with a sheet of paper on each stalk.</summary>
    public static void Reed(MeshBuilder mesh, CreatureRig bones)
    {
        var seededRandom = new SeededRandom(7);
        int stalks = bones.Bone("stalk"), sheets = bones.Bone("blossom");
        for (int i = 0; i < 11; i++)
        {
            var d = Direction(i * 137, 0);
            float height = seededRandom.Range(.9f, 1.35f);
            Vector3 foot = d * seededRandom.Range(.03f, .22f), top = foot * 1.7f + new Vector3(0, height, 0);
            mesh.Bind = BoneWeights.To(stalks);
            int part = mesh.VertexCount;
            mesh.Tube([foot, (foot + top) / 2, top], [.014f, .012f, .007f], 4, [Leaf * .8f, Hex(0x8FB06A), Hex(0xC9C88A)]);
            mesh.Smooth(part, 70);
            mesh.Bind = BoneWeights.To(sheets);
            HairLock.Add(mesh, [top - new Vector3(0, .10f, 0), top + new Vector3(0, .06f, 0) + d * .03f, top + new Vector3(0, .24f, 0) + d * .10f], .06f, .008f,
                Ivory * .85f, Ivory, d);
        }
    }

    /// <summary>Builds a low bush with glowing berries.</summary>
    public static void Berries(MeshBuilder mesh, CreatureRig bones)
    {
        mesh.Bind = BoneWeights.To(bones.Bone("stalk"));
        for (int i = 0; i < 14; i++)
        {
            var d = Direction(i * 137, 20 + i % 3 * 22);
            HairLock.Add(mesh, [new(0, .05f, 0), d * .22f + new Vector3(0, .10f, 0), d * .42f + new Vector3(0, .08f, 0)], .10f, .012f, Leaf * .65f,
                Hex(0x7FB87A), Vector3.UnitY);
        }
        (mesh.Bind, mesh.Glow) = (BoneWeights.To(bones.Bone("blossom")), .9f);
        for (int i = 0; i < 13; i++)
            mesh.Ball(Direction(i * 137 + 40, 15 + i * 5) * .34f + new Vector3(0, .12f, 0), new(.045f, .05f, .045f), 1,
                i % 3 == 0 ? Hex(0xE8FFC0) : Hex(0xA8F0A0));
    }

    /// <summary>Builds a garden bed: a wooden frame with furrows.</summary>
    public static void Bed(MeshBuilder mesh)
    {
        mesh.Box(new(0, .07f, 0), new(.92f, .09f, .62f), .98f, .98f, Soil * .7f, Soil);
        for (int i = -2; i <= 2; i++)
            mesh.Tube([new(i * .34f, .12f, -.54f), new(i * .34f, .13f, 0), new(i * .34f, .12f, .54f)], [.06f, .08f, .06f], 6, [Soil, Soil * 1.25f, Soil]);
        foreach (int side in MeshBuilder.Signs)
        {
            mesh.Beam(new(-1, .12f, side * .66f), new(1, .12f, side * .66f), .12f, .035f, Vector3.UnitY, WoodDark, WoodLight);
            mesh.Beam(new(side * .98f, .12f, -.66f), new(side * .98f, .12f, .66f), .12f, .035f, Vector3.UnitY, Wood, WoodLight);
        }
        mesh.Smooth(0, 35);
    }

    /// <summary>
    /// Builds the crop of a garden bed, with bones for its growth from sprouts to ripe plants. "fruit" is the size of a fruit, and "count" the number of fruits
    /// on each plant. "high" and "wide" give the positions of the fruits, "leaves" and "reach" the number and length of the leaves.
    /// </summary>
    public static void Crop(MeshBuilder mesh, CreatureRig bones, ContentLine line)
    {
        Vector3 color = new Palette().Color(line, "color"), green = new Palette().Color(line, "leaf", "5A9A4E"),
            size = line.Vector("fruit") * Lush;
        float high = line.Number("high") * Lush, wide = line.Number("wide") * Lush, reach = line.Number("reach", .24f) * Lush, glow = line.Number("glow", 0);
        int count = (int)line.Number("count", 1), leaves = (int)line.Number("leaves", 6);
        foreach (var place in (ReadOnlySpan<Vector3>)[new(-.62f, .19f, -.26f), new(0, .19f, -.30f), new(.62f, .19f, -.26f), new(-.62f, .19f, .28f),
            new(0, .19f, .24f), new(.62f, .19f, .28f)])
        {
            float turn = place.X * 90 + place.Z * 200;
            mesh.Glow = 0;
            mesh.Bind = BoneWeights.To(bones.Bone("sprout"));
            foreach (int side in MeshBuilder.Signs)
            {
                var d = Direction(turn, 0) * side;
                HairLock.Add(mesh, [place, place + d * .08f + new Vector3(0, .14f, 0), place + d * .22f + new Vector3(0, .17f, 0)], .08f, .008f, green,
                    green * 1.5f, Vector3.UnitY);
            }
            mesh.Bind = BoneWeights.To(bones.Bone("plant"));
            for (int i = 0; i < leaves; i++)
            {
                var d = Direction(turn + i * 360f / leaves, 0) * reach;
                HairLock.Add(mesh, [place, place + d * .5f + new Vector3(0, reach * .55f, 0), place + d + new Vector3(0, reach * .35f, 0)], reach * .3f, .010f,
                    green * .75f, green * 1.35f, Vector3.UnitY);
            }
            if (high > .2f)
            {
                int stalk = mesh.VertexCount;
                mesh.Tube([place, place + new Vector3(.02f, high / 2, 0), place + new Vector3(0, high, 0)], [.018f, .014f, .008f], 4,
                    [green * .8f, green, green * 1.2f]);
                mesh.Smooth(stalk, 70);
            }
            (mesh.Bind, mesh.Glow) = (BoneWeights.To(bones.Bone("fruit")), glow);
            for (int i = 0; i < count; i++)
            {
                var d = Direction(turn + i * 137, 0) * wide;
                var center = place + d + new Vector3(0, high * (1 - .35f * i / count), 0);
                if (count > 1)
                {
                    mesh.Gem(center, size, color * .8f, color * 1.1f, color);
                    continue;
                }
                int ball = mesh.VertexCount;
                mesh.Ball(center, size, 1, color);
                mesh.Smooth(ball, 60);
            }
        }
    }
}
