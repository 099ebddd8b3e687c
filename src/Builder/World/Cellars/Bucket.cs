/*
 * Builds a tilted bucket full of water, the upright chain above it and the stream that runs over
 * its lower side. The bucket, its trim, the water and the handle are made between Push and Pop, in
 * the bucket's own upright coordinates. The chain and the stream come after Pop, so their
 * positions must allow for the tilt.
 */
namespace Ardo.Builder.World;

/// <summary>A bucket as large as a house, which hangs on a chain in the opening of a dungeon's ceiling.</summary>
public static class Bucket
{
    public static void Build(MeshBuilder mesh, ContentLine line)
    {
        var dress = CellarColors.Read(line);
        float chain = line.Number("chain"), falls = line.Number("falls");
        (float Y, float R, Vector3 Color)[] rows =
        [
            (-.16f, 1.06f, dress.MetalLight), (.10f, 1.18f, dress.MetalLight), (.10f, 1.10f, QuarryColors.Green), (1.0f, 1.36f, QuarryColors.Green),
            (1.1f, 1.50f, dress.MetalLight), (1.4f, 1.52f, dress.MetalLight), (1.5f, 1.46f, dress.Metal), (2.5f, 1.72f, dress.Metal * 1.06f),
            (2.56f, 1.90f, dress.MetalLight), (2.86f, 1.92f, dress.MetalLight), (2.86f, 1.66f, dress.MetalDark), (2.5f, 1.60f, dress.MetalDark),
        ];
        // Leans the bucket towards +x: its rim there sinks from 2.86 to about 2.6, which is where
        // the stream begins.
        mesh.Push(Matrix4x4.CreateRotationZ(-7 * Degree));
        mesh.Crisp = true;
        // The rows climb the outside, cross the rim at 2.86 and go down the inside to 2.5, just
        // below the water at 2.72.
        mesh.Loft([.. rows.Select(r => Ring(new(0, r.Y, 0), r.R, r.R, 16))], [.. rows.Select(r => r.Color)], true, false);
        mesh.Crisp = false;
        mesh.Smooth(0, 28);
        for (int i = 0; i < 16; i++)
        {
            var (a, b) = (Direction(i * 22.5f, 0) * 1.525f, Direction(i * 22.5f + 22.5f, 0) * 1.525f);
            Trim.Diamonds(mesh, b + new Vector3(0, 1.25f, 0), a + new Vector3(0, 1.25f, 0), Unit(a + b), .26f, i % 2 == 0 ? Gold : Coral, Ivory, 1);
        }
        // The inside is about 1.64 wide at this height, so a radius of 1.66 hides the water's edge
        // in the wall.
        int water = mesh.VertexCount;
        for (int i = 0; i < 16; i++)
            mesh.Triangle(new(0, 2.72f, 0), Direction(i * 22.5f, 0) * 1.66f + new Vector3(0, 2.72f, 0),
                Direction(i * 22.5f + 22.5f, 0) * 1.66f + new Vector3(0, 2.72f, 0), Hex(0xC8F4EE), Hex(0x6CC4C0), Hex(0x6CC4C0));
        mesh.FaceTowards(water, Vector3.UnitY);
        mesh.Smooth(water, 20);
        QuarryColors.Handle(mesh, new(-1.86f, 2.7f, 0), new(1.86f, 2.7f, 0), new(0, 2.3f, 0), .12f, dress.MetalDark * 1.3f, 12);
        mesh.Pop();
        int links = mesh.VertexCount;
        // Links are .88 high but only .62 apart, so they interlock, each a quarter turn from the
        // last. A chain of 2 gives four links, one of 0 none.
        for (int i = 0; i * .62f < chain; i++)
        {
            float y = 5.0f + i * .62f;
            var (along, across) = i % 2 == 0 ? (Vector3.UnitX, Vector3.UnitZ) : (Vector3.UnitZ, Vector3.UnitX);
            // The seventh point repeats the first and closes the link. The tilt moves the bucket's
            // axis to x = .58 at a height of about 4.7, so the chain hangs over it.
            Vector3[] link = [.. Enumerable.Range(0, 7).Select(k => k * MathF.Tau / 6)
                .Select(a => new Vector3(.58f, y, 0) + along * MathF.Cos(a) * .24f + new Vector3(0, MathF.Sin(a) * .44f, 0))];
            mesh.Tube(link, [.. link.Select(_ => .075f)], 4, [.. link.Select(_ => dress.Metal)], false, false, across);
        }
        mesh.Smooth(links, 60);
        Plumbing.Fall(mesh, new(1.95f, 2.62f, 0), new(2.5f, falls, 0), Vector3.UnitX, .34f, 4, 3);
    }
}
