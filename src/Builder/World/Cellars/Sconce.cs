/*
 * Builds two kinds of lamp around the same lantern model: Build hangs it from a curved pipe on a
 * diamond-shaped wall plate, while Hand puts it under a handle and adds a light of its own.
 */
namespace Ardo.Builder.World;

/// <summary>A wall lamp made of bent pipe. Its back is at z = 0.</summary>
public static class Sconce
{
    public static void Build(MeshBuilder mesh, ContentLine line)
    {
        var dress = CellarColors.Read(line);
        Trim.Slab(mesh, [new(-.3f, 0, 0), new(0, -.62f, 0), new(.3f, 0, 0), new(0, .62f, 0)], Vector3.UnitZ, .14f, dress.MetalLight, dress.Metal);
        mesh.Smooth(0, 20);
        int part = mesh.VertexCount;
        // The pipe leaves the plate, rises and bends over to end at z 1.42. The lantern below uses
        // the same x and z, so moving the last point means moving the lantern.
        mesh.Tube([new(0, -.1f, 0), new(0, -.14f, .55f), new(0, .12f, .92f), new(0, .78f, .95f), new(0, .98f, 1.2f), new(0, .82f, 1.42f)],
            [.12f, .1f, .1f, .09f, .08f, .06f], 6,
            [dress.MetalDark, dress.Metal, dress.Metal, dress.Metal, dress.MetalLight, dress.MetalLight]);
        mesh.Smooth(part, 55);
        Trim.Lantern(mesh, new(0, .40f, 1.42f), 1.9f);
    }

    /// <summary>Adds a hand lantern.</summary>
    public static void Hand(MeshBuilder mesh)
    {
        QuarryColors.Handle(mesh, new(-.2f, .58f, 0), new(.2f, .58f, 0), new(0, .34f, 0), .025f, Gold);
        Trim.Lantern(mesh, new(0, .34f, 0), 1.7f);
        // This light sits above the lantern, at y 1.1 instead of .34.
        mesh.Lamps.Add((new(0, 1.1f, 0), 2.6f));
    }
}
