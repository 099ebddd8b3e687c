namespace Ardo.Builder.World;

public sealed partial class ClothesBuilder
{
    void Vest(ContentLine r)
    {
        var c = Color(r);
        float middle = (body.Waist + body.Chest) / 2;
        int part = mesh.VertexCount;
        mesh.Loft(
            [
                BodyRing(.885f, .131f * body.Waist, .101f * body.Waist), BodyRing(.97f, .146f * middle, .112f * body.Chest, .004f),
                BodyRing(1.055f, .171f * body.Chest, .122f * body.Chest, .004f), BodyRing(1.125f, .177f * body.Shoulders, .114f * body.Chest),
                BodyRing(1.18f, .156f * body.Shoulders, .097f, -.004f),
            ],
            [c * .85f, c * .92f, c, c * 1.04f, c * 1.08f], false, false, i => mesh.Bind = i switch
            {
                0 => new(Skeleton.Spine, Skeleton.Hips, .5f),
                1 => new(Skeleton.Spine, Skeleton.Chest, .5f),
                _ => BoneWeights.To(Skeleton.Chest),
            });
        mesh.Smooth(part, 60);
    }

    /// <summary>Adds a collar that stands up behind the head.</summary>
    void HighCollar(ContentLine r)
    {
        var (c, trim) = (Color(r), Color(r, "trim", "gold"));
        int part = mesh.VertexCount;
        mesh.Bind = BoneWeights.To(Skeleton.Chest);
        var low = Ring(new(0, 1.165f, -.005f), .150f * body.Shoulders, .100f, 14);
        Vector3[] middle = [.. low.Select(p => new Vector3(p.X * .80f, 1.235f, p.Z * .85f - .008f))];
        Vector3[] high = [.. low.Select(p => new Vector3(p.X * 1.02f, 1.235f + .085f * Clamp01(.65f - p.Z / .10f), p.Z * 1.22f - .015f))];
        mesh.Loft([low, middle, high], [trim, c, trim * 1.05f], false, false);
        mesh.Smooth(part, 60);
        int inside = mesh.VertexCount;
        mesh.Loft([high, middle, low], [c * .8f, c * .6f, trim], false, false);
        mesh.Smooth(inside, 60);
    }

    /// <summary>Adds two rows of leaves around the shoulders.</summary>
    void LeafMantle(ContentLine r)
    {
        var (low, high) = (Color(r), Color(r, "tip"));
        mesh.Bind = BoneWeights.To(Skeleton.Chest);
        LeafRow(1.175f, .985f, new(.150f * body.Shoulders, .110f), new(.262f * body.Shoulders, .190f), 10, .5f, low * .8f, Mix(low, high, .55f));
        LeafRow(1.232f, 1.075f, new(.074f, .072f), new(.222f * body.Shoulders, .160f), 9, 0, low, high);
    }

    void LeafRow(float top, float bottom, Vector2 inner, Vector2 outer, int count, float shift, Vector3 root, Vector3 tip)
    {
        int part = mesh.VertexCount;
        var wide = Vector2.Lerp(inner, outer, .72f);
        float middle = Lerp(top, bottom, .55f);
        static Vector3 At(float a, Vector2 radius, float y) => new(MathF.Cos(a) * radius.X, y, MathF.Sin(a) * radius.Y - .006f);
        for (int i = 0; i < count; i++)
        {
            float from = (i + shift) * MathF.Tau / count;
            float to = from + MathF.Tau / count;
            float between = (from + to) / 2;
            float light = i % 2 == 0 ? 1 : .90f;
            var (c0, c1) = (root * light, tip * light);
            var (a, b) = (At(from - .04f, inner, top), At(to + .04f, inner, top));
            var (c, d) = (At(to + .05f, wide, middle), At(from - .05f, wide, middle));
            var ridge = At(between, wide + new Vector2(.014f), middle + .01f);
            var up = At(between, inner + new Vector2(.006f), top);
            var point = At(between, outer * 1.02f, bottom);
            mesh.Triangle(a, up, ridge, c0, c0, c1 * .95f);
            mesh.Triangle(up, b, ridge, c0, c0, c1 * .95f);
            mesh.Triangle(a, ridge, d, c0, c1 * .95f, c1 * .9f);
            mesh.Triangle(b, c, ridge, c0, c1 * .9f, c1 * .95f);
            mesh.Triangle(d, ridge, point, c1 * .9f, c1, c1 * 1.15f);
            mesh.Triangle(ridge, c, point, c1, c1 * .9f, c1 * 1.15f);
        }
        mesh.FaceTowards(part, p => new(p.X, .08f, p.Z));
        mesh.Smooth(part, 30);
    }

    void Scarf(ContentLine r)
    {
        const int Points = 12;
        var (radius, height, thick) = (r.Number("wide"), r.Number("at"), r.Number("thick"));
        var color = Color(r);
        int part = mesh.VertexCount;
        mesh.Bind = new(Skeleton.Chest, Skeleton.Neck, .7f);
        float[] angles = [.. Enumerable.Range(0, Points + 1).Select(i => i * MathF.Tau / Points)];
        mesh.Tube(
            [
                .. angles.Select(
                    a => new Vector3(
                        MathF.Cos(a) * radius * 1.05f, height + .012f * MathF.Sin(a * 2 + .6f) - .012f * MathF.Sin(a), MathF.Sin(a) * radius * .95f)),
            ],
            [.. angles.Select(a => thick * (1 + .10f * MathF.Sin(a * 3)))], 6, [.. angles.Select(a => color * (1 + .06f * MathF.Sin(a * 5)))], false, false,
            Vector3.UnitY);
        mesh.Smooth(part, 70);
    }

    /// <summary>Adds the loose, pointed end of a scarf, which swings on the bones of the cape.</summary>
    void ScarfTail(ContentLine r)
    {
        const int Rows = 6;
        var (from, to) = (r.Vector("from"), r.Vector("to"));
        var (width, wave, color) = (r.Number("wide", .05f), r.Number("wave", 0), Color(r));
        int part = mesh.VertexCount;
        Vector3 At(float t, float side, float lift) =>
            Vector3.Lerp(from, to, t) + new Vector3(side * width * (.6f + .5f * t), 0, -.03f * MathF.Sin(t * 6 + wave) * t - lift);
        for (int row = 0; row < Rows; row++)
        {
            var (t0, t1) = (row / (float)Rows, (row + 1f) / Rows);
            var paint = Mix(color, color * .80f, t0);
            float end = row == Rows - 1 ? 0 : 1;
            mesh.Quad(At(t0, -1, .008f), At(t0, 1, .008f), At(t1, end, .008f), At(t1, -end, .008f), paint);
            mesh.Quad(At(t0, 1, 0), At(t0, -1, 0), At(t1, -end, 0), At(t1, end, 0), paint * .7f);
        }
        FaceBack(part);
        mesh.Smooth(part, 60);
        mesh.Each(part, (ref Vertex v) =>
        {
            float t = Clamp01((1.16f - v.Position.Y) / .9f);
            v.Bind = t < .3f
                ? new(Skeleton.Cape1, Skeleton.Cape2, 1 - SmoothStep(.1f, .3f, t))
                : new(Skeleton.Cape2, Skeleton.Cape3, 1 - SmoothStep(.35f, .8f, t));
        });
    }

    /// <summary>Adds a cape on three swinging bones. It lies above the clothes that were built before it.</summary>
    void Cape(ContentLine r)
    {
        const int Columns = 5;
        const int Rows = 6;
        var (top, hem) = (r.Number("top", 1.18f), r.Number("hem"));
        var (upper, lower) = (r.Number("shoulders"), r.Number("wide"));
        var (color, inner) = (Color(r), Color(r, "inside"));
        var back = new RayTree([.. mesh.Vertices.Where((_, i) => mesh.Vertices[i - i % 3].Bind.First <= Skeleton.Chest)]);
        int part = mesh.VertexCount;
        var cloth = new Vector3[Columns + 1, Rows + 1];
        for (int column = 0; column <= Columns; column++)
        {
            float u = column / (float)Columns * 2 - 1;
            float push = 0; // distance by which the clothes push the cape out; it also applies to the rows below their hem
            for (int row = 0; row <= Rows; row++)
            {
                float t = row / (float)Rows;
                float z = Lerp(-.115f, -.26f, t) + u * u * .07f * (1 - t * .3f) + MathF.Cos(u * 7) * .012f * t;
                var (x, y) = (u * Lerp(upper, lower, MathF.Pow(t, .8f)), Lerp(top, hem, t));
                float free = back.Hit(new(x, y, -1), Vector3.UnitZ, 1, false);
                if (free >= 0)
                    push = MathF.Max(0, z - (free - 1 - Lerp(.026f, .09f, t)));
                cloth[column, row] = new(x, y, z - push);
            }
        }
        Vector3 At(int column, int row, float lift) => cloth[column, row] - new Vector3(0, 0, lift);
        for (int row = 0; row < Rows; row++)
        {
            var k0 = Mix(color * 1.08f, color * .82f, row / (float)Rows);
            var k1 = Mix(color * 1.08f, color * .82f, (row + 1f) / Rows);
            for (int i = 0; i < Columns; i++)
            {
                mesh.Quad(At(i, row, .006f), At(i, row + 1, .006f), At(i + 1, row + 1, .006f), At(i + 1, row, .006f), k0, k1, k1, k0);
                mesh.Quad(At(i, row, 0), At(i + 1, row, 0), At(i + 1, row + 1, 0), At(i, row + 1, 0), inner);
            }
        }
        FaceBack(part);
        mesh.Smooth(part, 70);
        mesh.Each(part, (ref Vertex v) => v.Bind = HangCape(v.Position.Y, top));
    }

    static BoneWeights HangCape(float y, float top) => ((top - y) / (top - .25f)) switch
    {
        < .12f => new(Skeleton.Chest, Skeleton.Cape1, .7f),
        < .40f and var t => new(Skeleton.Cape1, Skeleton.Cape2, 1 - SmoothStep(.18f, .42f, t)),
        var t => new(Skeleton.Cape2, Skeleton.Cape3, 1 - SmoothStep(.42f, .80f, t)),
    };

    /// <summary>Flips the triangles of double-sided cloth if its outer side faces forward.</summary>
    void FaceBack(int part)
    {
        var (a, b, c) = (mesh.Vertices[part].Position, mesh.Vertices[part + 1].Position, mesh.Vertices[part + 2].Position);
        if (Vector3.Cross(b - a, c - a).Z > 0)
            mesh.FlipTriangles(part);
    }
}
