namespace Ardo.Builder.World;

public sealed partial class ClothesBuilder
{
    /// <summary>Adds a skirt with a dark inside, and optionally a band of diamonds. "power" is the exponent of the curve by which the skirt widens.</summary>
    void Skirt(ContentLine r)
    {
        float top = r.Number("top", .88f);
        float hem = r.Number("hem");
        var (waistX, waistZ) = (.127f * body.Waist, .100f * body.Waist);
        var (hemX, hemZ) = (r.Number("wide"), r.Number("deep"));
        int rows = (int)r.Number("rows", 2);
        int points = (int)r.Number("points", 14);
        float power = r.Number("power", .8f);
        var (upper, lower) = (Color(r), Color(r, "low"));
        var rings = new List<Vector3[]>();
        var colors = new List<Vector3>();
        for (int i = rows; i >= 0; i--)
        {
            float t = i / (float)rows;
            float k = MathF.Pow(t, power);
            rings.Add(Ring(new(0, Lerp(top, hem, t), 0), Lerp(waistX, hemX, k), Lerp(waistZ, hemZ, k), points, 2.1f, MathF.PI / points));
            colors.Add(Mix(upper, lower, t));
        }
        int part = mesh.VertexCount;
        mesh.Loft(rings, colors, false, false);
        mesh.Smooth(part, 70);
        int inside = mesh.VertexCount;
        Vector3 Inner(int i) => rings[1][i] * new Vector3(.8f, 1, .8f);
        for (int i = 0; i < points; i++)
        {
            int j = (i + 1) % points;
            mesh.Quad(rings[0][i], rings[0][j], Inner(j), Inner(i), lower * .5f);
        }
        mesh.Smooth(inside, 60);
        HangSkirt(part, top - .02f, hem);

        if (!r.Has("band"))
            return;
        var band = r.Numbers("band", 2); // the band's height above the ground, and half its width
        float at = MathF.Pow((top - band[0]) / (top - hem), power);
        int diamonds = mesh.VertexCount;
        Diamonds(band[0], Lerp(waistX, hemX, at) + .004f, Lerp(waistZ, hemZ, at) + .004f, points + 2, band[1], Color(r, "trim", "gold"));
        HangPatches(diamonds, top - .02f, hem);
    }

    /// <summary>
    /// Returns the bone weights of a skirt. The lower the cloth, the more it follows the legs: front and back through bones of their own, the sides through the
    /// thighs.
    /// </summary>
    static BoneWeights Hang(Vector3 p, float top, float hem)
    {
        if (hem < .52f)
            return HangLong(p, top);
        float share = SmoothStep(top, hem, p.Y) * .92f;
        if (MathF.Abs(p.X) > MathF.Abs(p.Z) * 1.25f)
            return new(Skeleton.Hips, p.X > 0 ? Skeleton.RightThigh : Skeleton.LeftThigh, 1 - share * .6f);
        return new(Skeleton.Hips, p.Z > 0 ? Skeleton.SkirtFront : Skeleton.SkirtBack, 1 - share);
    }

    /// <summary>Returns the bone weights of a long skirt. Below the knee, the front and the back have additional bones, and the sides follow both.</summary>
    static BoneWeights HangLong(Vector3 p, float top)
    {
        float front = SmoothStep(-.6f, .6f, p.Z / MathF.Max(.01f, new Vector2(p.X, p.Z).Length()));
        int thigh = p.X > 0 ? Skeleton.RightThigh : Skeleton.LeftThigh;
        bool beside = MathF.Abs(p.X) > MathF.Abs(p.Z) * 1.25f;
        if (p.Y < .44f)
            return beside && p.Y > .30f ? new(thigh, Skeleton.SkirtBackLow, .6f) : new(Skeleton.SkirtFrontLow, Skeleton.SkirtBackLow, front);
        float share = SmoothStep(top, .69f, p.Y);
        if (beside)
            return share > .9f ? new(thigh, Skeleton.SkirtBack, .85f) : new(Skeleton.Hips, thigh, 1 - share * .8f);
        if (share > .97f)
            return new(Skeleton.SkirtFront, Skeleton.SkirtBack, front);
        return new(Skeleton.Hips, p.Z > 0 ? Skeleton.SkirtFront : Skeleton.SkirtBack, 1 - share);
    }

    void HangSkirt(int part, float top, float hem) => mesh.Each(part, (ref Vertex v) => v.Bind = Hang(v.Position, top, hem));

    /// <summary>
    /// Gives painted quads the bone weights of the skirt below them. All vertices of a quad get the same weights, so that the quad stays flat.
    /// </summary>
    void HangPatches(int part, float top, float hem)
    {
        for (int i = part; i < mesh.Vertices.Count; i += 6)
        {
            var boneWeights = Hang(Average([.. mesh.Vertices.GetRange(i, 6).Select(v => v.Position)]), top, hem);
            for (int k = i; k < i + 6; k++)
                mesh.Vertices[k] = mesh.Vertices[k] with { Bind = boneWeights };
        }
    }

    void Diamonds(float y, float radiusX, float radiusZ, int count, float half, Vector3 color)
    {
        int part = mesh.VertexCount;
        for (int i = 0; i < count; i++)
        {
            float a = (i + .5f) * MathF.Tau / count;
            var outwards = Unit(new(MathF.Cos(a) / radiusX, 0, MathF.Sin(a) / radiusZ));
            var side = Vector3.Cross(Vector3.UnitY, outwards) * (MathF.PI * (radiusX + radiusZ) / count * .40f);
            var p = new Vector3(MathF.Cos(a) * radiusX, y, MathF.Sin(a) * radiusZ) + outwards * .004f;
            int diamond = mesh.VertexCount;
            mesh.Quad(p - side, p + Vector3.UnitY * half, p + side, p - Vector3.UnitY * half, color);
            mesh.FaceTowards(diamond, outwards);
        }
        mesh.Smooth(part, 20);
    }

    /// <summary>Adds a panel with golden edges down the front of a wide skirt.</summary>
    void FrontPanel(ContentLine r)
    {
        var (upper, lower, trim) = (Color(r), Color(r, "low"), Color(r, "trim", "gold"));
        mesh.Kept = true; // Otherwise the low levels of detail would keep only one of the panel's edges.
        FrontCloth(5, 7, .885f, .062f, (12, 24), (.30f, .285f), (.010f, .010f, .012f, .012f), .835f,
            (column, row) => column is 0 or 4 ? trim : Mix(upper, lower, row / 7f));
        mesh.Kept = false;
        mesh.Smooth(frontPart, 50);
        HangSkirt(frontPart, .87f, .055f);
    }

    void Apron(ContentLine r)
    {
        var color = Color(r);
        FrontCloth(7, 3, .885f, .40f, (50, 50), (.27f, .255f), (.014f, .026f, .016f, .030f), .70f, (_, row) => color * (1.02f - .05f * row));
        mesh.Smooth(frontPart, 60);
        HangSkirt(frontPart, .87f, .19f);
    }

    int frontPart;

    /// <summary>Adds cloth on the front of a skirt. The angles give half its width at the top and bottom, "lift" its distance from the skirt there.</summary>
    void FrontCloth(
        int columns, int rows, float top, float bottom, (float Top, float Bottom) angles, (float X, float Z) hem,
        (float TopX, float BottomX, float TopZ, float BottomZ) lift, float skirtLength, Func<int, int, Vector3> color)
    {
        frontPart = mesh.VertexCount;
        Vector3 At(int column, int row)
        {
            float t = row / (float)rows;
            float a = Lerp(-1, 1, column / (float)columns) * Lerp(angles.Top, angles.Bottom, t) * Degree;
            float y = Lerp(top, bottom, t);
            float k = MathF.Pow((.89f - y) / skirtLength, .78f);
            return new(
                MathF.Sin(a) * (Lerp(.127f * body.Waist, hem.X, k) + Lerp(lift.TopX, lift.BottomX, k)), y,
                MathF.Cos(a) * (Lerp(.100f * body.Waist, hem.Z, k) + Lerp(lift.TopZ, lift.BottomZ, k)));
        }
        for (int column = 0; column < columns; column++)
        {
            for (int row = 0; row < rows; row++)
                mesh.Quad(At(column, row), At(column, row + 1), At(column + 1, row + 1), At(column + 1, row), color(column, row));
        }
        mesh.FaceTowards(frontPart, Vector3.UnitZ);
    }
}
