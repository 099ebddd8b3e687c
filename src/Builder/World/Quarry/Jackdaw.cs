/*
 * Models a small bird from a shared body and two kinds of wings. Build and Perch make a sitting
 * bird with folded wings and legs, while Flock makes three flying ones with spread wings for an
 * animated rig. Both ways push a transform, call Body with a different slope and pop the transform
 * at the end. In flight, the builder's Bind setting decides which bone the next vertices follow,
 * so it must change before each part is added.
 */
namespace Ardo.Builder.World;

/// <summary>A jackdaw: black, with a grey neck and light eyes.</summary>
public static class Jackdaw
{
    static readonly Vector3 Soot = Hex(0x2C2840), Scarf = Hex(0xA8A2B8), Beak = Hex(0x1E1A28);

    public static void Build(MeshBuilder mesh, ContentLine line)
    {
        Perch(mesh, Vector3.Zero, Vector3.UnitZ, line.Number("size", 1.1f));
    }

    /// <summary>Adds a sitting jackdaw with its feet at "at", facing "front".</summary>
    public static void Perch(MeshBuilder mesh, Vector3 at, Vector3 front, float size)
    {
        // Atan2 gives radians, and dividing by Degree turns them into degrees: UnitZ gives 0 and
        // UnitX gives 90. The height of "front" has no effect.
        var yaw = MathF.Atan2(front.X, front.Z) / Degree;
        mesh.Push(Placed(at, yaw, size));
        int part = mesh.VertexCount;
        Body(mesh, 38);
        foreach (int side in MeshBuilder.Signs)
        {
            // the folded wings, which cross above the tail
            mesh.Triangle(new(side * .12f, .34f, .06f), new(side * .135f, .16f, -.05f), new(side * .02f, .06f, -.36f), Soot * 1.5f, Soot, Soot * .8f);
            // The same triangle with its last two corners and colours swapped, so that the wing
            // can be seen from both sides.
            mesh.Triangle(new(side * .12f, .34f, .06f), new(side * .02f, .06f, -.36f), new(side * .135f, .16f, -.05f), Soot * 1.5f, Soot * .8f, Soot);
            mesh.Rod(new(side * .045f, .14f, .0f), new(side * .045f, 0, .02f), .012f, 3, Beak, false);
        }
        mesh.Smooth(part, 45);
        mesh.Pop();
    }

    static void Body(MeshBuilder mesh, float rise)
    {
        // The body is first turned around the origin and then lifted, so a larger rise lifts the
        // chest (positive z) and lowers the tail.
        var up = Matrix4x4.CreateRotationX(-rise * Degree) * Matrix4x4.CreateTranslation(0, .22f, 0);
        mesh.Push(up);
        Vector3[] Slice(float z, float x, float y, float lift = 0) =>
            [.. Enumerable.Range(0, 7).Select(i => -i * MathF.Tau / 7).Select(a => new Vector3(MathF.Cos(a) * x, MathF.Sin(a) * y + lift, z))];
        mesh.Loft([Slice(-.40f, .05f, .012f), Slice(-.22f, .06f, .03f), Slice(-.12f, .11f, .10f), Slice(.05f, .13f, .125f), Slice(.17f, .09f, .09f)],
            [Soot, Soot, Soot * 1.1f, Soot * 1.2f, Scarf]);
        mesh.Pop();
        // The head is added after the pop so that it stays level, and its place along the sloping
        // body is worked out here. A rise of 38 gives y = 0.37 and z = 0.17, and a rise of 4 gives
        // 0.24 and 0.22. Keep this in step with the transform above.
        float y = .22f + MathF.Sin(rise * Degree) * .24f;
        float z = MathF.Cos(rise * Degree) * .22f;
        mesh.Ball(new(0, y + .02f, z), new(.095f, .09f, .105f), 1, Scarf * .9f);
        mesh.Ball(new(0, y + .055f, z + .022f), new(.082f, .066f, .088f), 1, Soot);
        mesh.Loft([[new(.03f, y + .02f, z + .09f), new(0, y + .055f, z + .09f), new(-.03f, y + .02f, z + .09f)],
            [new(.004f, y + .008f, z + .21f), new(0, y + .012f, z + .21f), new(-.004f, y + .008f, z + .21f)]], [Beak, Beak * 1.3f]);
        foreach (int side in MeshBuilder.Signs)
            mesh.Ball(new(side * .074f, y + .05f, z + .055f), new(.014f, .022f, .022f), 0, Hex(0xDCEBF2));
    }

    /// <summary>Builds three jackdaws that fly in circles. Each has a bone of its own, and one for each wing.</summary>
    public static MeshBuilder Flock(CreatureRig creature)
    {
        var mesh = new MeshBuilder();
        foreach (string name in new[] { "one", "two", "three" })
            Fly(mesh, creature, name);
        return mesh;
    }

    static void Fly(MeshBuilder mesh, CreatureRig creature, string name)
    {
        int bird = creature.Bone(name);
        // The body's axis is 0.22 above its feet, and 0.22 * 1.35 is about 0.3, so this offset
        // puts the axis at the height of the bone.
        mesh.Push(Placed(creature.Bones[bird].Position - new Vector3(0, .3f, 0), 180, 1.35f));
        int part = mesh.VertexCount;
        mesh.Bind = BoneWeights.To(bird);
        Body(mesh, 4);
        foreach (int side in MeshBuilder.Signs)
        {
            // The model is turned by 180 degrees when it is written, so its left and right are swapped.
            mesh.Bind = BoneWeights.To(creature.Bone(name + (side > 0 ? "_left" : "_right")));
            Vector3 P(float x, float z) => new(side * (.07f + x), .27f, z);
            foreach (bool top in new[] { true, false })
            {
                // Each face of the wing has its own vertices, so the two can differ in tint and be
                // turned in opposite directions.
                int wing = mesh.VertexCount;
                var tint = top ? Soot * 1.25f : Soot * .8f;
                mesh.Quad(P(0, .12f), P(.32f, .16f), P(.30f, -.14f), P(0, -.12f), tint);
                mesh.Triangle(P(.32f, .16f), P(.66f, .02f), P(.30f, -.02f), tint);
                mesh.Triangle(P(.31f, .02f), P(.60f, -.12f), P(.30f, -.14f), tint);
                mesh.FaceTowards(wing, top ? Vector3.UnitY : -Vector3.UnitY);
            }
        }
        // Back to bone 0, so that nothing added later follows the last wing.
        mesh.Bind = BoneWeights.To(0);
        mesh.Smooth(part, 40);
        mesh.Pop();
    }
}
