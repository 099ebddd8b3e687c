/*
 * Models a copper bowl with oil and a wick, and the workers' things around it, centred on x = z =
 * 0. Build adds the bowl and its band of diamonds, then runs Wick, Rivets and Leavings on the same
 * mesh. The vertex count taken before a group is added goes to Smooth once the group is complete,
 * so that groups can have different smoothing angles.
 */
namespace Ardo.Builder.World;

/// <summary>The unfinished lamp of the great lantern: a large copper bowl with oil and a thick wick. Its foot is at y = 0.</summary>
public static class LampBowl
{
    public static void Build(MeshBuilder mesh)
    {
        static Vector3[] Round(float y, float radius) => Ring(new(0, y, 0), radius, radius, 24);
        int part = mesh.VertexCount;
        // The rings run up the outside to the rim at y = .7, then down the inside to y = .6, where
        // the oil begins. Each ring takes the colour at the same place in the second list.
        mesh.Loft(
            [
                Round(0, .62f), Round(.07f, .64f), Round(.13f, .36f), Round(.22f, .42f), Round(.42f, .86f), Round(.62f, 1.04f), Round(.7f, 1.08f),
                Round(.7f, .98f), Round(.6f, .92f),
            ],
            [
                QuarryColors.FreshDark, QuarryColors.Fresh, QuarryColors.Fresh, QuarryColors.Fresh, QuarryColors.Fresh, QuarryColors.Fresh * 1.1f, Gold,
                Gold * 1.05f, QuarryColors.FreshDark,
            ],
            capEnd: false);
        // The outer ring is .01 wider than the bowl's last ring at the same height, so that no gap
        // shows around the oil.
        mesh.Loft([Round(.6f, .93f), Round(.601f, .1f)], [Hex(0x8A5A20), Hex(0xC48A34)], false);
        mesh.Smooth(part, 35);
        for (int i = 0; i < 18; i++)
        {
            // Here the wall widens from .86 to 1.04 over a height of .2. At y = .52 its radius is
            // .95, so .955 puts the diamonds just in front of it, and .18 / .2 = .9 is the
            // downward part of its normal.
            Vector3 a = Direction(i * 20, 0) * .955f, b = Direction(i * 20 + 20, 0) * .955f, outwards = Direction(i * 20 + 10, 0) - new Vector3(0, .9f, 0);
            Trim.Diamonds(mesh, a with { Y = .52f }, b with { Y = .52f }, Unit(outwards), .17f, i % 2 == 0 ? QuarryColors.Green : Ivory, Ivory, 1);
        }
        Wick(mesh);
        Rivets(mesh);
        Leavings(mesh);
        mesh.Lamps.Add((new(.9f, 2.1f, -1.6f), .9f)); // a small lantern for the workers
    }

    /// <summary>Adds the wick: three twisted strands with a frayed end.</summary>
    static void Wick(MeshBuilder mesh)
    {
        int part = mesh.VertexCount;
        for (int strand = 0; strand < 3; strand++)
        {
            Vector3[] path = [.. Enumerable.Range(0, 22).Select(i =>
            {
                // The strands start 120 degrees apart and turn equally, so they keep their
                // distance. The two halves of the spine meet at t = .45 with heights of .627 and
                // .63; moving the split means adjusting both.
                float t = i / 21f, turn = strand * 120 + t * 620;
                // The wick lies in the oil and rises in the middle of the bowl.
                Vector3 spine = t < .45f ? new(Lerp(-.7f, 0, EaseInOut(t / .45f)), .6f + .06f * t, .12f * MathF.Sin(t * 7))
                    : new(.05f * MathF.Sin(t * 5), Lerp(.63f, 1.34f, (t - .45f) / .55f), 0);
                // This puts the centres of the strands about .107 apart, less than twice their
                // radius of .066, so they touch.
                return spine + Direction(turn, 0) * .062f;
            })];
            Vector3 tone = Ivory * (.95f - strand * .105f);
            mesh.Tube(path, [.. path.Select((_, i) => i == 21 ? .035f : .066f)], 7, [.. path.Select((_, i) => i > 19 ? WoodDark * .7f : tone)]);
        }
        for (int i = 0; i < 7; i++)
        {
            Vector3 way = Direction(i * 51, 0);
            mesh.Tube([new(0, 1.32f, 0), new Vector3(0, 1.4f, 0) + way * .06f, new Vector3(0, 1.43f, 0) + way * .12f], [.02f, .014f, .005f], 4,
                [WoodDark * .7f, WoodDark * .6f, WoodDark * .5f]);
        }
        mesh.Smooth(part, 70);
    }

    /// <summary>
    /// The centres lie slightly inside the wall, which has a radius of about 1.05 at this height,
    /// so that a little less than half of each rivet sticks out.
    /// </summary>
    static void Rivets(MeshBuilder mesh)
    {
        int part = mesh.VertexCount;
        for (int i = 0; i < 12; i++)
            mesh.Ball(Direction(i * 30, 0) * 1.045f + new Vector3(0, .645f, 0), new(.03f), 0, Gold);
        mesh.Smooth(part, 60);
    }

    /// <summary>Adds what the workers have left lying around: a coil of wick, copper sheets and a bucket of rivets.</summary>
    static void Leavings(MeshBuilder mesh)
    {
        int part = mesh.VertexCount;
        for (int i = 0; i < 4; i++)
        {
            // The last point, at 360 degrees, repeats the first and closes the ring. Rings are .11
            // apart but .13 thick, so they rest on each other without gaps.
            Vector3[] coil = [.. Enumerable.Range(0, 19).Select(k => new Vector3(-1.65f, .07f + i * .11f, -.5f) + Direction(k * 20, 0) * (.46f - i * .03f))];
            mesh.Tube(coil, [.. coil.Select(_ => .065f)], 7, [.. coil.Select((_, k) => Ivory * (k % 2 == 0 ? .82f : .72f))], false, false, Vector3.UnitY);
        }
        mesh.Tube([new(-1.2f, .08f, -.4f), new(-.95f, .05f, .2f), new(-1.35f, .05f, .75f), new(-1.1f, .05f, 1.15f)], [.065f, .065f, .065f, .06f], 7,
            [Ivory * .8f, Ivory * .78f, Ivory * .8f, WoodDark], up: Vector3.UnitY);
        mesh.Smooth(part, 70);
        // A new start, because the metal and wood need sharper edges than the wick smoothed above.
        int sheets = mesh.VertexCount;
        var seededRandom = new SeededRandom(5);
        for (int i = 0; i < 5; i++)
        {
            mesh.Push(Placed(new(.1f + i * .12f, .02f + i * .022f, -1.75f + i * .05f), seededRandom.Range(-14, 14)));
            // The lowest sheet is new copper; Aged reaches full green at .75, so the upper two are
            // equally green.
            mesh.Box(Vector3.Zero, new(.55f - i * .05f, .009f, .34f), 1, 1, QuarryColors.Aged(i / 4f) * .8f, QuarryColors.Aged(i / 4f));
            mesh.Pop();
        }
        Vector3[] Bucket(float y, float radius) => Ring(new(-.35f, y, 1.55f), radius, radius, 12);
        mesh.Loft([Bucket(0, .17f), Bucket(.3f, .22f), Bucket(.3f, .19f), Bucket(.22f, .18f)], [Wood, WoodLight, WoodLight, QuarryColors.Fresh]);
        mesh.Smooth(sheets, 30);
    }
}
