/*
 * Builds the fire, tent and log of a camp, and the flames that other builders can use too. New
 * parts are added to the end of the mesh, and smoothing or turning works from a remembered vertex
 * onwards. Each group is therefore finished before the next one begins. Fire and Log smooth from
 * vertex 0, so they need an empty mesh.
 */
namespace Ardo.Builder.World;

/// <summary>Objects of a camp: fire, tent, and a log as a seat.</summary>
public static class Camp
{
    /// <summary>Builds a campfire in a ring of stones.</summary>
    public static void Fire(MeshBuilder mesh)
    {
        var seededRandom = new SeededRandom(2);
        for (int i = 0; i < 7; i++)
        {
            var d = Direction(i * 51.5f, 0);
            mesh.Tube([d * .42f + new Vector3(0, .06f, 0), new(0, .36f, 0)], [.065f, .05f], 6, [WoodDark, WoodDark * .6f]);
        }
        for (int i = 0; i < 9; i++)
            mesh.Ball(Direction(i * 40, 0) * .58f + new Vector3(0, .06f, 0), new(.15f, .11f, .13f), 0, Stone * seededRandom.Range(.75f, .95f));
        mesh.Smooth(0, 40);
        // Comes after the smoothing of wood and stones, because Flames smooths its own vertices
        // with a wider angle.
        Flames(mesh, new(0, .16f, 0), 1.05f, .25f);
        mesh.Lamps.Add((new(0, .9f, 0), 1.6f));
    }

    /// <summary>
    /// Adds flames. Each tongue swells, leans outwards and curls, and is light in its middle and red at its tip. The outer tongues are lower and darker, with
    /// gaps between them.
    /// </summary>
    public static void Flames(MeshBuilder mesh, Vector3 foot, float high, float wide)
    {
        Vector3 red = Hex(0xE0401C), orange = Hex(0xFF7E24), yellow = Hex(0xFFB848), heart = Hex(0xFFF0C8);
        // columns: direction in degrees, distance, height, thickness, curl
        (float Yaw, float Out, float Tall, float Thick, float Curl)[] tongues =
        [
            (0, 0, 1, .50f, .55f), (70, .42f, .72f, .40f, -.8f), (190, .46f, .80f, .42f, .7f), (305, .44f, .62f, .38f, -.6f),
            (20, .95f, .40f, .30f, .9f), (95, 1.0f, .50f, .30f, .8f), (150, .98f, .34f, .28f, -.9f), (230, 1.0f, .46f, .30f, -.8f),
            (275, .96f, .36f, .28f, .9f), (335, 1.0f, .44f, .30f, .8f),
        ];
        mesh.Glow = .8f; // also visible in daylight
        int flames = mesh.VertexCount;
        foreach (var (yaw, far, tall, thick, curl) in tongues)
        {
            var d = Direction(yaw, 0);
            var side = new Vector3(-d.Z, 0, d.X);
            // Returns the ring at share t of the tongue's height. The distance from the middle
            // shrinks to 65% at the tip. The swing to the side is .35 at t = .32, .14 at .78 and
            // .18 at the tip, which gives the curl, and the sign of "curl" chooses the side.
            Vector3[] Round(float t, float share)
            {
                float swing = MathF.Sin(t * 4.4f) * .34f + t * t * t * .5f;
                var at = foot + new Vector3(0, high * tall * t, 0) + d * wide * (far * (1 - .35f * t)) + side * (curl * wide * swing);
                return Ring(at, wide * thick * share, wide * thick * share, 6, turn: t * 1.5f);
            }
            // Six colours for the six rings below. Tongues farther out than .8 start yellow
            // instead of nearly white.
            Vector3[] colors = far > .8f ? [yellow, yellow, orange, orange, red, red] : [heart, heart, yellow, yellow, orange, red];
            mesh.Loft([Round(0, .5f), Round(.14f, 1), Round(.32f, .95f), Round(.55f, .62f), Round(.78f, .30f), Round(1, .01f)], colors);
        }
        // The lowest 15% stay still, so the flames don't slide over their base. Above that the
        // sway grows evenly, up to .13 * .85 = .11 at the tip of the tallest tongue. "high" must
        // not be 0.
        mesh.Each(flames, (ref Vertex v) => v.Sway = .13f * MathF.Max(0, (v.Position.Y - foot.Y) / high - .15f));
        mesh.Glow = 0;
        mesh.Smooth(flames, 60);
    }

    /// <summary>Builds an open tent of two sheets over a ridge, with a band of diamonds.</summary>
    public static void Tent(MeshBuilder mesh, ContentLine line, Palette palette)
    {
        const int Steps = 5;
        var cloth = palette.Color(line, "cloth", "F2A860");
        // Returns a point of a sheet: row 0 is the ridge and row 5 the lower edge, z runs from -1
        // to 1. The sag is 0 at both edges and largest between them. The ridge is 3 long and the
        // lower edge 3.5, and both rise by .04 at the ends.
        Vector3 At(int side, int row, float z)
        {
            float t = row / (float)Steps;
            float sag = MathF.Sin(t * MathF.PI) * .10f;
            return new(side * (1.55f * t - sag), 2.35f * (1 - t) - sag * .5f + .04f * z * z, z * (1.5f + .25f * t));
        }
        foreach (int side in MeshBuilder.Signs)
        {
            // Each sheet is built twice at the same place, light for the outside and dark for the
            // inside. FaceTowards turns the two copies to opposite sides.
            foreach (int face in MeshBuilder.Signs)
            {
                int sheet = mesh.VertexCount;
                for (int row = 0; row < Steps; row++)
                {
                    // The lower colour of a row equals the upper colour of the next, so no stripes
                    // appear: outside, row 0 goes from 1.1 to 1.05 and row 1 from 1.05 to 1.
                    var (k0, k1) = (cloth * (face > 0 ? 1.1f - .05f * row : .55f), cloth * (face > 0 ? 1.05f - .05f * row : .5f));
                    for (int i = -2; i < 2; i++)
                        mesh.Quad(At(side, row, i / 2f), At(side, row, (i + 1) / 2f), At(side, row + 1, (i + 1) / 2f),
                            At(side, row + 1, i / 2f), k0, k0, k1, k1);
                }
                mesh.FaceTowards(sheet, new Vector3(side * face, .7f * face, 0));
                mesh.Smooth(sheet, 40);
            }
            var (a, b) = (At(side, 4, -1), At(side, 4, 1));
            Trim.Diamonds(mesh, a, b, Unit(new(side, .6f, 0)), .26f, Ivory, Coral, 8);
            int flap = mesh.VertexCount;
            // The flap covers .75 of the 1.55 on its side, which leaves an entrance 1.6 wide at
            // the ground. The second triangle has the reverse order and darker colours for the
            // inside.
            mesh.Triangle(At(side, 0, 1), At(side, Steps, 1), At(side, Steps, 1) + new Vector3(-side * .75f, 0, .28f), cloth * 1.06f,
                cloth * .9f, cloth * .95f);
            mesh.Triangle(At(side, 0, 1), At(side, Steps, 1) + new Vector3(-side * .75f, 0, .28f), At(side, Steps, 1), cloth * .6f, cloth * .5f, cloth * .5f);
            mesh.Smooth(flap, 10);
        }
        int back = mesh.VertexCount;
        mesh.Triangle(At(1, 0, -1), At(1, Steps, -1), At(-1, Steps, -1), cloth * .95f, cloth * .8f, cloth * .8f);
        // Must run before the inner triangle is added, as it would otherwise turn that one
        // outwards too.
        mesh.FaceTowards(back, -Vector3.UnitZ);
        mesh.Triangle(At(1, 0, -1), At(-1, Steps, -1), At(1, Steps, -1), cloth * .5f, cloth * .45f, cloth * .45f);
        mesh.Smooth(back, 10);
        int poles = mesh.VertexCount;
        // The poles stand .02 beyond the ends of the ridge, which are at 1.5, and rise above its
        // 2.39.
        mesh.Rod(new(0, 0, 1.52f), new(0, 2.55f, 1.52f), .045f, 6, Wood);
        mesh.Rod(new(0, 0, -1.52f), new(0, 2.55f, -1.52f), .045f, 6, Wood);
        mesh.Ball(new(0, 2.6f, 1.52f), new(.085f, .13f, .085f), 0, Gold);
        mesh.Smooth(poles, 50);
    }

    /// <summary>Builds a log as a seat.</summary>
    public static void Log(MeshBuilder mesh)
    {
        mesh.Tube([new(-1.15f, .24f, 0), new(0, .26f, .04f), new(1.15f, .24f, 0)], [.25f, .23f, .22f], 9,
            [Hex(0x7A4E44), Hex(0x8A5C48), Hex(0x7A4E44)], false, false);
        mesh.Smooth(0, 60);
        int ends = mesh.VertexCount;
        // The light cut faces begin inside the log at 1.13 and stand out .02 beyond its ends at
        // 1.15.
        foreach (int side in MeshBuilder.Signs)
            mesh.Tube([new(side * 1.13f, .24f, 0), new(side * 1.17f, .24f, 0)], [.23f, .20f], 9, [WoodLight, WoodLight * 1.2f]);
        // The stub of a branch starts at .38, below the log's surface at about .49, so its lower
        // end is hidden.
        mesh.Tube([new(.4f, .38f, 0), new(.5f, .60f, .03f)], [.07f, .05f], 6, [Hex(0x7A4E44), WoodLight]);
        mesh.Smooth(ends, 40);
    }
}
