/*
 * Builds a fishing place from a post, three rings and two fish, each FishBody made from a child of
 * the line. mesh.Bind stays in force for what is added next, so each part's bone is set before its
 * geometry. The rig must have the bones ring_1 to ring_3 and leaper.
 */
namespace Ardo.Builder.World;

/// <summary>Marks a place where players can fish: rings on the water, a post with a carved fish, and a real fish below the surface.</summary>
public static class FishingSpot
{
    static readonly Vector3 Foam = Hex(0xD8F2F4);

    public static void Build(MeshBuilder mesh, CreatureRig bones, ContentLine line)
    {
        // First throws if the line has no carved child; the same goes for the living one below.
        Post(mesh, new(1.5f, 0, .5f), new(line.Children.First(fish => fish.Word(0) == "carved")));
        for (int i = 1; i <= 3; i++)
        {
            mesh.Bind = BoneWeights.To(bones.Bone($"ring_{i}"));
            Wave(mesh, .75f + .12f * i);
        }
        mesh.Bind = BoneWeights.To(bones.Bone("leaper"));
        new FishBody(line.Children.First(fish => fish.Word(0) == "living")).Add(mesh, bones.Bones[bones.Bone("leaper")].Position);
    }

    static void Wave(MeshBuilder mesh, float radius)
    {
        const int Points = 28;
        int part = mesh.VertexCount;
        mesh.Glow = .5f;
        // The last of the 29 points repeats the first, at 360°, which closes the ring.
        mesh.Tube(
            [.. Enumerable.Range(0, Points + 1).Select(i => Direction(i * 360f / Points, 0) * radius + new Vector3(0, .02f, 0))],
            [.. Enumerable.Repeat(.05f, Points + 1)], 4, [.. Enumerable.Repeat(Foam, Points + 1)]);
        mesh.Smooth(part, 80);
        mesh.Glow = 0;
    }

    static void Post(MeshBuilder mesh, Vector3 foot, FishBody sign)
    {
        mesh.Bind = BoneWeights.To(0);
        int part = mesh.VertexCount;
        mesh.Tube([foot - new Vector3(0, 1.4f, 0), foot + new Vector3(.02f, .7f, 0), foot + new Vector3(.07f, 1.34f, .02f)], [.075f, .065f, .05f], 6,
            [WoodDark, Wood, WoodLight]);
        mesh.Smooth(part, 50);
        sign.Add(mesh, foot + new Vector3(.07f, 1.46f, .02f));
    }
}
