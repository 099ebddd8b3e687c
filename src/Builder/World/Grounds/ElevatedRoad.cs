/*
 * Turns a RoadPath into the meshes of a raised wooden road. Build resamples the path into evenly
 * spaced steps, cuts them into pieces, and has Boards, Kerbs and Posts fill each piece at the
 * level of detail asked for. These methods index the same array of steps, and neighbouring pieces
 * share their border step, so the pieces join. Floor answers at which height one stands on the
 * road; Posts also asks it of the other roads in terrain.Runways, to leave railings open at
 * junctions. KerbBends stands apart and works on the points of a road on the ground.
 */
namespace Ardo.Builder.World;

/// <summary>
/// A raised wooden road over water or between roofs, with two-coloured kerbs, rails, lanterns and posts down to the ground. With the setting "bare" it has
/// neither kerbs nor rails.
/// </summary>
public sealed class ElevatedRoad(RoadPath roadPath, float wide, bool bare)
{
    /// <summary>
    /// Distance between two steps, and thus the length of one board at full detail.
    /// </summary>
    const float Board = .56f;
    const float PieceLength = 11;
    const float RailHeight = .95f;

    readonly float half = wide / 2;

    /// <summary>
    /// Returns null beside the road, including exactly on its edge, as the distance must be less
    /// than half. Otherwise the result is the path's height plus .02.
    /// </summary>
    public float? Floor(float x, float z) => roadPath.Nearest(x, z, half + 1) is var (distance, height) && distance < half ? height + .02f : null;

    /// <summary>
    /// Divides the road into pieces of a few metres, and builds a mesh in three levels of detail for each. Above a house the road lies on the roof, so no posts
    /// are added there.
    /// </summary>
    public List<MeshBuilder[]> Build(Terrain terrain, Func<Vector3, bool> free)
    {
        Vector3[] steps = Steps(Board);
        // 11 / .56 is cut to 19 steps, so a full piece is about 10.6 long.
        int each = (int)(PieceLength / Board);
        var pieces = new List<MeshBuilder[]>();
        // A piece needs two steps, so a single step left over starts none. With 40 steps the
        // pieces are 0 to 19, 19 to 38 and 38 to 39; with 39 steps there are only the first two.
        for (int from = 0; from + 1 < steps.Length; from += each)
        {
            // Copies made inside the loop, because the lambda would otherwise capture "from",
            // which the loop goes on changing.
            int first = from, last = Math.Min(from + each, steps.Length - 1);
            pieces.Add(MeshBuilder.Versions(mesh =>
            {
                Boards(mesh, steps, first, last);
                if (!bare)
                    Kerbs(mesh, steps, first, last);
                // The many posts are built without bevels to save triangles.
                var posts = new MeshBuilder(Math.Max(1, mesh.Detail));
                for (int i = first; i < last; i++)
                {
                    // The test uses the index along the whole road, so posts keep their distance
                    // of six steps across the borders of pieces. The flag for the nearest level is
                    // passed separately, because the detail of "posts" is never below 1.
                    if (i % 6 == 3)
                        Posts(posts, mesh.Detail == 0, terrain, free, steps, i);
                }
                mesh.Append(posts);
                // Runs after the posts are appended, so that they and their lanterns are already
                // in the mesh.
                Lamplight.Bake(mesh);
            }));
        }
        return pieces;
    }

    /// <summary>Returns evenly spaced points along the road.</summary>
    Vector3[] Steps(float apart)
    {
        Vector3 Point(int i) => new(roadPath.Points[i].X, roadPath.HeightAt(i), roadPath.Points[i].Y);
        var steps = new List<Vector3> { Point(0) };
        // The distance still to go until the next step, carried over from one segment to the next.
        // With steps .56 apart and segments of length 1, the first step lies at .56; .44 of the
        // segment remains, so the next one lies .12 into the second segment. A rest at the road's
        // end that is shorter than a step gets no point.
        float left = apart;
        for (int i = 0; i + 1 < roadPath.Points.Count; i++)
        {
            var (at, to) = (Point(i), Point(i + 1));
            // "left" stays above zero, so a segment of length zero never enters the loop and is
            // never a divisor.
            while (Vector3.Distance(at, to) is var rest && rest >= left)
            {
                at += (to - at) / rest * left;
                steps.Add(at);
                left = apart;
            }
            left -= Vector3.Distance(at, to);
        }
        return [.. steps];
    }

    static (Vector3 Along, Vector3 Across) Directions(Vector3[] steps, int i)
    {
        // Takes the direction from the step before to the step after, which smooths bends; at the
        // ends, the step itself replaces the missing neighbour. Across is level and points to +x
        // when the road runs to +z.
        var along = Unit(steps[Math.Min(i + 1, steps.Length - 1)] - steps[Math.Max(i - 1, 0)]);
        return (along, Unit(Vector3.Cross(Vector3.UnitY, along)));
    }

    void Boards(MeshBuilder mesh, Vector3[] steps, int first, int last)
    {
        int stride = mesh.ByDetail(1, 2, 5);
        int part = mesh.VertexCount;
        // At lower detail one quad covers two or five boards, and the last one is shortened to end
        // at the piece's border.
        for (int i = first; i < last; i += stride)
        {
            int next = Math.Min(i + stride, last);
            var (a, b) = (Directions(steps, i).Across * half, Directions(steps, next).Across * half);
            // The colour depends on the step's index instead of a running random generator, so
            // boards that begin at the same step match in the different levels of detail.
            float Chance(int salt) => Noise.Cell(i, (int)half, salt);
            var color = Mix(Hex(0xA88660), Hex(0xCFA06A), Chance(5)) * (.92f + .14f * Chance(6));
            // Only the nearest level shows gaps: 4% of the step at both ends of a board, about
            // .045 between two boards.
            var gap = mesh.Detail == 0 ? (steps[next] - steps[i]) * .04f : default;
            var (p, q) = (steps[i] + gap, steps[next] - gap);
            mesh.Quad(p - a, q - b, q + b, p + a, color, color * 1.05f, color * 1.05f, color);
            // the underside, which is visible from below
            var down = new Vector3(0, -.16f, 0);
            mesh.Quad(steps[i] + a + down, steps[next] + b + down, steps[next] - b + down, steps[i] - a + down, WoodDark * .8f);
        }
        mesh.Smooth(part, 20);
    }

    /// <summary>Adds kerbs in alternating colours, which make bends easier to see.</summary>
    void Kerbs(MeshBuilder mesh, Vector3[] steps, int first, int last)
    {
        int part = mesh.VertexCount;
        int stride = mesh.ByDetail(3, 3, 6);
        for (int i = first; i < last; i += stride)
        {
            int next = Math.Min(i + stride, last);
            var color = i / 3 % 2 == 0 ? Coral : Ivory;
            foreach (int side in MeshBuilder.Signs)
            {
                // "aside" is measured from the road's edge: negative is towards the middle,
                // positive is outside.
                Vector3 At(int k, float aside, float y) => steps[k] + Directions(steps, k).Across * side * (half + aside) + new Vector3(0, y, 0);
                int kerb = mesh.VertexCount;
                mesh.Quad(At(i, -.18f, .12f), At(next, -.18f, .12f), At(next, .14f, .12f), At(i, .14f, .12f), color * 1.04f);
                // Mirroring to the other side reverses the order of the corners, so each face is
                // turned explicitly.
                mesh.FaceTowards(kerb, Vector3.UnitY);
                int inside = mesh.VertexCount;
                mesh.Quad(At(i, -.18f, .12f), At(next, -.18f, .12f), At(next, -.2f, 0), At(i, -.2f, 0), color * .82f);
                mesh.FaceTowards(inside, -Directions(steps, i).Across * side);
                int outside = mesh.VertexCount;
                // Reaches down to -.3 and so covers the edge of the deck, whose underside is at
                // -.16.
                mesh.Quad(At(i, .14f, .12f), At(next, .14f, .12f), At(next, .14f, -.3f), At(i, .14f, -.3f), color * .86f, color * .86f, WoodDark, WoodDark);
                mesh.FaceTowards(outside, Directions(steps, i).Across * side);
            }
        }
        mesh.Smooth(part, 20);
    }

    void Posts(MeshBuilder mesh, bool near, Terrain terrain, Func<Vector3, bool> free, Vector3[] steps, int i)
    {
        var (along, across) = Directions(steps, i);
        int number = i / 6;
        // Height of the road above its support, counted from the ground or from 1 below the water,
        // whichever is higher. With the road at 5, ground at 2 and water at 4, it is 5 - 3 = 2.
        // Without water, -99 leaves the choice to the ground.
        float below = steps[i].Y - MathF.Max(terrain.Height(steps[i].X, steps[i].Z), terrain.HasWater ? terrain.Water - 1 : -99);
        int part = mesh.VertexCount;
        if (below > .5f && mesh.Detail < 2)
            mesh.Beam(steps[i] - across * (half + .3f) - new Vector3(0, .3f, 0), steps[i] + across * (half + .3f) - new Vector3(0, .3f, 0), .12f, .13f,
                Vector3.UnitY, WoodDark);
        foreach (int side in MeshBuilder.Signs)
        {
            var at = steps[i] + across * side * (half + .26f);
            // The post ends .4 inside the ground, or in deep water 2 below the surface (1.6 + .4),
            // where it needs no bottom.
            float foot = MathF.Max(terrain.Height(at.X, at.Z), terrain.HasWater ? terrain.Water - 1.6f : -99) - .4f;
            bool stands = below > .5f && free(at);
            if (stands)
                mesh.Beam(at with { Y = foot }, at - new Vector3(0, .1f, 0), .13f, .13f, along, WoodDark * .9f, Wood);
            // A diagonal brace, only for roads more than 3 above their support and only in the
            // nearest level.
            if (stands && below > 3 && near)
                mesh.Beam(at with { Y = steps[i].Y - 2.4f }, steps[i] + across * side * (half * .3f) - new Vector3(0, .35f, 0), .08f, .08f, along, Wood * .8f);
            int next = Math.Min(i + 6, steps.Length - 1);
            var to = steps[next] + (Directions(steps, next).Across * side * (half + .26f));
            // No railing where another road joins.
            bool Meets(Vector3 p) => terrain.Runways.Exists(other => other != this && other.Floor(p.X, p.Z) != null);
            // The supports are added before this point, so a bare road and a junction still get
            // them and lose only the rail.
            if (bare || Meets(at))
                continue;
            // On one side posts 0, 3, 6 carry lanterns, on the other 1, 4, 7, so the lights are
            // staggered.
            bool lantern = number % 3 == (side > 0 ? 0 : 1);
            float high = lantern ? 2.5f : RailHeight;
            mesh.Beam(at - new Vector3(0, .2f, 0), at + new Vector3(0, high, 0), .085f, .085f, along, Wood * .85f, WoodLight);
            if (lantern)
            {
                // The arm points inwards, so that the lantern hangs over the road.
                var arm = at + new Vector3(0, high - .06f, 0) - across * side * .7f;
                mesh.Beam(at + new Vector3(0, high - .08f, 0), arm, .05f, .05f, Vector3.UnitY, Wood);
                Trim.Lantern(mesh, arm - new Vector3(0, .45f, 0), 1.4f);
            }
            else if (mesh.Detail < 2)
                mesh.Loft([Ring(at + new Vector3(0, high, 0), .11f, .11f, 4), Ring(at + new Vector3(0, high + .16f, 0), .01f, .01f, 4)], [Gold * .9f, Gold]);
            // Tests the rail at a quarter, half, three quarters and its end; "at" has been tested
            // above. One hit on another road drops the whole rail, so that it doesn't bar the
            // junction.
            if (next > i && mesh.Detail < 2 && !Enumerable.Range(1, 4).Any(k => Meets(Vector3.Lerp(at, to, k / 4f))))
            {
                foreach (float y in near ? new[] { .45f, .88f } : [.88f])
                    mesh.Beam(at + new Vector3(0, y, 0), to + new Vector3(0, y, 0), .05f, .035f, Vector3.UnitY, WoodLight * .94f);
            }
        }
        mesh.Smooth(part, 30);
    }

    /// <summary>Adds two-coloured kerbs to the bends of a road on the ground.</summary>
    public static void KerbBends(MeshBuilder mesh, RoadPath roadPath, float half, Func<float, float, float> ground)
    {
        int part = mesh.VertexCount;
        for (int i = 1; i + 1 < roadPath.Points.Count; i++)
        {
            var (a, b, c) = (roadPath.Points[i - 1], roadPath.Points[i], roadPath.Points[i + 1]);
            var (from, to) = (Vector2.Normalize(b - a), Vector2.Normalize(c - b));
            // The angle of the turn in radians, per unit of length. With points 4 apart, a turn of
            // 10 degrees gives .044 and gets kerbs, while 8 degrees gives .0349 and is skipped.
            // Neighbouring points must differ, as a length of zero has no direction.
            float bend = MathF.Abs(MathF.Atan2(from.X * to.Y - from.Y * to.X, Vector2.Dot(from, to))) / Vector2.Distance(a, b);
            if (bend < .035f)
                continue;
            foreach (int side in MeshBuilder.Signs)
            {
                Vector3 At(Vector2 p, Vector2 d, float aside, float y)
                {
                    var q = p + new Vector2(d.Y, -d.X) * side * (half + aside);
                    // The ground is sampled at the shifted point, so the kerb follows a slope
                    // across the road.
                    return new(q.X, ground(q.X, q.Y) + y, q.Y);
                }
                // The directions at b and c are taken across their neighbours. "last" here equals
                // "first" of the next point, so the kerbs of successive bends meet without a gap.
                var last = i + 2 < roadPath.Points.Count ? Vector2.Normalize(roadPath.Points[i + 2] - b) : to;
                var first = Vector2.Normalize(c - a);
                for (int k = 0; k < 2; k++)
                {
                    var (p, q) = (Vector2.Lerp(b, c, k / 2f), Vector2.Lerp(b, c, (k + 1) / 2f));
                    var (d, e) = (Vector2.Normalize(Vector2.Lerp(first, last, k / 2f)), Vector2.Normalize(Vector2.Lerp(first, last, (k + 1) / 2f)));
                    var color = k == 0 ? Coral : Ivory;
                    int kerb = mesh.VertexCount;
                    // The two quads form a low ridge: from .03 up to .14 at .05 outside the edge,
                    // and down again to .03.
                    mesh.Quad(At(p, d, -.2f, .03f), At(q, e, -.2f, .03f), At(q, e, .05f, .14f), At(p, d, .05f, .14f), color * 1.02f);
                    mesh.Quad(At(p, d, .05f, .14f), At(q, e, .05f, .14f), At(q, e, .4f, .03f), At(p, d, .4f, .03f), color * .96f);
                    mesh.FaceTowards(kerb, Vector3.UnitY);
                }
            }
        }
        mesh.Smooth(part, 30);
    }
}
