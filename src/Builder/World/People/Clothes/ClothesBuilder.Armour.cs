namespace Ardo.Builder.World;

public sealed partial class ClothesBuilder
{
    /// <summary>Adds a belt with a pointed buckle.</summary>
    void Belt(ContentLine r)
    {
        float y = r.Number("at", .885f);
        float half = r.Number("high");
        var (x, z) = (r.Number("wide", .127f) * body.Waist, r.Number("deep", .098f) * body.Waist);
        var color = Color(r);
        var buckle = Color(r, "buckle", "gold");
        int part = mesh.VertexCount;
        mesh.Bind = new(Skeleton.Hips, Skeleton.Spine, .5f);
        Vector3[] Round(float height, float size) => BodyRing(y + half * height, x * size, z * size, 0, 2.1f);
        mesh.Loft([Round(-1, 1), Round(-.8f, 1.065f), Round(.8f, 1.065f), Round(1, 1)], [color * .7f, color, color * 1.1f, color * 1.2f], false, false);
        float front = z * 1.07f + .012f;
        float size = half * 1.7f;
        Vector3[] corners = [new(size, y, front - .004f), new(0, y + size, front - .004f), new(-size, y, front - .004f), new(0, y - size, front - .004f)];
        float[] light = [1.1f, 1, .85f, .95f];
        for (int i = 0; i < 4; i++)
            mesh.Triangle(new(0, y, front + .012f), corners[i], corners[(i + 1) % 4], buckle * light[i]);
        mesh.Smooth(part, 35);
    }

    /// <summary>Adds a strap from one shoulder across the chest to the other side of the waist.</summary>
    void Strap(ContentLine r)
    {
        var x = r.Numbers("from", 2);
        int part = mesh.VertexCount;
        mesh.Bind = BoneWeights.To(Skeleton.Chest);
        float front = .116f * body.Chest + body.Bust * .020f + .010f;
        Vector3 At(float t) =>
            new(Lerp(x[0], x[1], t), Lerp(1.185f, .93f, t), Lerp(.070f, front, SmoothStep(0, .45f, t)) - .010f * SmoothStep(.5f, 1, t));
        for (int i = 0; i < 4; i++)
            mesh.Beam(At(i / 4f), At((i + 1.06f) / 4f), .020f, .012f, Vector3.UnitZ, Color(r));
        mesh.Smooth(part, 50);
    }

    /// <summary>Adds a round shoulder plate with a rim.</summary>
    void ShoulderPlate(ContentLine r)
    {
        int side = r.Has("left") ? -1 : 1;
        int arm = side > 0 ? Skeleton.RightUpperArm : Skeleton.LeftUpperArm;
        var size = r.Vector("size");
        var color = Color(r);
        var center = Skeleton.Rest(arm) + r.Vector("at") * new Vector3(side, 1, 1);
        var tilt = Matrix4x4.CreateRotationZ(-side * r.Number("tilt", 28) * Degree);
        int part = mesh.VertexCount;
        mesh.Bind = new(arm, Skeleton.Chest, r.Number("follow", .55f));
        float[] heights = [-14, 4, 32, 60, 80];
        Vector3[] Round(float degrees)
        {
            float level = MathF.Cos(degrees * Degree);
            var ring = Ring(new(0, MathF.Sin(degrees * Degree) * size.Y, 0), level * size.X, level * size.Z, 10);
            return [.. ring.Select(p => center + Vector3.TransformNormal(p, tilt))];
        }
        mesh.Crisp = true;
        mesh.Loft([.. heights.Select(Round)], [Color(r, "trim", "gold"), color * .86f, color * .97f, color * 1.08f, color * 1.15f], false);
        mesh.Crisp = false;
        mesh.Smooth(part, 48);
    }

    /// <summary>Adds a round breastplate with a diamond.</summary>
    void Breastplate(ContentLine r)
    {
        var c = Color(r);
        var trim = Color(r, "trim", "gold");
        int part = mesh.VertexCount;
        mesh.Bind = BoneWeights.To(Skeleton.Chest);
        mesh.Loft(
            [
                BodyRing(.955f, .142f * body.Chest, .112f * body.Chest), BodyRing(.975f, .160f * body.Chest, .126f * body.Chest),
                BodyRing(1.075f, .178f * body.Chest, .136f * body.Chest), BodyRing(1.16f, .168f * body.Shoulders, .112f * body.Chest),
                BodyRing(1.21f, .100f, .084f, -.004f, 2),
            ],
            [trim, c * .95f, c * 1.04f, c * 1.08f, trim], false, false);
        mesh.Smooth(part, 50);
        float front = .145f * body.Chest;
        int diamond = mesh.VertexCount;
        mesh.Quad(
            new(0, 1.01f, front - .004f), new(.044f, 1.08f, front + .002f), new(0, 1.15f, front - .012f), new(-.044f, 1.08f, front + .002f),
            Color(r, "sign"));
        mesh.FaceTowards(diamond, Vector3.UnitZ);
        mesh.Smooth(diamond, 20);
    }

    /// <summary>Adds a quiver with five arrows on the back.</summary>
    void Quiver(ContentLine r)
    {
        var c = Color(r);
        int part = mesh.VertexCount;
        mesh.Bind = BoneWeights.To(Skeleton.Chest);
        var (bottom, top) = (new Vector3(-.02f, .86f, -.200f), new Vector3(.13f, 1.24f, -.225f));
        mesh.Tube([bottom, Vector3.Lerp(bottom, top, .5f), top], [.044f, .052f, .058f], 8, [c * .7f, c * .9f, Gold * .9f]);
        for (int i = 0; i < 5; i++)
        {
            var from = top + new Vector3((i % 3 - 1) * .026f, 0, (i / 3 - .5f) * .03f);
            var to = from + Unit(top - bottom) * (.13f + .02f * (i % 2));
            mesh.Rod(from, to, .006f, 4, WoodLight);
            mesh.Ball(to, new(.014f, .036f, .014f), 0, i % 2 == 0 ? CoralLight : Ivory);
        }
        mesh.Smooth(part, 60);
    }
}
