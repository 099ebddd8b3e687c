namespace Ardo.Builder.World;

/// <summary>A layer of grass on a slab of stone, whose edge hangs down in points.</summary>
public static class Sod
{
    /// <summary>Adds the grass. The outline runs from the right end of the back edge around the front to the left end.</summary>
    public static void Lay(MeshBuilder mesh, SeededRandom seededRandom, Vector3[] outline)
    {
        var lift = new Vector3(0, .28f, 0);
        var middle = Average(outline);
        int top = mesh.VertexCount;
        for (int i = 0; i < outline.Length; i++)
            mesh.Triangle(middle + lift * 2.4f, outline[i] + lift, outline[(i + 1) % outline.Length] + lift, Hex(0x8FB552), Hex(0x74A048), Hex(0x74A048));
        mesh.FaceTowards(top, Vector3.UnitY);
        mesh.Smooth(top, 60);
        int fringe = mesh.VertexCount;
        for (int i = 0; i + 1 < outline.Length; i++)
        {
            var (a, b) = (outline[i], outline[i + 1]);
            var outwards = Unit(Vector3.Cross(b - a, Vector3.UnitY));
            if (Vector3.Dot(outwards, (a + b) / 2 - middle) < 0)
                outwards = -outwards;
            int count = Math.Max(1, (int)(Vector3.Distance(a, b) / .62f));
            for (int k = 0; k < count; k++)
            {
                var (p, q) = (Vector3.Lerp(a, b, k / (float)count), Vector3.Lerp(a, b, (k + 1f) / count));
                var drop = (p + q) / 2 + outwards * .22f - new Vector3(0,
                    (seededRandom.Next() < .15f ? seededRandom.Range(1.6f, 3) : seededRandom.Range(.5f, 1.4f)), 0);
                var tint = Mix(Hex(0x4E8A48), Hex(0xA4C456), seededRandom.Next());
                int piece = mesh.VertexCount;
                var wider = (q - p) * .35f;
                mesh.Triangle(p - wider + lift + outwards * .14f, q + wider + lift + outwards * .14f, drop, tint, tint, tint * .72f);
                mesh.FaceTowards(piece, outwards);
            }
        }
        mesh.Smooth(fringe, 10);
    }
}
