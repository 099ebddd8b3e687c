/*
 * Hangs a sagging cord between two points and puts masks, a sock and a jackdaw on it at even
 * distances; poles are added separately. Hang picks the places and all random values, so one seed
 * gives the same line again. Mask and Sock build their shape downwards from a point on the cord,
 * set a sway that grows with the distance below it, and add their pegs last, so that the pegs are
 * not given this sway.
 */
namespace Ardo.Builder.World;

/// <summary>A clothes line above the street with newly made masks (calm, angry or sad), a sock and a jackdaw.</summary>
public static class MaskLine
{
    /// <summary>
    /// The ends have to be at least 1.2 apart, since the count of sections is a divisor below. They
    /// must also not be directly above each other, because the facing direction comes from the
    /// horizontal course of the line.
    /// </summary>
    public static void Hang(MeshBuilder mesh, Vector3 from, Vector3 to, float sag, int seed)
    {
        var seededRandom = new SeededRandom(seed);
        float length = Vector3.Distance(from, to);
        int count = (int)(length / 1.2f);
        // The factor 4t(1 - t) is 0 at both ends and 1 in the middle, so the cord hangs down by
        // exactly "sag" there and by .75 of it at a quarter of the way.
        Vector3 At(float t) => Vector3.Lerp(from, to, t) - new Vector3(0, sag * 4 * t * (1 - t), 0);
        int part = mesh.VertexCount;
        Vector3[] cord = [.. Enumerable.Range(0, count + 1).Select(i => At(i / (float)count))];
        mesh.Tube(cord, [.. cord.Select(_ => .022f)], 3, [.. cord.Select(_ => WoodLight)], false, false);
        // With an angle of 180 even the edges of a cord with three sides are smoothed, so it looks
        // round.
        mesh.Smooth(part, 180);
        // Swapping the ends turns everything round: a line along +x faces -z.
        var outwards = Unit(Vector3.Cross(Vector3.UnitY, to - from));
        int sock = 2 + seededRandom.Index(Math.Max(1, count - 4));
        // With a count of 10 and the sock at 7, the bird gets 10 % 8 + 1 = 3. Where both numbers
        // agree, the sock is tested first and there is no bird.
        int bird = (sock + 3) % Math.Max(1, count - 2) + 1;
        // Both ends of the cord stay free. Only masks draw random values in this loop, in the
        // order mood, size and turn; another order would change every line of a given seed.
        for (int i = 1; i < count; i++)
        {
            var at = At(i / (float)count);
            if (i == sock)
                Sock(mesh, at, outwards);
            else if (i == bird)
                Jackdaw.Perch(mesh, at + new Vector3(0, .02f, 0), outwards, .95f);
            else
                Mask(mesh, at, outwards, seededRandom.Index(3), seededRandom.Range(1.12f, 1.34f), seededRandom.Range(-.10f, .10f));
        }
    }

    /// <summary>Adds a pole for the end of a line.</summary>
    public static void Pole(MeshBuilder mesh, Vector3 foot, float top)
    {
        // The pole's base is moved away from x = 0 and its middle even further, while its top
        // returns to a point straight above the foot, where the line is tied.
        float lean = foot.X > 0 ? .35f : -.35f;
        int part = mesh.VertexCount;
        mesh.Tube(
            [foot + new Vector3(lean, -.3f, 0), foot + new Vector3(lean * 1.4f, (top - foot.Y) * .5f, 0), new(foot.X, top + .25f, foot.Z)],
            [.13f, .11f, .08f], 6, [WoodDark, Wood, WoodLight]);
        mesh.Ball(new(foot.X, top + .3f, foot.Z), new(.13f), 0, QuarryColors.Fresh);
        mesh.Smooth(part, 40);
    }

    static void Pegs(MeshBuilder mesh, Vector3 at, Vector3 side, float half)
    {
        int part = mesh.VertexCount;
        foreach (int end in MeshBuilder.Signs)
            mesh.Box(at + side * half * end, new(.035f, .09f, .035f), 1, 1, Gold * .9f, Gold);
        mesh.Smooth(part, 30);
    }

    /// <summary>Adds a simplified mask like those of the monsters, but without glowing eyes.</summary>
    static void Mask(MeshBuilder mesh, Vector3 hook, Vector3 outwards, int mood, float size, float turn)
    {
        var facing = Unit(outwards + Vector3.Cross(Vector3.UnitY, outwards) * turn);
        var side = Vector3.Cross(Vector3.UnitY, facing);
        // The top edge is .52 * size above this point, which leaves .04 * size between mask and
        // cord.
        var middle = hook - new Vector3(0, .56f * size, 0);
        // Grid lines of the 4 by 4 faces. They must ascend, because P searches them for the cell
        // of a point, and "across" must contain exactly 0 for the nose.
        float[] across = [-1, -.55f, 0, .55f, 1];
        float[] down = [-1, -.45f, .1f, .6f, 1];
        Vector3 Carved(float u, float v)
        {
            // The half width is .36 in the middle, about .27 at the forehead and .15 at the chin.
            float half = .36f * (v > 0 ? Lerp(1, .74f, v * v * v) : Lerp(1, .42f, MathF.Pow(-v, 1.5f)));
            // The nose is raised only at u = 0, which affects the grid points at v = -.45 and .1;
            // P spreads it over the cells beside them.
            float bulge = MathF.Sqrt(MathF.Max(0, 1 - u * u * .95f)) * (1 - .3f * v * v) + (u == 0 && v is < .2f and > -.6f ? .28f : 0);
            return middle + (side * (u * half) + new Vector3(0, v * .52f, 0) + facing * bulge * .17f) * size;
        }
        // Returns a point on the flat faces of the mask. Painted parts placed on the exact curve would partly disappear in the mask.
        Vector3 P(float u, float v, float lift = 0)
        {
            // The clamp keeps u = 1 in the last cell, with a share of 1, instead of beyond the
            // grid. For u = .45 the cell is 2 and the share .45 / .55 = .82.
            int i = Math.Clamp(Array.FindLastIndex(across, x => x <= u), 0, 3);
            int k = Math.Clamp(Array.FindLastIndex(down, y => y <= v), 0, 3);
            var (s, t) = ((u - across[i]) / (across[i + 1] - across[i]), (v - down[k]) / (down[k + 1] - down[k]));
            var low = Vector3.Lerp(Carved(across[i], down[k]), Carved(across[i + 1], down[k]), s);
            var high = Vector3.Lerp(Carved(across[i], down[k + 1]), Carved(across[i + 1], down[k + 1]), s);
            return Vector3.Lerp(low, high, t) + facing * lift * size;
        }
        int part = mesh.VertexCount;
        for (int i = 0; i < 4; i++)
        {
            for (int k = 0; k < 4; k++)
            {
                float tone = Lerp(.84f, 1.03f, (down[k] + 1) / 2);
                mesh.Quad(P(across[i], down[k]), P(across[i + 1], down[k]), P(across[i + 1], down[k + 1]), P(across[i], down[k + 1]), World.Mask.Pale * tone);
            }
        }
        // Must run before the back is added, since that has to face the other way.
        mesh.FaceTowards(part, facing);
        int back = mesh.VertexCount;
        mesh.Quad(P(-1, -1, -.02f), P(1, -1, -.02f), P(1, .1f, -.02f), P(-1, .1f, -.02f), WoodLight * .8f);
        mesh.Quad(P(-1, .1f, -.02f), P(1, .1f, -.02f), P(1, 1, -.02f), P(-1, 1, -.02f), WoodLight * .85f);
        mesh.FaceTowards(back, -facing);
        mesh.Smooth(part, 35);
        int paint = mesh.VertexCount;
        var marks = mood switch { 0 => Teal, 1 => Coral, _ => Hex(0x4C86C8) };
        foreach (int s in MeshBuilder.Signs)
        {
            // The eyes are level in a calm mask, slant inwards in an angry one, and outwards in a sad one.
            float slope = mood switch { 0 => 0, 1 => .13f, _ => -.13f };
            // With the angry slope of .13 the inner corner is at -.01 and the outer one at .25;
            // the sad slope swaps them.
            mesh.Quad(P(s * .18f, .12f - slope, .05f), P(s * .45f, .25f, .03f), P(s * .76f, .12f + slope, .045f), P(s * .45f, -.02f, .03f), Hex(0x2A1A26));
            if (mood == 2)
                mesh.Quad(P(s * .45f, -.08f, .03f), P(s * .58f, -.36f, .035f), P(s * .45f, -.52f, .03f), P(s * .32f, -.36f, .035f), marks);
            else
                mesh.Quad(P(s * .35f, -.28f, .03f), P(s * .85f, -.20f, .05f), P(s * .80f, -.36f, .05f), P(s * .32f, -.42f, .03f), marks);
        }
        mesh.Quad(P(0, .86f, .02f), P(.2f, .64f, .02f), P(0, .42f, .02f), P(-.2f, .64f, .02f), mood == 1 ? Gold : marks);
        // Mirroring by s reverses the order of the corners on one side, so the paint has to be
        // turned to the front.
        mesh.FaceTowards(paint, facing);
        mesh.Smooth(paint, 20);
        // Starts at the front faces and so includes back and paint, which must move together. The
        // upper .2 stays still; the chin of the largest mask gets about .075.
        mesh.Each(part, (ref Vertex v) => v.Sway = Clamp01((hook.Y - v.Position.Y - .2f) * .06f));
        Pegs(mesh, hook - new Vector3(0, .03f, 0), side, .15f * size);
    }

    /// <summary>Adds a red and white sock.</summary>
    static void Sock(MeshBuilder mesh, Vector3 hook, Vector3 outwards)
    {
        var side = Vector3.Cross(Vector3.UnitY, outwards);
        Vector3 P(float x, float y) => hook + side * x + new Vector3(0, y, 0);
        int part = mesh.VertexCount;
        Vector3[] path = [P(0, .02f), P(0, -.12f), P(.01f, -.45f), P(.06f, -.62f), P(.22f, -.70f), P(.36f, -.69f)];
        // The whole path lies in the plane of the line, so "outwards" is never parallel to it and
        // is a stable up direction.
        mesh.Tube(path, [.11f, .12f, .10f, .115f, .10f, .05f], 7, [Ivory, Coral, Coral, Ivory, Coral, Ivory], up: outwards);
        mesh.Smooth(part, 50);
        mesh.Each(part, (ref Vertex v) => v.Sway = Clamp01((hook.Y - v.Position.Y - .1f) * .07f));
        Pegs(mesh, hook, side, .06f);
    }
}
