/*
 * Builds a sitting frog that looks towards +z, out of pieces bound to the bones body, throat,
 * head, l_arm and r_arm. The coordinates are fixed numbers and do not come from the rig, so the
 * rest pose of its bones has to suit them. Bind is switched before each group of pieces, and
 * pieces are smoothed from their own first vertex, which keeps earlier ones out of the step.
 */
namespace Ardo.Builder.World;

/// <summary>A frog that sits upright with raised hands, as if about to clap.</summary>
public static class Frog
{
    static readonly Vector3 Back = Hex(0x4E9A58);
    static readonly Vector3 Bright = Hex(0x9CCB5A);
    static readonly Vector3 Belly = Hex(0xF4E8B8);

    public static MeshBuilder Build(CreatureRig creature)
    {
        var mesh = new MeshBuilder { Bind = BoneWeights.To(creature.Bone("body")) };
        int part = mesh.VertexCount;
        Vector3[] Slice(float y, float x, float z, float ahead) => Ring(new(0, y, ahead), x, z, 12);
        mesh.Loft(
            [
                Slice(.03f, .10f, .09f, -.02f), Slice(.07f, .165f, .145f, -.015f), Slice(.16f, .17f, .145f, 0), Slice(.25f, .135f, .115f, .02f),
                Slice(.31f, .10f, .09f, .035f),
            ],
            [Back * .7f, Back * .85f, Back, Back * 1.1f, Bright]);
        mesh.Smooth(part, 70);
        // Needs the normals from Smooth, and must run before the legs are added, since it covers
        // all vertices from part on. A normal z above .55 means within about 57° of straight
        // ahead; the height test leaves the lowest ring, at .03, in its own colour.
        mesh.Each(part, (ref Vertex v) => v.Color = v.Normal.Z > .55f && v.Position.Y > .05f ? Belly : v.Color);
        // folded thighs at the sides, and long feet
        foreach (int side in MeshBuilder.Signs)
        {
            int leg = mesh.VertexCount;
            mesh.Tube([new(side * .11f, .08f, -.08f), new(side * .20f, .13f, .02f), new(side * .205f, .075f, .12f)], [.07f, .075f, .035f], 8,
                [Back * .8f, Back * 1.05f, Back * .9f]);
            for (int i = -1; i <= 1; i++)
                mesh.Tube([new(side * .20f, .03f, .10f), new(side * (.22f + i * .05f), .018f, .23f - .02f * MathF.Abs(i))], [.028f, .014f], 5,
                    [Back * .9f, Bright]);
            mesh.Smooth(leg, 70);
        }
        mesh.Bind = BoneWeights.To(creature.Bone("throat"));
        int throat = mesh.VertexCount;
        mesh.Ball(new(0, .30f, .085f), new(.10f, .065f, .075f), 1, Belly);
        mesh.Smooth(throat, 180);

        mesh.Bind = BoneWeights.To(creature.Bone("head"));
        QuadrupedBody.Trunk(mesh,
            [
                (new(0, .36f, -.09f), .05f, .03f), (new(0, .365f, -.05f), .13f, .06f), (new(0, .365f, .05f), .165f, .072f),
                (new(0, .35f, .14f), .12f, .05f), (new(0, .345f, .185f), .05f, .02f),
            ],
            Belly * .96f, Bright);
        foreach (int side in MeshBuilder.Signs)
        {
            int lid = mesh.VertexCount;
            mesh.Ball(new(side * .092f, .435f, .045f), new(.052f, .052f, .052f), 1, Bright * 1.04f);
            mesh.Smooth(lid, 180);
            QuadrupedBody.Eyes(mesh, new(.112f, .442f, .075f), .031f);
        }
        int mouth = mesh.VertexCount;
        // Six points, six radii and six colours, one of each per ring. The path keeps just outside
        // the head, .189 against .185 in front, and its ends lie .028 higher than the middle,
        // which makes a smile.
        mesh.Tube(
            [
                new(-.166f, .374f, .04f), new(-.123f, .352f, .143f), new(-.053f, .346f, .189f), new(.053f, .346f, .189f), new(.123f, .352f, .143f),
                new(.166f, .374f, .04f),
            ],
            [.005f, .010f, .010f, .010f, .010f, .005f], 4, [.. Enumerable.Repeat(Hex(0x2F5A48), 6)]);
        mesh.Smooth(mouth, 60);
        foreach (int side in MeshBuilder.Signs)
        {
            mesh.Bind = BoneWeights.To(creature.Bone(side > 0 ? "r_arm" : "l_arm"));
            int arm = mesh.VertexCount;
            mesh.Tube([new(side * .12f, .25f, .03f), new(side * .165f, .20f, .12f), new(side * .14f, .225f, .23f)], [.034f, .026f, .022f], 6,
                [Back, Back * 1.1f, Bright]);
            // The fingers fan out in height, not sideways, so the palms face each other; the tips
            // at x = .125 leave .25 between the hands.
            for (int i = -1; i <= 1; i++)
                mesh.Tube([new(side * .14f, .225f, .225f), new(side * .125f, .25f + i * .045f, .30f - .015f * MathF.Abs(i))], [.022f, .017f], 5,
                    [Bright, Bright * 1.08f]);
            mesh.Smooth(arm, 70);
        }
        return mesh;
    }
}
