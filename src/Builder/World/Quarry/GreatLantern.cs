namespace Ardo.Builder.World;

/// <summary>
/// The landmark of the quarry: an unfinished lantern as large as a house, which hangs on a chain. Its oldest copper sheets are green, the newest ones still
/// red. Two sides have no glass yet and show a small lantern inside. Its foot is at y = 0.
/// </summary>
public sealed class GreatLantern
{
    const int Sides = 6;

    /// <summary>Number of finished parts: 10 of the roof's 12 sections, and 4 of the 6 sides.</summary>
    const int HatDone = 10, PanesDone = 4;

    static readonly (float Y, float Radius)[] Belly = [(1.3f, 3.1f), (3.1f, 4.0f), (4.9f, 4.25f), (6.7f, 3.95f), (8.3f, 3.2f)];
    static readonly (float Y, float Radius)[] Hat = [(8.15f, 5.3f), (8.9f, 4.3f), (9.9f, 3.1f), (11.1f, 1.95f), (12.5f, .95f)];

    readonly MeshBuilder mesh;
    readonly SeededRandom seededRandom = new(12);

    GreatLantern(MeshBuilder mesh) => this.mesh = mesh;

    public static void Build(MeshBuilder mesh, ContentLine line)
    {
        var work = new GreatLantern(mesh);
        // The lantern hangs slightly tilted on its single chain.
        mesh.Push(Matrix4x4.CreateTranslation(0, -14.2f, 0) * Matrix4x4.CreateRotationZ(4 * Degree) * Matrix4x4.CreateRotationX(-2 * Degree)
            * Matrix4x4.CreateTranslation(0, 14.2f, 0));
        work.Foot();
        for (int side = 0; side < Sides; side++)
            work.Side(side);
        work.Roof();
        int string_ = mesh.VertexCount;
        mesh.Rod(new(0, 4.9f, 0), new(0, 12, 0), .04f, 4, WoodDark, false);
        mesh.Smooth(string_, 180);
        Trim.Lantern(mesh, new(0, 4.3f, 0), 3.1f);
        work.Stage();
        mesh.Pop();
        work.Chain(line.Number("chain", 9));
    }

    /// <summary>Returns a point at one of the six corners, or between two corners for fractional numbers.</summary>
    static Vector3 At(float corner, float y, float radius)
    {
        var (a, b) = (Direction(MathF.Floor(corner) * 60, 0), Direction(MathF.Floor(corner) * 60 + 60, 0));
        return Vector3.Lerp(a, b, corner - MathF.Floor(corner)) * radius + new Vector3(0, y, 0);
    }

    static Vector3[] Round(float y, float radius) => [.. Enumerable.Range(0, Sides).Select(i => At(-i, y, radius))];

    void Foot()
    {
        int part = mesh.VertexCount;
        mesh.Loft(
            [
                Round(-1.5f, .08f), Round(-1.05f, .5f), Round(-.6f, .3f), Round(-.3f, 1.1f), Round(.35f, 2.5f), Round(.55f, 3.55f), Round(.95f, 3.7f),
                Round(1.3f, 3.35f), Round(1.32f, 2.6f),
            ],
            [Gold, Gold * 1.1f, QuarryColors.Fresh, QuarryColors.GreenDark, QuarryColors.Green, QuarryColors.Green, QuarryColors.GreenLight,
                QuarryColors.Green, QuarryColors.GreenDark]);
        mesh.Smooth(part, 30);
        for (int i = 0; i < Sides; i++)
        {
            var (a, b) = (At(i, .75f, 3.64f), At(i + .999f, .75f, 3.64f));
            Trim.Diamonds(mesh, a, b, Unit(((a + b) / 2) with { Y = 0 }), .36f, i < PanesDone ? Coral : QuarryColors.Fresh, Ivory, 7);
        }
    }

    void Side(int side)
    {
        int part = mesh.VertexCount;
        var frame = QuarryColors.Aged(1 - side / 5f);
        Vector3[] post = [.. Belly.Select(b => At(side, b.Y, b.Radius + .05f))];
        mesh.Tube(post, [.. post.Select(_ => .2f)], 6, [.. post.Select(_ => frame)]);
        for (int row = 0; row < Belly.Length; row++)
        {
            var (y, radius) = Belly[row];
            if (side < PanesDone + 1 || row is 0 or 4)
                mesh.Beam(At(side, y, radius), At(side + .999f, y, radius), .10f, .10f, Vector3.UnitY, frame, frame);
        }
        mesh.Smooth(part, 45);
        if (side <= PanesDone)
        {
            for (int row = 0; row < (side < PanesDone ? 4 : 1); row++)
            {
                for (int column = 0; column < 3; column++)
                    Pane(side + column / 3f, side + (column + .997f) / 3f, Belly[row], Belly[row + 1]);
            }
        }
    }

    /// <summary>Adds a pane of yellow glass that is visible from both sides, with a copper bar at its edge.</summary>
    void Pane(float from, float to, (float Y, float Radius) low, (float Y, float Radius) high)
    {
        var (a, b, c, d) = (At(from, low.Y, low.Radius), At(to, low.Y, low.Radius), At(to, high.Y, high.Radius), At(from, high.Y, high.Radius));
        var outwards = Unit(((a + b + c + d) / 4) with { Y = 0 });
        var tint = Mix(Hex(0xF6A83A), Hex(0xFFCE66), seededRandom.Next()) * seededRandom.Range(.92f, 1.05f);
        var lower = tint * Mix(Vector3.One, new(.95f, .80f, .70f), Clamp01(1 - low.Y / 8));
        // Glow imitates the light of the small lantern inside, and is strongest near it. This small sway value makes the shader let sunlight through.
        mesh.Glow = .035f + .09f * MathF.Max(0, 1 - MathF.Abs(low.Y - 4) / 3);
        mesh.Sway = .0015f;
        int part = mesh.VertexCount;
        mesh.Quad(a, b, c, d, lower, lower, tint, tint);
        mesh.FaceTowards(part, Vector3.TransformNormal(outwards, mesh.Transform));
        int inner = mesh.VertexCount;
        mesh.Quad(a, b, c, d, tint * .9f);
        mesh.FaceTowards(inner, -Vector3.TransformNormal(outwards, mesh.Transform));
        mesh.Smooth(part, 10);
        mesh.Glow = mesh.Sway = 0;
        int bar = mesh.VertexCount;
        mesh.Beam(a + outwards * .03f, d + outwards * .03f, .045f, .045f, outwards, QuarryColors.GreenDark, QuarryColors.GreenDark);
        mesh.Smooth(bar, 20);
    }

    /// <summary>Adds the rafters of the roof, and copper sheets over the finished sections: green where the work began, red where it stopped.</summary>
    void Roof()
    {
        int part = mesh.VertexCount;
        for (int i = 0; i < 12; i++)
        {
            Vector3[] rafter = [.. Hat.Select(h => At(i / 2f, h.Y, h.Radius))];
            mesh.Tube(rafter, [.. rafter.Select(_ => .12f)], 5, [.. rafter.Select(_ => QuarryColors.Aged(1 - i / 11f) * .85f)]);
        }
        foreach (var (y, radius) in Hat)
        {
            for (int i = 0; i < 12; i++)
                mesh.Beam(At(i / 2f, y, radius), At(i / 2f + .499f, y, radius), .07f, .07f, Vector3.UnitY, QuarryColors.Aged(1 - i / 11f) * .85f);
        }
        mesh.Smooth(part, 45);
        for (int field = 0; field < HatDone; field++)
        {
            // The last section is unfinished and has only its lower rows.
            int rows = field == HatDone - 1 ? 2 : Hat.Length - 1;
            for (int row = 0; row < rows; row++)
                Sheet(field, row);
        }
        int top = mesh.VertexCount;
        mesh.Loft(
            [Round(12.3f, 1.15f), Round(12.6f, 1.2f), Round(12.9f, .6f), Round(13.3f, .45f), Round(13.6f, .7f), Round(13.9f, .3f)],
            [QuarryColors.GreenDark, QuarryColors.Green, QuarryColors.GreenLight, Gold, Gold * 1.1f, Gold]);
        mesh.Smooth(top, 40);
    }

    void Sheet(int field, int row)
    {
        var (low, high) = (Hat[row], Hat[row + 1]);
        var color = QuarryColors.Aged(1.15f - field / 7.5f) * seededRandom.Range(.92f, 1.08f);
        for (int half = 0; half < 2; half++)
        {
            var (from, to) = (field / 2f + half * .25f, field / 2f + half * .25f + .2495f);
            var tint = color * (half == 0 ? 1 : .93f);
            Vector3 On(float corner, (float Y, float Radius) p, float lift) => At(corner, p.Y + lift, p.Radius + lift * .8f);
            var (a, b, c, d) = (On(from, low, .24f), On(to, low, .24f), On(to, high, .10f), On(from, high, .10f));
            var tip = (a + b) / 2 + (a - d) * .13f;
            var outwards = Vector3.TransformNormal(Unit(((a + b) / 2) with { Y = 3 }), mesh.Transform);
            int part = mesh.VertexCount;
            mesh.Quad(d, c, b, a, tint * .74f, tint * .74f, tint * 1.08f, tint * 1.08f);
            mesh.Triangle(a, b, tip, tint * 1.08f, tint * 1.08f, tint * 1.18f);
            mesh.FaceTowards(part, outwards);
            int below = mesh.VertexCount;
            mesh.Quad(d, c, b, a, QuarryColors.FreshDark * .8f);
            mesh.Triangle(a, b, tip, QuarryColors.FreshDark * .8f);
            mesh.FaceTowards(below, -outwards);
            mesh.Smooth(part, 10);
        }
    }

    /// <summary>Adds the workplace: a plank on two ropes, a bucket, and the next pane.</summary>
    void Stage()
    {
        int part = mesh.VertexCount;
        var (a, b) = (At(4.55f, 2.2f, 5.2f), At(5.75f, 2.2f, 5.2f));
        var out_ = Unit(((a + b) / 2) with { Y = 0 });
        mesh.Beam(a, b, .55f, .07f, Vector3.UnitY, WoodLight, WoodLight * 1.05f);
        foreach (var end in new[] { Vector3.Lerp(a, b, .08f), Vector3.Lerp(a, b, .92f) })
            mesh.Rod(end, end with { Y = 8.2f }, .045f, 4, WoodLight * .8f, false);
        var bucket = Vector3.Lerp(a, b, .25f);
        mesh.Loft([Ring(bucket, .2f, .2f, 8), Ring(bucket + new Vector3(0, .45f, 0), .28f, .28f, 8)], [QuarryColors.Fresh * .8f, QuarryColors.Fresh]);
        mesh.Smooth(part, 40);
        // the pane that hangs below the plank
        int pane = mesh.VertexCount;
        var rope = At(5.2f, 8.1f, 5.9f);
        var side = Unit(b - a);
        var hang = rope with { Y = -1.2f };
        mesh.Rod(hang + new Vector3(0, 1, 0), rope, .035f, 4, WoodLight * .8f, false);
        mesh.Sway = .0015f;
        foreach (int face in MeshBuilder.Signs)
            mesh.Quad(hang + new Vector3(0, 1, 0), hang + side * .95f * face, hang - new Vector3(0, 1.1f, 0), hang - side * .95f * face, Hex(0xFFD27A),
                Hex(0xFFC05A), Hex(0xF6A83A), Hex(0xFFC05A));
        mesh.Sway = 0;
        mesh.Smooth(pane, 10);
    }

    /// <summary>Adds the chain. Every other link is turned by 90 degrees.</summary>
    void Chain(float length)
    {
        int part = mesh.VertexCount;
        int count = (int)MathF.Round(length / 1.12f);
        for (int i = 0; i <= count; i++)
        {
            var middle = new Vector3(0, 14.3f + i * length / count, 0);
            var side = i % 2 == 0 ? Vector3.UnitX : Vector3.UnitZ;
            Vector3[] link = [.. Enumerable.Range(0, 9).Select(k => k * MathF.Tau / 8)
                .Select(t => middle + side * MathF.Cos(t) * .46f + new Vector3(0, MathF.Sin(t) * .78f, 0))];
            mesh.Tube(link, [.. link.Select(_ => .15f)], 5, [.. link.Select(_ => i % 3 == 0 ? QuarryColors.FreshDark : QuarryColors.GreenDark)], false, false,
                Vector3.Cross(side, Vector3.UnitY));
        }
        mesh.Smooth(part, 60);
    }
}
