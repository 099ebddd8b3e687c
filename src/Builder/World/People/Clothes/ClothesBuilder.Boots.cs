namespace Ardo.Builder.World;

public sealed partial class ClothesBuilder
{
    /// <summary>Adds boots with a turned-down cuff and large feet.</summary>
    void Boots(ContentLine r)
    {
        var color = Color(r);
        foreach (int side in MeshBuilder.Signs)
        {
            if (r.Setting("kind", "") is { Length: > 0 } kind)
                LowShoe(side, kind, r);
            else if (side < 0 && r.Has("left")) // a boot that doesn't match: the left one is shorter and has a colour of its own
                Boot(side, r.Number("high") - .10f, r.Number("wide", .066f), r.Number("size", 1), Color(r, "left"), color);
            else
                Boot(side, r.Number("high"), r.Number("wide", .066f), r.Number("size", 1), color, Color(r, "trim"));
        }
    }

    void Boot(int side, float top, float width, float size, Vector3 color, Vector3 trim)
    {
        int foot = side > 0 ? Skeleton.RightFoot : Skeleton.LeftFoot;
        int calf = foot - 1;
        var (ankle, knee) = (Skeleton.Rest(foot), Skeleton.Rest(calf));
        int part = mesh.VertexCount;
        Vector3[] Round(float y, float radius, float height) =>
            Ring(Vector3.Lerp(new(ankle.X, 0, -.008f), new(knee.X, 0, knee.Z), Clamp01((y - .085f) / (knee.Y - .085f))) + new Vector3(0, height, 0),
                radius * size, radius * size * 1.06f, 9);

        (float Y, float Radius, Vector3 Color)[] shaft =
        [
            (.095f, .058f, color * .82f), (.135f, .052f, color * .88f), (.20f, .054f, color * .97f),
            (Lerp(.2f, top, .55f), Lerp(.054f, width, .55f) * 1.02f, color * 1.03f), (top - .035f, width, trim), (top, width * 1.10f, trim * 1.08f),
        ];
        mesh.Loft(
            [.. shaft.Select(q => Round(q.Y, q.Radius, q.Y))], [.. shaft.Select(q => q.Color)], false, false,
            i => mesh.Bind = i switch { 0 => BoneWeights.To(foot), 1 => new(foot, calf, .5f), _ => BoneWeights.To(calf) });

        mesh.Bind = BoneWeights.To(calf);
        mesh.Crisp = true;
        mesh.Loft(
            [
                Round(top - .075f, width * 1.05f, top - .075f), Round(top, width * 1.17f, top - .055f),
                Round(top, width * 1.20f, top + .004f), Round(top, width * 1.02f, top + .004f),
            ],
            [trim * .86f, trim, trim * 1.1f, trim], false, false);
        mesh.Crisp = false;
        var rim = Round(top, width * 1.10f, top);
        var bottom = Average(rim) - new Vector3(0, .02f, 0);
        for (int i = 0; i < rim.Length; i++)
            mesh.Triangle(bottom, rim[(i + 1) % rim.Length], rim[i], trim * .62f);

        mesh.Bind = BoneWeights.To(foot);
        Foot(ankle.X, size, color);
        mesh.Smooth(part, 58);
        var sole = color * .45f;
        mesh.Each(part, (ref Vertex v) => v.Color = v.Position.Y < .021f ? sole : v.Color);
    }

    /// <summary>Adds a foot, as slices from heel to toe.</summary>
    void Foot(float x, float size, Vector3 color)
    {
        (float Z, float Width, float Height)[] slices =
        [
            (-.082f, .034f, .062f), (-.060f, .052f, .102f), (-.005f, .055f, .120f), (.050f, .063f, .104f),
            (.105f, .067f, .084f), (.150f, .054f, .068f), (.172f, .028f, .040f),
        ];
        const int Points = 8;
        Vector3[] Slice((float Z, float Width, float Height) s) => [.. Enumerable.Range(0, Points).Select(j =>
        {
            float a = -(j + .5f) * MathF.Tau / Points;
            float up = MathF.Sin(a);
            float y = up < 0 ? MathF.Max(0, .018f + up * .02f) : .018f + up * (s.Height * size - .018f) * 1.05f;
            return new Vector3(x + MathF.Cos(a) * s.Width * size * 1.06f, y, s.Z * size);
        })];
        mesh.Loft([.. slices.Select(Slice)], [.. slices.Select((_, i) => i is 0 or 6 ? color * .85f : color)]);
    }
}
