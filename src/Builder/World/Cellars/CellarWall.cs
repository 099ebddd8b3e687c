/*
 * Builds a wall segment in flat coordinates, with x from -half to half and the room on the side of
 * +z, and curves it afterwards. Build adds stones, buttress, belts and fittings, bends them all
 * together, and only then adds the dome, whose points are bent one by one. The settings of the
 * content line choose the optional parts. Stones, buttress, shelves and dome draw from one seeded
 * random sequence, so an extra draw in one of them changes the look of what follows.
 */
namespace Ardo.Builder.World;

/// <summary>
/// A wall segment of a dungeon, whose front faces +z, with a buttress at its left end. Its settings: "bend" curves the segments so that they form a round room,
/// and "roof" continues the wall as a dome. If there is an opening below the wall, "foot" is the height at which the wall begins, and "stands" the height at
/// which its buttress begins. A wall can also have a door, shelves, pipes, a spout, lamps and slits.
/// </summary>
public sealed class CellarWall
{
    readonly MeshBuilder mesh;
    readonly ContentLine line;
    readonly CellarColors dress;
    readonly SeededRandom seededRandom;
    /// <summary>
    /// "bend" is the distance from the wall to the axis of the round room, which stands at z =
    /// bend. By default the wall begins at -1, one unit below the floor.
    /// </summary>
    readonly float half, foot, high, bend, floor;

    /// <summary>
    /// Factor for the buttress's depth. Where the camera may stand behind the wall, the buttress is flat, because it would hide the character.
    /// </summary>
    readonly float depth;

    CellarWall(MeshBuilder mesh, ContentLine line)
    {
        (this.mesh, this.line, dress) = (mesh, line, CellarColors.Read(line));
        seededRandom = new((int)line.Number("seed", 1));
        (half, foot, high) = (line.Number("wide", 8) / 2, line.Number("foot", -1), line.Number("high", 9));
        (bend, floor) = (line.Number("bend", 0), line.Number("floor", 0));
        // "thin" makes a buttress front of 1.25 only .31 deep. "solid" brings back the full
        // buttress, but not the thick stones, because Stones looks at "thin" alone.
        depth = line.Has("thin") && !line.Has("solid") ? .25f : 1;
    }

    public static void Build(MeshBuilder mesh, ContentLine line)
    {
        var wall = new CellarWall(mesh, line);
        wall.Stones();
        wall.Buttress();
        if (line.Has("belts"))
        {
            foreach (float y in line.Numbers("belts"))
                Masonry.Belt(mesh, wall.dress, -wall.half + .5f, wall.half - .5f, y, .2f);
        }
        mesh.Smooth(0, 22);
        wall.Fittings();
        // Whatever is to follow the curve must be in the mesh by now, in flat coordinates.
        Masonry.Bend(mesh, 0, wall.bend);
        // The dome must come after the bend, or its points would be bent twice. A "roof" without
        // exactly two numbers, the eye's radius and the top's height, adds no dome.
        if (line.Has("roof") && line.Numbers("roof") is [var eye, var top])
            wall.Dome(eye, top);
        mesh.Smooth(0, 32);
    }

    /// <summary>
    /// Turns a height into a stone shade from .05 to .85. With the floor at 0 and a height of 9, y
    /// = 4.5 gives .45. The minimum of 6 keeps low walls dark: the top of a wall 3 high also gets
    /// only .45.
    /// </summary>
    float Tone(float y) => Clamp01((y - floor) / MathF.Max(6, high - floor)) * .8f + .05f;

    void Stones()
    {
        Masonry.Courses(mesh, seededRandom, dress, -half, half, foot, _ => high, 0, line.Has("thin") ? Masonry.Thin : 1.5f, 2.1f, 3.1f, Tone);
        // A dark surface behind the stones, so that no light shows through the joints.
        int part = mesh.VertexCount;
        const int Steps = 4;
        // Cut into strips because bending moves only corners: a single quad would stay flat and
        // cut through the curve.
        for (int i = 0; i < Steps; i++)
        {
            var (a, b) = (Lerp(-half, half, i / (float)Steps), Lerp(-half, half, (i + 1f) / Steps));
            mesh.Quad(new(a, foot, -.35f), new(b, foot, -.35f), new(b, high, -.35f), new(a, high, -.35f), dress.Low * .6f);
        }
        mesh.FaceTowards(part, Vector3.UnitZ);
    }

    /// <summary>Adds the buttress, which is wider at its foot and at each belt of the wall.</summary>
    void Buttress()
    {
        float x = -half;
        (float Y, float Half, float Front)[] rows =
            [(line.Number("stands", foot), 1.05f, 1.25f), (floor + .5f, 1.05f, 1.25f), (floor + .9f, .82f, .98f), (Lerp(floor, high, .5f), .66f, .80f),
                (high - 1.1f, .66f, .78f), (high - .5f, .9f, 1.1f), (high + .1f, .98f, 1.2f)];
        // The rows must climb, which takes a wall at least 2.2 higher than the floor; below that,
        // the row at high - 1.1 would sink under the middle one.
        for (int i = 0; i + 1 < rows.Length; i++)
        {
            var (a, b) = (rows[i], rows[i + 1]);
            // Splits tall stretches into several stones. With the floor at 0 and a height of 12,
            // the stretch from .9 to 6 is 5.1 long and gives two; short stretches stay whole.
            int cuts = Math.Max(1, (int)((b.Y - a.Y) / 2.4f));
            for (int k = 0; k < cuts; k++)
            {
                (float, float, float) At(float t) => (Lerp(a.Y, b.Y, t), Lerp(a.Half, b.Half, t), Lerp(a.Front, b.Front, t));
                Drum(x, At(k / (float)cuts), At((k + 1f) / cuts));
            }
        }
    }

    /// <summary>
    /// Adds one stone of the buttress, with a tint of its own. Its back and underside stay open;
    /// its top is closed, because it shows where the next stone is narrower.
    /// </summary>
    void Drum(float x, (float Y, float Half, float Front) low, (float Y, float Half, float Front) up)
    {
        Vector3[] Outline((float Y, float Half, float Front) r)
        {
            // Depth scales front and back alike but not the width, so a flat buttress still covers
            // the joint between segments.
            float front = r.Front * depth, back = -.4f * depth;
            return [new(x + r.Half, r.Y, back), new(x + r.Half, r.Y, front * .6f), new(x + r.Half * .6f, r.Y, front), new(x - r.Half * .6f, r.Y, front),
                new(x - r.Half, r.Y, front * .6f), new(x - r.Half, r.Y, back)];
        }
        var color = dress.Stone(Tone(low.Y) + .16f) * seededRandom.Range(.95f, 1.08f);
        var (a, b) = (Outline(low), Outline(up));
        int part = mesh.VertexCount;
        for (int i = 0; i < 5; i++)
            mesh.Quad(a[i], a[i + 1], b[i + 1], b[i], color * .93f, color * .93f, color * 1.08f, color * 1.08f);
        // Four triangles from the first corner cover the six corners of the top.
        for (int i = 1; i < 5; i++)
            mesh.Triangle(b[0], b[i], b[i + 1], color * 1.15f);
        // Points away from the stone's middle. The height counts only a tenth, so that the sides
        // are judged by their horizontal direction; for the level top, even this small part
        // decides that it faces up.
        mesh.FaceTowards(part, p => new(p.X - x, (p.Y - (low.Y + up.Y) / 2) * .1f, p.Z + .2f));
    }

    void Fittings()
    {
        if (line.Has("pipes"))
            Pipes(line.Number("pipes"));
        if (line.Has("spout"))
            Spout(line.Number("spout"), line.Number("falls", floor));
        if (line.Has("door"))
            Door();
        if (line.Has("shelves"))
            Shelf.Stand(mesh, dress, seededRandom, new(0, floor, .25f), half - 1.6f, line.Setting("shelves"));
        if (line.Has("slit"))
            Slit(line.Number("slit"));
        if (line.Has("lamps"))
        {
            foreach (float y in line.Numbers("lamps"))
                Lamp(half * .36f, y);
        }
    }

    /// <summary>Adds two pipes along the wall, and one with a valve that leads into the wall.</summary>
    void Pipes(float y)
    {
        float x = half * .4f, z = 1.05f;
        // The ends of both pipes lie inside the wall. The upper one needs a half width above 2.5,
        // or its ends would change sides.
        Plumbing.Pipe(mesh, dress, Bow(half - 1.7f, y, z), .52f, 8, false);
        Plumbing.Pipe(mesh, dress, Bow(half - 2.5f, y + 1.2f, z - .25f), .30f, 7, false, dress.MetalDark * 1.25f);
        // Starts .3 below the middle of the first pipe, inside its radius of .52, so that the
        // joint is hidden.
        Plumbing.Pipe(mesh, dress, [new(x, y - .3f, z), new(x, y - 3.2f, z), new(x, y - 3.2f, -.3f)], .32f, 7);
        Plumbing.Valve(mesh, new(x, y - 1.7f, z + .62f), Vector3.UnitZ, .66f, Coral, dress.MetalLight);
    }

    /// <summary>Returns the path of a pipe that comes out of the wall, runs along it and goes back in.</summary>
    static Vector3[] Bow(float end, float y, float z) =>
        [new(-end, y, -.4f), .. Enumerable.Range(0, 4).Select(i => new Vector3(Lerp(-end, end, i / 3f), y, z)), new(end, y, -.4f)];

    /// <summary>Adds a large water spout, and the stream that falls from it to the height "lands".</summary>
    void Spout(float y, float lands)
    {
        const float Radius = .95f;
        int part = mesh.VertexCount;
        Vector3[] Round(float z, float radius) =>
            [.. Enumerable.Range(0, 12).Select(i => new Vector3(MathF.Cos(i * MathF.Tau / 12) * radius, y + MathF.Sin(i * MathF.Tau / 12) * radius, z))];
        // The profile starts with a wide collar at the wall, follows the pipe to its lip, turns
        // inwards at z = 1.85 and goes back inside to z = .6, which makes the mouth hollow and
        // dark.
        mesh.Loft([Round(0, Radius * 1.5f), Round(.3f, Radius * 1.5f), Round(.36f, Radius * 1.12f), Round(1.5f, Radius * 1.05f), Round(1.55f, Radius * 1.3f),
            Round(1.85f, Radius * 1.3f), Round(1.85f, Radius), Round(.6f, Radius * .9f)],
            [dress.MetalDark, dress.MetalLight, dress.Metal, dress.Metal, dress.MetalLight, dress.MetalLight, dress.MetalDark, dress.MetalDark * .4f], false,
            true);
        // Faces look away from the pipe's axis, except those inside the mouth, which look towards
        // it. Collar and lip have level fronts without a sideways direction, so they get .3
        // towards the room.
        mesh.FaceTowards(part,
            p => (p - new Vector3(0, y, p.Z)) * (p.Z > .5f && Vector3.Distance(p, new(0, y, p.Z)) < Radius ? -1 : 1)
                + new Vector3(0, 0, p.Z > 1.8f || Vector3.Distance(p, new(0, y, p.Z)) > Radius * 1.15f ? .3f : 0));
        mesh.Smooth(part, 40);
        // Starts low inside the mouth and lands 3.6 in front of the wall. The stream's seed comes
        // from the setting, not from the shared sequence, so a spout doesn't change the dome's
        // colours.
        Plumbing.Fall(mesh, new(0, y - Radius * .42f, 1.5f), new(0, lands, 3.6f), Vector3.UnitZ, .78f, 7, (int)line.Number("seed", 1) + 3);
    }

    void Door()
    {
        // A switch on the mesh that applies to what is added while it is on: it must be off again
        // before the door frame.
        mesh.CastsNoShade = true;
        DoorsAndWindows.Door(mesh, new(0, floor, .16f), Vector3.UnitZ, 2.2f, 3.1f, dress.Accent * .95f);
        mesh.CastsNoShade = false;
        int part = mesh.VertexCount;
        // Posts, capitals and lintel overlap slightly, so no gap shows: the posts end at 3.3 above
        // the floor, the capitals reach from 3.29 to 3.61, and the lintel begins at 3.59.
        foreach (int side in MeshBuilder.Signs)
        {
            mesh.Box(new(side * 1.75f, floor + 1.6f, .35f), new(.36f, 1.7f, .36f), .86f, .9f, dress.Stone(.45f), dress.Stone(.8f));
            mesh.Box(new(side * 1.75f, floor + 3.45f, .38f), new(.46f, .16f, .46f), 1, 1, dress.Metal, dress.MetalLight);
        }
        mesh.Box(new(0, floor + 3.85f, .34f), new(2.4f, .26f, .48f), .96f, .95f, dress.Stone(.6f), dress.Stone(.95f));
        mesh.Smooth(part, 22);
        Trim.Lantern(mesh, new(0, floor + 4.55f, .55f), 1.5f);
    }

    void Lamp(float x, float y)
    {
        int part = mesh.VertexCount;
        mesh.Tube([new(x, y - .2f, 0), new(x, y + .45f, .35f), new(x, y + .62f, .8f), new(x, y + .42f, 1.0f)], [.08f, .07f, .06f, .04f], 5,
            [dress.MetalDark, dress.Metal, dress.Metal, dress.MetalLight]);
        mesh.Smooth(part, 50);
        Trim.Lantern(mesh, new(x, y, 1.0f), 1.7f);
    }

    /// <summary>Adds a narrow, lit window.</summary>
    void Slit(float y)
    {
        int part = mesh.VertexCount;
        // Goes from the lower right corner over the pointed top to the lower left one. A grow of
        // .3 widens the half width from .28 to .58 and lifts the point by .42, which leaves a
        // frame around the pane.
        Vector3[] Outline(float grow, float z) =>
            [new(.28f + grow, y - 1.3f - grow, z), new(.28f + grow, y + 1 + grow, z), new(0, y + 1.45f + grow * 1.4f, z), new(-.28f - grow, y + 1 + grow, z),
                new(-.28f - grow, y - 1.3f - grow, z)];
        Trim.Slab(mesh, Outline(.3f, .02f), Vector3.UnitZ, .28f, dress.Stone(.9f));
        mesh.Glow = .95f;
        // At .31 against .28, the pane stands out slightly from the frame's slab, which would
        // otherwise cover it. The glow must go back to 0 afterwards, or later parts would shine
        // too.
        Trim.Slab(mesh, Outline(0, .02f), Vector3.UnitZ, .31f, Hex(0x6C90E8));
        mesh.Glow = 0;
        mesh.Smooth(part, 20);
    }

    /// <summary>Adds a segment of the dome with a round opening ("eye") in its middle. Its rib continues the buttress.</summary>
    void Dome(float eye, float top)
    {
        const int Rows = 7, Columns = 3;
        // Maps x along the wall and t from 0 (top of the wall) to 1 (edge of the eye) to a point
        // on a quarter ellipse. With a bend of 12 and an eye of 4, t = .5 lies 2.34 inwards and
        // 71% of the way up. "lift" moves the point into the room: towards the axis at the wall,
        // straight down at the eye.
        Vector3 At(float x, float t, float lift = 0)
        {
            float a = t * MathF.PI / 2;
            var p = new Vector3(x, Lerp(high, top, MathF.Sin(a)), (bend - eye) * (1 - MathF.Cos(a)));
            return Masonry.Bent(p + new Vector3(0, -MathF.Sin(a), MathF.Cos(a)) * lift, bend);
        }
        var axis = new Vector3(0, high - 4, bend);
        int part = mesh.VertexCount;
        for (int row = 0; row < Rows; row++)
        {
            for (int i = 0; i < Columns; i++)
            {
                // Changes only the noise's last argument, 3 in even rows and 4 in odd ones; the
                // panels themselves stay in line.
                float shift = row % 2 * .5f / Columns;
                var (x0, x1) = (Lerp(-half, half, i / (float)Columns), Lerp(-half, half, (i + 1f) / Columns));
                var (t0, t1) = (row / (float)Rows, (row + 1f) / Rows);
                var color = dress.Stone(.3f + .9f * t1 * t1 + seededRandom.Range(-.12f, .12f)) * (.86f + .2f * Noise.Cell(row, i, (int)(shift * 10) + 3));
                mesh.Quad(At(x0, t0), At(x1, t0), At(x1, t1), At(x0, t1), color);
            }
        }
        mesh.FaceTowards(part, p => axis - p);
        int rib = mesh.VertexCount;
        for (int row = 0; row < Rows; row++)
        {
            var (t0, t1) = (row / (float)Rows, (row + 1f) / Rows);
            // Half the rib's width in flat coordinates. Bending narrows everything close to the
            // axis, so the width is multiplied by bend / distance first. With a bend of 12 and an
            // eye of 4, the upper end gets .8 * 3 * .42 = 1.01, which the bend reduces to about
            // .34.
            float Wide(float t) => .8f * bend / MathF.Max(eye, bend - (bend - eye) * (1 - MathF.Cos(t * MathF.PI / 2))) * Lerp(1, .42f, t);
            Vector3 P(int side, float t, float lift) => At(-half + side * Wide(t), t, lift);
            var color = row % 3 == 1 ? dress.Metal : dress.Stone(.5f + .5f * t1) * 1.05f;
            mesh.Quad(P(-1, t0, .75f), P(1, t0, .75f), P(1, t1, .7f), P(-1, t1, .7f), color * 1.08f);
            foreach (int side in MeshBuilder.Signs)
                mesh.Quad(P(side, t0, 0), P(side, t0, .75f), P(side, t1, .7f), P(side, t1, 0), color * .8f);
        }
        // Adds twice the offset from the rib's middle to the direction of the axis, so that the
        // two sides face away from each other instead of both towards the room.
        mesh.FaceTowards(rib, p => axis - p + (p - At(-half, .5f)) * 2);
        // The rim of the opening, with plants if the setting "green" is there.
        int rim = mesh.VertexCount;
        for (int i = 0; i < 3; i++)
        {
            var (x0, x1) = (Lerp(-half, half, i / 3f), Lerp(-half, half, (i + 1) / 3f));
            var up = new Vector3(0, 1.6f, 0);
            // At t = 1 the lift points down, so the rim reaches from .5 below the dome's edge to
            // 1.6 above it.
            mesh.Quad(At(x0, 1, .5f), At(x1, 1, .5f), At(x1, 1) + up, At(x0, 1) + up, dress.MetalLight, dress.MetalLight, dress.Metal, dress.Metal);
        }
        mesh.FaceTowards(rim, p => axis with { Y = p.Y } - p);
        if (!line.Has("green"))
            return;
        int green = mesh.VertexCount;
        for (int i = 0; i < 9; i++)
        {
            // One leaf at a random place in each ninth of the width. A leaf is .32 of the half
            // width across and a ninth only .22, so neighbours tend to overlap.
            float x = Lerp(-half, half, (i + seededRandom.Range(0, 1)) / 9);
            float wide = half * .16f, drop = seededRandom.Next() < .3f ? seededRandom.Range(1.6f, 3.4f) : seededRandom.Range(.5f, 1.4f);
            var tint = Mix(Hex(0x3E8A58), Hex(0xC3D45C), seededRandom.Next());
            var (a, b) = (At(x - wide, 1, .45f), At(x + wide, 1, .45f));
            // Hangs straight down from the middle of the two corners, drawn 2% towards the axis.
            var tip = (a + b) / 2 - new Vector3(0, drop, 0) + (axis with { Y = a.Y } - a) * .02f;
            // The same triangle in both directions, so that the leaf can be seen from either side;
            // the colours are swapped along with the corners to keep the tip dark.
            mesh.Triangle(a, b, tip, tint, tint, tint * .7f);
            mesh.Triangle(a, tip, b, tint, tint * .7f, tint);
        }
    }
}
