/*
 * Builds a pair of leaf wings, or hands over to MoonWings when the content line has "moons". For
 * each side Build binds the mesh to that wing's bone and calls Leaf for every leaf, which works
 * out root, angle and length from the position t along the arc.
 */
namespace Ardo.Builder.World;

/// <summary>Wings made of leaves: on each side, three rows hang from an arc that rises from the shoulder. The upper rows are shorter.</summary>
public static class LeafWings
{
    public static MeshBuilder Build(CreatureRig creature, ContentLine line, Palette palette)
    {
        if (line.Has("moons"))
            return MoonWings.Build(creature, line, palette);
        var (upper, lower, tip) = (palette.Color(line, "upper"), palette.Color(line, "lower"), palette.Color(line, "tip"));
        var mesh = new MeshBuilder();
        foreach (int side in MeshBuilder.Signs)
        {
            int bone = creature.Bone(side > 0 ? "r_wing" : "l_wing");
            mesh.Bind = BoneWeights.To(bone);
            for (int row = 0; row < 3; row++)
            {
                // The rows have 9, 8 and 7 leaves. Dividing i by leaves - 1 makes t run from
                // exactly 0 to 1 in each of them.
                int leaves = 9 - row;
                var color = Mix(lower, upper, row * .5f);
                for (int i = 0; i < leaves; i++)
                    Leaf(mesh, creature.Bones[bone].Position, side, row, i / (leaves - 1f), color, row == 0 ? tip : color * 1.04f);
            }
        }
        return mesh;
    }

    static void Leaf(MeshBuilder mesh, Vector3 shoulder, int side, int row, float t, Vector3 color, Vector3 tip)
    {
        var root = shoulder + new Vector3(side * (.03f + .56f * t), .02f + .36f * MathF.Sin(t * 1.75f), -.05f - .12f * t - .012f * row);
        // Leaves near the shoulder hang almost straight down at -84 degrees, and the outermost one
        // points 12 degrees upwards.
        float angle = Lerp(-84, 12, MathF.Pow(t, 1.25f)) * Degree;
        float length = (.34f + .34f * MathF.Sin(.35f + t * 2.1f)) * (row == 0 ? 1 : row == 1 ? .62f : .34f);
        var d = new Vector3(side * MathF.Cos(angle), MathF.Sin(angle), -.10f) * length;
        HairLock.Add(
            mesh, [root, root + d * .34f, root + d * .72f + new Vector3(0, -.015f, 0), root + d + new Vector3(0, -.05f, 0)], row == 0 ? .074f : .066f, .012f,
            color * .92f, tip, -Vector3.UnitZ);
    }
}
