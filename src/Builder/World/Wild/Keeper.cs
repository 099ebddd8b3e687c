/*
 * Builds the mesh of a boss monster on the bones of the human skeleton, so that human clips can
 * move it. Build makes one Keeper, lets its part methods append to a single mesh, and returns that
 * mesh. The parts also share the mesh's current settings, such as Bind and Glow, which stay in
 * force until they are changed. The order of calls therefore matters: Trunk must come first
 * because it smooths from vertex 0, and Antler relies on the bone that Head has set.
 */
namespace Ardo.Builder.World;

/// <summary>The boss "Keeper": a creature of bark with a glowing heart between its ribs, a mane of red leaves, and antlers with lanterns.</summary>
public sealed class Keeper
{
    static readonly Vector3 Bark = Hex(0x5A4450);
    static readonly Vector3 Bright = Hex(0x9A6E5E);

    readonly MeshBuilder mesh = new();

    /// <summary>
    /// Each call has its own Keeper and mesh, so units built at the same time do not write into
    /// each other's vertices.
    /// </summary>
    public static MeshBuilder Build()
    {
        var keeper = new Keeper();
        keeper.Trunk();
        keeper.Heart();
        foreach (int side in MeshBuilder.Signs)
        {
            keeper.Arm(side);
            keeper.Leg(side);
        }
        keeper.Mane();
        keeper.Head();
        foreach (int side in MeshBuilder.Signs)
            keeper.Antler(side);
        keeper.Beard();
        // Emptied after the last part, so that no entry left in Lamps, for example by a lantern,
        // goes out with the mesh.
        keeper.mesh.Lamps.Clear();
        return keeper.mesh;
    }

    /// <summary>Adds the torso with wide shoulders and narrow hips.</summary>
    void Trunk()
    {
        (float Y, float X, float Z, int Bone)[] rings =
        [
            (.70f, .17f, .15f, Skeleton.Hips), (.80f, .21f, .18f, Skeleton.Hips), (.92f, .23f, .20f, Skeleton.Spine),
            (1.05f, .31f, .25f, Skeleton.Chest), (1.18f, .34f, .25f, Skeleton.Chest), (1.26f, .20f, .18f, Skeleton.Chest),
        ];
        // Roughens a round ring of 11 points: x is scaled by .94, 1 or 1.06 in turn, and z by .975
        // or 1.025. Rings 3 to 5 also sit .02 further back.
        Vector3[] Gnarled(int i) =>
        [
            .. Ring(new(0, rings[i].Y, i > 2 ? -.02f : 0), rings[i].X, rings[i].Z, 11)
                .Select((p, k) => p * new Vector3(1 + .06f * (k % 3 - 1), 1, 1 + .05f * (k % 2 - .5f))),
        ];
        // The callback sets the bone ring by ring, so the bark stretches between hips, spine and
        // chest when they bend.
        mesh.Loft(
            [.. Enumerable.Range(0, 6).Select(Gnarled)], [.. Enumerable.Range(0, 6).Select(i => Mix(Bark * .8f, Bright, i / 5f))], true, true,
            i => mesh.Bind = BoneWeights.To(rings[i].Bone));
        mesh.Smooth(0, 32);
    }

    void Heart()
    {
        mesh.Bind = BoneWeights.To(Skeleton.Chest);
        int part = mesh.VertexCount;
        var center = new Vector3(0, 1.06f, .222f);
        mesh.Glow = 1;
        foreach (int x in MeshBuilder.Signs)
        {
            foreach (int y in MeshBuilder.Signs)
            {
                // The four triangles share a tip .045 in front and form a diamond .12 wide and .19
                // high. Mirroring reverses the winding of two of them, which is why FaceTowards
                // follows.
                mesh.Triangle(
                    center + new Vector3(0, 0, .045f), center + new Vector3(x * .060f, 0, 0), center + new Vector3(0, y * .095f, 0),
                    Hex(0xFFE9A0), Hex(0xFFB84A), Hex(0xFF9A3A));
            }
        }
        // The ribs come next and would glow too without this.
        mesh.Glow = 0;
        mesh.FaceTowards(part, Vector3.UnitZ);
        mesh.Smooth(part, 10);
        for (int i = 0; i < 3; i++)
        {
            // Each pair of ribs ends at x = .045 on both sides, which leaves a gap of .09 through
            // which the heart shows.
            foreach (int side in MeshBuilder.Signs)
            {
                HairLock.Add(
                    mesh, [new(side * .22f, 1.16f - i * .085f, .13f), new(side * .15f, 1.15f - i * .088f, .225f), new(side * .045f, 1.12f - i * .085f, .262f)],
                    .026f, .022f, Bright, Mask.Pale * .9f, Vector3.UnitZ);
            }
        }
    }

    void Arm(int side)
    {
        // The next two joints are read as upper + 1 and upper + 2, so this depends on the order of
        // the arm bones in Skeleton.
        int upper = side > 0 ? Skeleton.RightUpperArm : Skeleton.LeftUpperArm;
        var (a, b, c) = (Skeleton.Rest(upper), Skeleton.Rest(upper + 1), Skeleton.Rest(upper + 2));
        var outwards = new Vector3(side * .10f, .02f, 0);
        int part = mesh.VertexCount;
        mesh.Bind = BoneWeights.To(upper);
        mesh.Tube([a + new Vector3(side * .02f, .04f, 0), a + outwards - new Vector3(0, .08f, 0), b + outwards - new Vector3(0, .05f, 0)], [.10f, .118f, .090f],
            8, [Bright, Bark * 1.2f, Bark]);
        mesh.Bind = BoneWeights.To(upper + 1);
        // Starts .05 above the elbow, while the upper arm ends .05 below it. The overlap keeps the
        // joint closed when it bends.
        mesh.Tube([b + outwards + new Vector3(0, .05f, 0), Vector3.Lerp(b, c, .5f) + outwards * 1.1f, c + outwards * 1.05f], [.085f, .125f, .135f], 8,
            [Bark, Bright * .9f, Bright]);
        mesh.Bind = BoneWeights.To(upper + 2);
        for (int i = 0; i < 4; i++)
        {
            // Gives -.105, -.035, .035 and .105. The first three place fingers side by side; the
            // fourth is a thumb with its own root on the inner side, and uses z only for its
            // slant.
            float z = (i - 1.5f) * .07f;
            var root = c + outwards * 1.05f + (i == 3 ? new Vector3(-side * .08f, -.04f, .06f) : new Vector3(0, -.04f, z));
            mesh.Tube(
                [root, root + new Vector3(side * .02f, -.13f, z * .4f + .02f), root + new Vector3(-side * .01f, -.24f, z * .5f + .05f)],
                [.055f, .045f, .018f], 6, [Bright, Bright * 1.05f, Mask.Pale * .8f]);
        }
        mesh.Smooth(part, 40);
    }

    /// <summary>Adds a leg with roots as toes.</summary>
    void Leg(int side)
    {
        int thigh = side > 0 ? Skeleton.RightThigh : Skeleton.LeftThigh;
        var (hip, knee, foot) = (Skeleton.Rest(thigh), Skeleton.Rest(thigh + 1), Skeleton.Rest(thigh + 2));
        Vector3 Out(float x, float y, float z) => new(side * x, y, z);
        int part = mesh.VertexCount;
        mesh.Bind = BoneWeights.To(thigh);
        mesh.Tube([hip + Out(.03f, .02f, 0), Vector3.Lerp(hip, knee, .6f) + Out(.04f, 0, .01f), knee + Out(.03f, -.05f, .01f)], [.13f, .118f, .098f], 8,
            [Bark, Bark * 1.1f, Bark]);
        mesh.Bind = BoneWeights.To(thigh + 1);
        mesh.Tube([knee + Out(.03f, .06f, 0), Vector3.Lerp(knee, foot, .6f) + Out(.03f, 0, -.01f), foot + Out(.03f, -.01f, 0)], [.100f, .104f, .12f], 8,
            [Bark, Bright * .9f, Bright * .85f]);
        mesh.Bind = BoneWeights.To(thigh + 2);
        for (int i = 0; i < 4; i++)
        {
            // The toes fan out evenly at -47.25, -15.75, 15.75 and 47.25 degrees.
            var d = Direction((i - 1.5f) * 31.5f, 0);
            var ankle = foot + Out(.03f, 0, 0);
            mesh.Tube([ankle, ankle + d * .12f - new Vector3(0, .045f, 0), ankle + d * .21f - new Vector3(0, .075f, 0)], [.075f, .05f, .02f], 6,
                [Bright * .85f, Bright, Bark]);
        }
        mesh.Smooth(part, 40);
    }

    void Mane()
    {
        // Bound to the chest and not to the head, so the leaves stay on the shoulders when the
        // head turns.
        mesh.Bind = BoneWeights.To(Skeleton.Chest);
        Foliage.Grow(
            mesh, new SeededRandom(12),
            [
                (new(0, 1.30f, -.16f), .25f), (new(.27f, 1.26f, -.06f), .17f), (new(-.27f, 1.26f, -.06f), .17f),
                (new(0, 1.10f, -.24f), .20f), (new(.15f, 1.36f, -.12f), .15f), (new(-.15f, 1.36f, -.12f), .15f),
            ],
            new(Hex(0x7A2F4A), Hex(0xD9603F), Hex(0xFFC25A)), .125f, 1000, 0, .95f);
    }

    void Head()
    {
        mesh.Bind = BoneWeights.To(Skeleton.Head);
        int part = mesh.VertexCount;
        mesh.Ball(new(0, 1.36f, .10f), new(.13f, .14f, .14f), 2, Bark);
        // Done before the mask is carved, because the mask has sharper edges and smooths itself.
        mesh.Smooth(part, 180);
        new Mask
        {
            Center = new(0, 1.35f, .17f), Size = new(.165f, .235f, .11f), Marks = Teal, Fire = Hex(0xFFB23A), Chin = .42f, Brow = .95f, EyeHeight = .16f,
            Tilt = 8,
        }.Carve(mesh);
    }

    /// <summary>
    /// Sets no bone of its own: Head has bound the mesh to the head, and Carve leaves Bind alone.
    /// </summary>
    void Antler(int side)
    {
        Vector3 At(float x, float y, float z) => new(side * x, y, z);
        // The side branches start at these points of the main beam, so they stay attached when a
        // point is moved.
        var (fork, bend, high) = (At(.24f, 1.64f, .06f), At(.40f, 1.72f, .02f), At(.50f, 1.90f, .04f));
        int part = mesh.VertexCount;
        mesh.Tube([At(.09f, 1.50f, .12f), fork, bend, high, At(.48f, 2.10f, .10f)], [.042f, .036f, .030f, .022f, .008f], 7,
            [Bright, Bright * 1.1f, Mask.Pale * .8f, Mask.Pale * .9f, Mask.Pale]);
        mesh.Tube([fork, fork + At(0, .16f, .06f), fork + At(-.05f, .29f, .08f)], [.028f, .02f, .006f], 6, [Bright * 1.1f, Mask.Pale * .85f, Mask.Pale]);
        mesh.Tube([bend, bend + At(.14f, .06f, .03f), bend + At(.26f, .16f, .05f)], [.026f, .018f, .006f], 6, [Mask.Pale * .8f, Mask.Pale * .9f, Mask.Pale]);
        mesh.Tube([high, high + At(-.09f, .11f, .02f), high + At(-.13f, .22f, .03f)], [.02f, .014f, .005f], 6, [Mask.Pale * .9f, Mask.Pale, Mask.Pale]);
        mesh.Smooth(part, 60);
        // The second hook must lie on the side branch from "bend": at x = .22 that branch is near
        // y = .127, and the hook is at .12.
        foreach (var (hook, length) in new[] { (bend + At(.03f, -.02f, 0), .12f), (bend + At(.22f, .12f, .04f), .16f) })
        {
            int thread = mesh.VertexCount;
            mesh.Rod(hook, hook - new Vector3(0, length, 0), .005f, 3, WoodDark, false);
            mesh.Smooth(thread, 180);
            Trim.Lantern(mesh, hook - new Vector3(0, length + .085f, 0), .33f);
        }
    }

    void Beard()
    {
        for (int i = -2; i <= 2; i++)
        {
            // The weights follow the height: SmoothStep gives about .95 at the root (1.16) and .07
            // at the middle tip (.95), so the beard passes gradually from one bone to the other.
            HairLock.Add(
                mesh, [new(i * .05f, 1.16f, .26f), new(i * .06f, 1.06f, .30f), new(i * .055f, .95f + .03f * MathF.Abs(i), .29f)],
                .030f, .014f, Hex(0x7A9A4A), Hex(0xC9D05C), Vector3.UnitZ, y => new(Skeleton.Head, Skeleton.Chest, SmoothStep(.9f, 1.2f, y)));
        }
    }
}
