/*
 * Builds the mesh of a boar that looks along +Z and stands on the ground at Y = 0. Before each
 * part, Build or Leg sets mesh.Bind to the bone that shall move the vertices added next, so the
 * order of these steps matters. The table Body shapes the trunk and also carries the shingles,
 * which Back places just above it. The rig must have the bones body, head and tail, and a thigh
 * and a calf for each leg; otherwise CreatureRig.Bone throws.
 */
namespace Ardo.Builder.World;

/// <summary>A boar whose back is covered with pieces of bark like a roof with shingles.</summary>
public static class Boar
{
    static readonly Vector3 Hide = Hex(0x7A4E48);

    /// <summary>
    /// Cross-sections from the rear to the front: place, height of the centre, half the width and
    /// half the height. Z must rise from row to row, because Back searches and divides by the
    /// difference.
    /// </summary>
    static readonly (float Z, float Y, float X, float Half)[] Body =
    [
        (-.80f, .72f, .10f, .12f), (-.70f, .74f, .26f, .27f), (-.42f, .78f, .345f, .36f), (0, .84f, .375f, .42f),
        (.34f, .86f, .36f, .43f), (.62f, .80f, .27f, .33f), (.74f, .76f, .20f, .25f),
    ];

    public static MeshBuilder Build(CreatureRig creature)
    {
        var mesh = new MeshBuilder { Bind = BoneWeights.To(creature.Bone("body")) };
        mesh.Loft([.. Body.Select(Slice)], [.. Body.Select(_ => Hide)]);
        mesh.Smooth(0, 70);
        // Darkens the belly and lightens the back by height. This comes before the shingles, so
        // that they keep their own colours.
        mesh.Each(0, (ref Vertex v) => v.Color *= Lerp(.62f, 1.12f, SmoothStep(.42f, 1.2f, v.Position.Y)));
        new Scales(Back, (u, _) => new(MathF.Sin(u * Degree), MathF.Cos(u * Degree), 0)).Lay(mesh, Hex(0x8A4A36), Hex(0xD98A4A));
        // Head doesn't choose a bone itself, so it has to be set here.
        mesh.Bind = BoneWeights.To(creature.Bone("head"));
        Head(mesh);
        foreach (string leg in new[] { "fr", "fl", "hr", "hl" })
            Leg(mesh, creature, leg, leg[1] == 'r' ? 1 : -1, leg[0] == 'f' ? .40f : -.48f);
        mesh.Bind = BoneWeights.To(creature.Bone("tail"));
        HairLock.Add(mesh, [new(0, .80f, -.78f), new(0, .84f, -.92f), new(0, .74f, -1.02f), new(0, .60f, -1.04f)], .05f, .04f, Hide, CoralLight,
            -Vector3.UnitZ);
        return mesh;
    }

    static Vector3[] Slice((float Z, float Y, float X, float Half) s) => [.. Enumerable.Range(0, 12).Select(i =>
    {
        // The points begin at positive X and go down first, so the fourth is the lowest. Turning
        // the sign would reverse the order of the ring.
        float a = -i * MathF.Tau / 12;
        return new Vector3(MathF.Cos(a) * s.X, s.Y + MathF.Sin(a) * s.Half, s.Z);
    })];

    /// <summary>
    /// Returns a point of the back: u is the angle from the ridge in degrees, and v runs from 0
    /// near the shoulders to 1 near the tail.
    /// </summary>
    static Vector3 Back(float u, float v)
    {
        float z = Lerp(.60f, -.74f, v);
        // Finds the first section at or in front of z. The clamp makes sure that there is one
        // behind it as well.
        int i = Math.Clamp(Array.FindIndex(Body, b => b.Z >= z), 1, Body.Length - 1);
        var (a, b) = (Body[i - 1], Body[i]);
        float t = (z - a.Z) / (b.Z - a.Z);
        // The factors 1.05 and 1.06 lift the shingles off the hide. For u = 0 and v = .5, z is
        // -.07 and t is .83, which gives a height of .83 + .41 * 1.06, about 1.26.
        return new(MathF.Sin(u * Degree) * Lerp(a.X, b.X, t) * 1.05f, Lerp(a.Y, b.Y, t) + MathF.Cos(u * Degree) * Lerp(a.Half, b.Half, t) * 1.06f, z);
    }

    static void Head(MeshBuilder mesh)
    {
        int part = mesh.VertexCount;
        // The first ring is narrower than the trunk at the same Z, so the neck begins hidden
        // inside the body.
        mesh.Loft(
            [
                Slice((.62f, .78f, .21f, .25f)), Slice((.80f, .76f, .215f, .235f)), Slice((.98f, .69f, .15f, .16f)), Slice((1.13f, .64f, .105f, .105f)),
                Slice((1.16f, .64f, .08f, .08f)),
            ],
            [Hide * .95f, Hide, Hide * 1.05f, Hex(0xC98A78), Hex(0xA8685C)]);
        mesh.Smooth(part, 55);
        new Mask
        {
            Center = new(0, .84f, .86f), Size = new(.20f, .19f, .13f), Marks = Teal, Fire = Hex(0xFF7A3A), Chin = .5f, Brow = .95f, EyeHeight = 0,
            Tilt = -34,
        }.Carve(mesh);
        foreach (int side in MeshBuilder.Signs)
        {
            // Only X is multiplied by the side, so both sides mirror each other.
            HairLock.Add(
                mesh, [new(side * .10f, .61f, 1.04f), new(side * .19f, .60f, 1.12f), new(side * .235f, .70f, 1.16f), new(side * .225f, .86f, 1.12f)],
                .036f, .030f, Mask.Pale * .9f, Mask.Pale, new(side, 0, .3f));
            HairLock.Add(mesh, [new(side * .13f, .94f, .74f), new(side * .22f, 1.03f, .70f), new(side * .27f, 1.11f, .64f)], .065f, .02f, Hide * .9f,
                Hide * 1.2f, Vector3.UnitZ);
        }
    }

    static void Leg(MeshBuilder mesh, CreatureRig creature, string name, int side, float z)
    {
        var hip = new Vector3(side * .22f, .66f, z);
        // Front legs bend slightly forwards at the knee, hind legs backwards.
        float knee = z > 0 ? .02f : -.05f;
        int part = mesh.VertexCount;
        mesh.Bind = BoneWeights.To(creature.Bone(name + "_thigh"));
        mesh.Tube([hip, hip + new Vector3(side * .02f, -.26f, knee)], [.15f, .095f], 8, [Hide * .8f, Hide * .75f]);
        mesh.Bind = BoneWeights.To(creature.Bone(name + "_calf"));
        // The calf begins at a height of .44, while the thigh ends at .40. This overlap covers the
        // joint when the two bones turn.
        mesh.Tube(
            [
                hip + new Vector3(side * .02f, -.22f, knee), hip + new Vector3(side * .02f, -.52f, 0), new(hip.X + side * .02f, .09f, z),
                new(hip.X + side * .02f, 0, z + .01f),
            ],
            [.092f, .062f, .075f, .085f], 8, [Hide * .75f, Hide * .68f, WoodDark * .8f, WoodDark * .7f]);
        mesh.Smooth(part, 60);
    }
}
