/*
 * Builds the cat, the sprig in its mouth and the open book beneath it as one mesh. Build sets Bind
 * before each group of parts, while Tail switches bones along its length and the leg helper binds
 * its own halves. Most parts use model coordinates directly; the sprig starts at its bone's
 * position, and the book is drawn around its own origin and moved to its bone by a pushed matrix.
 */
namespace Ardo.Builder.World;

/// <summary>A soot-black cat with a chimney brush as its tail and glowing ears, sitting on a book.</summary>
public static class SootCat
{
    static readonly Vector3 Dark = Hex(0x2E2946), Light = Hex(0x5E5686), Hood = Hex(0xCFC6DC), Ember = Hex(0xFFB24A);

    public static MeshBuilder Build(CreatureRig creature)
    {
        var mesh = new MeshBuilder { Bind = BoneWeights.To(creature.Bone("body")) };
        QuadrupedBody.Trunk(mesh,
            [
                (new(0, .28f, -.21f), .04f, .04f), (new(0, .285f, -.17f), .095f, .095f), (new(0, .30f, -.02f), .11f, .105f),
                (new(0, .285f, .12f), .095f, .10f), (new(0, .33f, .19f), .055f, .06f),
            ],
            Dark, Light);
        // The four tufts run backwards from z .10 to -.14, and each tip is .01 lower than the one
        // before.
        for (int i = 0; i < 4; i++)
        {
            float z = .10f - i * .08f;
            HairLock.Add(mesh, [new(0, .375f, z + .02f), new(0, .43f - .01f * i, z - .05f)], .05f, .03f, Light, Light * 1.15f, Vector3.UnitY);
        }
        foreach (int side in MeshBuilder.Signs)
            HairLock.Add(mesh, [new(side * .03f, .37f, .20f), new(side * .035f, .30f, .245f), new(side * .01f, .22f, .22f)], .05f, .02f, Light * 1.1f,
                Light * 1.35f, Vector3.UnitZ);

        Tail(mesh, creature);
        mesh.Bind = BoneWeights.To(creature.Bone("head"));
        Head(mesh, creature);
        foreach (string leg in new[] { "fr", "fl", "hr", "hl" })
        {
            QuadrupedBody.Leg(mesh, creature, leg, .050f, Mix(Dark, Light, .6f), Light);
            AnimalFaces.Paw(mesh, creature, leg, new(.042f, .030f, .054f), Hood);
        }
        // The leg helper has moved Bind to a calf, so the sprig needs its own bone set here.
        mesh.Bind = BoneWeights.To(creature.Bone("herb"));
        var mouth = creature.Bones[creature.Bone("herb")].Position;
        // Each pair gives a leaf's end relative to the mouth: two leaves leave it on the +X side
        // and a shorter one on the other.
        foreach (var (x, y) in new[] { (.15f, .035f), (.17f, -.025f), (-.09f, -.005f) })
            HairLock.Add(mesh, [mouth, mouth + new Vector3(x * .55f, y, .015f), mouth + new Vector3(x, y, -.005f)], .030f, .010f, Hex(0x5E9E45),
                Hex(0xC3D45C), Vector3.UnitZ);
        mesh.Bind = BoneWeights.To(creature.Bone("book"));
        // Book works with coordinates around 0, so the matrix brings it to the bone. Pop has to
        // follow, or whatever is added later would be shifted as well.
        mesh.Push(Matrix4x4.CreateTranslation(creature.Bones[creature.Bone("book")].Position));
        Book(mesh);
        mesh.Pop();
        return mesh;
    }

    static void Head(MeshBuilder mesh, CreatureRig creature)
    {
        QuadrupedBody.Trunk(mesh,
            [
                (new(0, .49f, .08f), .06f, .05f), (new(0, .49f, .12f), .13f, .105f), (new(0, .485f, .20f), .15f, .12f), (new(0, .47f, .28f), .115f, .095f),
                (new(0, .455f, .325f), .055f, .045f),
            ],
            Dark * 1.1f, Light);
        int nose = mesh.VertexCount;
        mesh.Ball(new(0, .462f, .333f), new(.017f, .012f, .012f), 0, CoralLight);
        mesh.Smooth(nose, 180);
        AnimalFaces.Eyes(mesh, creature, new(.068f, .502f, .294f), new(.42f, .22f, 1), .036f, .040f, Ember, Hood);
        foreach (int side in MeshBuilder.Signs)
        {
            HairLock.Add(mesh, [new(side * .085f, .56f, .18f), new(side * .115f, .65f, .17f), new(side * .135f, .725f, .155f)], .078f, .026f, Light,
                Dark * 1.2f, Vector3.UnitZ);
            // The inner ear sits about .03 in front of the outer one and ends lower, at y .69
            // instead of .725, so a dark rim stays visible around it.
            HairLock.Add(mesh, [new(side * .088f, .575f, .208f), new(side * .113f, .64f, .198f), new(side * .128f, .69f, .184f)], .046f, .014f, Coral,
                Ember, Vector3.UnitZ);
            HairLock.Add(mesh, [new(side * .11f, .47f, .22f), new(side * .18f, .455f, .19f), new(side * .235f, .475f, .15f)], .05f, .022f, Light,
                Light * 1.3f, Vector3.UnitZ);
            HairLock.Add(mesh, [new(side * .10f, .44f, .22f), new(side * .155f, .41f, .20f), new(side * .195f, .405f, .17f)], .04f, .02f, Light * .9f,
                Light * 1.2f, Vector3.UnitZ);
        }
    }

    /// <summary>Adds the tail: a wire that ends in a ball of bristles.</summary>
    static void Tail(MeshBuilder mesh, CreatureRig creature)
    {
        int part = mesh.VertexCount, low = creature.Bone("tail"), high = creature.Bone("brush");
        // One bone for each ring of the wire: the lower two follow the tail and the upper two the
        // brush, so the bend falls between them.
        int[] bones = [low, low, high, high];
        mesh.Tube(
            [new(0, .33f, -.18f), new(0, .44f, -.275f), new(0, .56f, -.29f), new(0, .70f, -.26f)], [.026f, .020f, .016f, .016f], 6,
            [Light, Dark * 1.2f, Dark * 1.2f, Dark],
            ring: i => mesh.Bind = BoneWeights.To(bones[i]));
        mesh.Smooth(part, 70);
        mesh.Bind = BoneWeights.To(high);
        // This is the last point of the wire, repeated by hand; if the wire is moved, the bristles
        // stay behind unless this changes too.
        var middle = new Vector3(0, .70f, -.26f);
        for (int row = 0; row < 4; row++)
        {
            // The last row is the steepest, and its circle is smaller, so half as many bristles
            // fill it.
            int count = row == 3 ? 5 : 10;
            for (int i = 0; i < count; i++)
            {
                // The rows are tilted at -34, -4, 26 and 56 degrees. The half step for each row
                // turns row 1 by 18 degrees, so its bristles stand in the gaps of row 0.
                var d = Direction((i + row * .5f) * 360f / count, row * 30 - 34);
                HairLock.Add(mesh, [middle + d * .01f, middle + d * .115f], .040f, .026f, Dark * 1.2f, row == 2 ? CoralLight : Light * 1.25f, Vector3.UnitY);
            }
        }
    }

    static void Book(MeshBuilder mesh)
    {
        foreach (int side in MeshBuilder.Signs)
        {
            int part = mesh.VertexCount;
            // The covers start at x -.01 on their own side and so overlap at the spine, while the
            // pages start at .003 and leave a narrow fold.
            mesh.Box(new(side * .155f, .009f, 0), new(.165f, .009f, .215f), 1, 1, Coral, Coral);
            mesh.Box(new(side * .145f, .034f, 0), new(.142f, .018f, .195f), 1, 1, Ivory * .86f, Ivory);
            mesh.Smooth(part, 30);
            // The four lines of print lie at y .0535, just above the pages' top at .052, so that
            // the surfaces don't flicker through each other. The last line ends at .14 instead of
            // .25, like the end of a paragraph.
            for (int i = 0; i < 4; i++)
                mesh.Quad(new(side * .04f, .0535f, .15f - i * .055f), new(side * (i == 3 ? .14f : .25f), .0535f, .15f - i * .055f),
                    new(side * (i == 3 ? .14f : .25f), .0535f, .135f - i * .055f), new(side * .04f, .0535f, .135f - i * .055f), Navy);
            // The 24 stands for the four quads just added, at six vertices each, and has to change
            // with the number of lines. Mirroring by side reverses the winding, so the quads are
            // turned upwards here.
            mesh.FaceTowards(mesh.VertexCount - 24, Vector3.UnitY);
            mesh.Smooth(mesh.VertexCount - 24, 30);
        }
    }
}
