/*
 * Builds the segment as a straight piece along x and bends it around the well at the end. Build
 * derives a sloping line Top from the segment's index, and the wall, Coping, Drains, Steps and
 * Rail all take their heights from it. All sizes before Masonry.Bend are therefore those of the
 * straight piece, and new parts must be added before that call. Steps and Rail draw nothing from
 * the generator, so the settings "dry" and "cold" leave the rest of the segment unchanged.
 */
namespace Ardo.Builder.World;

/// <summary>
/// One of the twelve segments of a stair that spirals down inside a well: its wall, steps, a pipe as the railing, and a lamp. It faces the middle of the well.
/// The setting "down" is the index of the segment from the top.
/// </summary>
public static class WellStair
{
    /// <summary>
    /// The z planes of the wall's front and back, shared by the wall, its coping, the drains and
    /// the steps.
    /// </summary>
    const float Front = 1.5f, Back = -1.4f;

    public static void Build(MeshBuilder mesh, ContentLine line)
    {
        var dress = CellarColors.Read(line);
        var seededRandom = new SeededRandom((int)line.Number("down") + 5);
        float radius = line.Number("radius"), drop = line.Number("drop"), foot = line.Number("foot");
        // Half of a twelfth of the circumference: with radius 12 the segment runs from about -3.14
        // to 3.14.
        float half = radius * MathF.PI / 12;
        int down = (int)line.Number("down");
        // The left end of a segment is as high as the right end of the next one. With drop 2,
        // segment 1 runs from -2 up to 0 and segment 2 from -4 up to -2. Segment 0 is level,
        // because the maximum keeps its right end at 0.
        var (left, right) = (-drop * down, -drop * Math.Max(0, down - 1));
        float Top(float x) => Lerp(left, right, (x / half + 1) / 2);

        // The wall ends .05 above the line, inside the coping. Its tone rises with height from .04
        // at the foot: with foot -20, the height 0 gets about .67.
        Masonry.Courses(mesh, seededRandom, dress, -half, half, foot, x => Top(x) + .05f, Front, line.Has("thin") ? Masonry.Thin : Front - Back, 1.75f, 2.4f,
            y => Clamp01((y - foot) / (-foot + 4)) * .75f + .04f);
        mesh.Smooth(0, 22);
        Coping(mesh, seededRandom, dress, half, Top);
        if (!line.Has("dry"))
            Drains(mesh, dress, seededRandom, half, foot, Top);
        Steps(mesh, dress, half, line.Number("outer") - radius, Top, down);
        Rail(mesh, dress, half, Top, down, line.Has("cold"));
        // The bend moves the vertices, so smoothing runs again from the start afterwards.
        Masonry.Bend(mesh, 0, radius);
        mesh.Smooth(0, 36);
    }

    static void Coping(MeshBuilder mesh, SeededRandom seededRandom, CellarColors dress, float half, Func<float, float> top)
    {
        const int Count = 5;
        int part = mesh.VertexCount;
        for (int i = 0; i < Count; i++)
        {
            // Leaves a joint between stones but none at the two ends, so that the coping meets
            // that of the neighbouring segments.
            var (a, b) = (Lerp(-half, half, i / (float)Count) + (i == 0 ? 0 : .02f), Lerp(-half, half, (i + 1f) / Count) - (i == Count - 1 ? 0 : .02f));
            var color = dress.Stone(.72f + seededRandom.Range(-.1f, .14f));
            // The outline goes from the lower front edge over the lip and the top to the back. Its
            // five points give four quads: k = 0 is the front, darker, and k = 2 the top,
            // brighter.
            Vector3[] End(float x) => [new(x, top(x) - .22f, Front + .18f), new(x, top(x) + .14f, Front + .22f), new(x, top(x) + .2f, Front),
                new(x, top(x) + .2f, Back), new(x, top(x) - .2f, Back)];
            var (from, to) = (End(a), End(b));
            int stone = mesh.VertexCount;
            for (int k = 0; k < 4; k++)
                mesh.Quad(from[k], to[k], to[k + 1], from[k + 1], color * (k == 0 ? .85f : k == 2 ? 1.12f : 1));
            var middle = new Vector3((a + b) / 2, top((a + b) / 2), 0);
            // Dropping x turns the quads away from the middle line of the stone, without regard to
            // how far along it a vertex lies.
            mesh.FaceTowards(stone, p => (p - middle) with { X = 0 });
        }
        mesh.Smooth(part, 24);
    }

    /// <summary>Adds small drain pipes in the wall, some of them dripping.</summary>
    static void Drains(MeshBuilder mesh, CellarColors dress, SeededRandom seededRandom, float half, float foot, Func<float, float> top)
    {
        for (int i = 0; i < 2; i++)
        {
            float x = half * (i == 0 ? -.5f : .45f) + seededRandom.Range(-.4f, .4f);
            float y = Lerp(foot + 2.4f, top(x), seededRandom.Range(.45f, .72f));
            // Leaves out the drain where the wall is too low for it. Its position has been drawn
            // by then, so the second drain's place does not depend on the height check for the
            // first, only on whether that one went on to draw for dripping.
            if (top(x) - foot < 4.5f)
                continue;
            Plumbing.Pipe(mesh, dress, [new(x, y, Front - .3f), new(x, y, Front + .5f)], .3f, 7);
            int hole = mesh.VertexCount;
            // The second ring has all its points at the centre, so the loft closes to a dark disc.
            // It lies at .58, just in front of the flange, which reaches to about .57.
            mesh.Loft(
                [
                    [
                        .. Enumerable.Range(0, 7)
                            .Select(k => new Vector3(x + MathF.Cos(k * MathF.Tau / 7) * .23f, y + MathF.Sin(k * MathF.Tau / 7) * .23f, Front + .58f))],
                    [.. Enumerable.Range(0, 7).Select(k => new Vector3(x, y, Front + .585f))]], [dress.Low * .4f, dress.Low * .3f], false, false);
            mesh.Smooth(hole, 40);
            // The three strands are fewer than five, so Fall lets the water break up into drops.
            // It lands 1 above the foot.
            if (seededRandom.Next() < .55f)
                Plumbing.Fall(mesh, new(x, y - .12f, Front + .6f), new(x, foot + 1, Front + 1.2f), Vector3.UnitZ, .17f, 3, i + 4);
        }
    }

    /// <summary>Adds the edges of the steps.</summary>
    static void Steps(MeshBuilder mesh, CellarColors dress, float half, float wide, Func<float, float> top, int down)
    {
        // The top segment is level and needs no steps.
        if (down == 0)
            return;
        const int Count = 8;
        int part = mesh.VertexCount;
        for (int i = 0; i < Count; i++)
        {
            float x = Lerp(-half, half, (i + .5f) / Count);
            float y = top(x);
            // The edges start .05 inside the back of the wall, so no gap shows there, and reach .3
            // beyond the given width.
            var (near, far) = (Back + .05f, -wide - .3f);
            Vector3[] End(float z, float grow) =>
                [new(x - .09f * grow, y - .2f, z), new(x - .08f * grow, y + .045f, z), new(x + .08f * grow, y + .06f, z), new(x + .09f * grow, y - .1f, z)];
            var (a, b) = (End(near, 1), End(far, 1));
            var color = dress.Stone(.7f) * (.95f + .1f * Noise.Cell(i, down));
            int stone = mesh.VertexCount;
            for (int k = 0; k < 3; k++)
                mesh.Quad(a[k], b[k], b[k + 1], a[k + 1], color * (k == 0 ? .8f : 1.05f));
            // The upward part is constant, so the quad above the middle faces up while the lower
            // ones face sideways, away from the edge.
            mesh.FaceTowards(stone, p => new(p.X - x, .6f, 0));
        }
        mesh.Smooth(part, 24);
    }

    /// <summary>Adds the railing, a low pipe that follows the stair, and a lamp unless the segment is "cold".</summary>
    static void Rail(MeshBuilder mesh, CellarColors dress, float half, Func<float, float> top, int down, bool cold)
    {
        const float Radius = .36f, Z = .5f;
        // The centre of the pipe lies .65 above the line, so its underside is .09 above the
        // coping. The saddles below fill that gap.
        Vector3[] path = [.. Enumerable.Range(0, 6).Select(i => Lerp(-half, half, i / 5f)).Select(x => new Vector3(x, top(x) + .2f + Radius * 1.25f, Z))];
        int part = mesh.VertexCount;
        var metal = down % 3 == 2 ? QuarryColors.Aged(.7f) : dress.Metal;
        // Has no ends, because the pipe continues in the next segment.
        mesh.Tube(path, [.. path.Select(_ => Radius)], 9, [.. path.Select(_ => metal)], false, false);
        mesh.Smooth(part, 50);
        foreach (int i in new[] { 0, 2, 4 })
        {
            Plumbing.Flange(mesh, dress, path[i] + new Vector3(.05f, 0, 0), Unit(path[i + 1] - path[i]), Radius);
            int saddle = mesh.VertexCount;
            mesh.Box(path[i] - new Vector3(-.05f, Radius + .05f, 0), new(.2f, .2f, .55f), .9f, .9f, dress.Stone(.5f), dress.Stone(.7f));
            mesh.Smooth(saddle, 25);
        }
        int lesser = mesh.VertexCount;
        // The lesser pipe follows the same path .42 lower and further back. Its centre is only .03
        // above the coping, so it lies almost half sunk in the stone.
        mesh.Tube([.. path.Select(p => new Vector3(p.X, p.Y - .42f, -.62f))], [.. path.Select(_ => .22f)], 7,
            [.. path.Select(_ => dress.MetalDark * 1.15f)], false, false);
        mesh.Smooth(lesser, 50);
        Plumbing.Flange(mesh, dress, path[1] with { Y = path[1].Y - .42f, Z = -.62f }, Unit(path[2] - path[1]), .22f);
        // A cold segment loses the valve along with the lamp, because both belong to the post.
        if (cold)
            return;
        // Lies .8 of a radius above the centre line, so the post starts inside the pipe and the
        // joint is hidden.
        var foot = path[3] + new Vector3(0, Radius * .8f, 0);
        int post = mesh.VertexCount;
        mesh.Tube([foot, foot + new Vector3(0, 1.5f, 0), foot + new Vector3(0, 2.05f, -.16f), foot + new Vector3(0, 2.2f, -.7f),
            foot + new Vector3(0, 2.0f, -1.1f)], [.13f, .09f, .09f, .08f, .06f], 6,
            [dress.MetalDark, dress.Metal, dress.Metal, dress.MetalLight, dress.MetalLight]);
        mesh.Smooth(post, 50);
        Plumbing.Valve(mesh, foot + new Vector3(0, 2.35f, -.1f), Vector3.UnitY, .2f, Coral, dress.MetalLight);
        // Hangs under the last point of the post, with the same x and z.
        Trim.Lantern(mesh, foot + new Vector3(0, 1.62f, -1.1f), 1.6f);
    }
}
