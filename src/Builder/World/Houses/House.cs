/*
 * Turns one content line into the geometry of a house, which it adds part by part to the
 * MeshBuilder it is given. The constructor first works out all dimensions and colours; Build then
 * adds the base, walls, timber and gables, hands the shingles to Roof, and ends with the openings,
 * chimney and lantern. The gables and the roof are separate meshes that meet only because both
 * follow Roof.Curve from the same roofFoot and roofHeight. A higher mesh.Detail means a coarser
 * model, with fewer points and without the smallest parts.
 */
namespace Ardo.Builder.World;

/// <summary>A house with one or two floors and its front towards +z. Shops have a wide window.</summary>
public sealed class House
{
    const float FirstFloor = 2.75f;
    /// <summary>
    /// Widens the upper floor on all four sides, since it is added to both half sizes. A house with
    /// one floor ignores it.
    /// </summary>
    const float Overhang = .34f;

    readonly MeshBuilder mesh;
    /// <summary>
    /// One sequence serves the base stones, the shingles and the windows in turn. A number drawn
    /// more or less in one part therefore changes all the later ones, and the same seed gives other
    /// tints at Detail 1 than at Detail 0, where the stones draw first.
    /// </summary>
    readonly SeededRandom seededRandom;
    readonly float halfX;
    readonly float halfZ;
    readonly bool twoFloors;
    readonly bool shop;
    readonly Vector3 wall;
    readonly Vector3 roof;
    readonly Vector3 accent;

    // Dimensions of the upper floor, or of the only floor.
    readonly float upperX;
    readonly float upperZ;
    readonly float top;
    readonly float roofHeight;
    /// <summary>
    /// Height of the eaves. It lies below top because the roof keeps falling on its way out past
    /// the wall.
    /// </summary>
    readonly float roofFoot;

    House(MeshBuilder mesh, ContentLine line, Palette palette)
    {
        this.mesh = mesh;
        seededRandom = new SeededRandom((int)line.Number("seed", 1));
        // The line holds the full width and depth. They are halved because the house is centred on
        // x = 0 and z = 0.
        float[] size = line.Numbers("size", 2);
        (halfX, halfZ) = (size[0] / 2, size[1] / 2);
        // Any number above 1 means two floors, so 3 builds the same house as 2.
        twoFloors = line.Number("floors", 1) > 1;
        shop = line.Has("shop");
        wall = palette.Color(line, "wall", "plaster");
        roof = palette.Color(line, "roof");
        accent = palette.Color(line, "accent");
        (upperX, upperZ) = twoFloors ? (halfX + Overhang, halfZ + Overhang) : (halfX, halfZ);
        top = twoFloors ? FirstFloor + 2.35f : FirstFloor;
        roofHeight = upperX * 1.30f + .45f;
        // Solves the roof's curve for its foot, so that the surface passes .02 below top just at
        // the wall. The .62 must equal Roof.Overhang. With upperX = 3 and one floor, roofHeight is
        // 4.35, the curve is .45 high at the wall, and roofFoot becomes 2.75 - .45 - .02 = 2.28.
        roofFoot = top - roofHeight * MathF.Pow(1 - upperX / (upperX + .62f), Roof.Curve) - .02f;
    }

    public static void Build(MeshBuilder mesh, ContentLine line, Palette palette)
    {
        var house = new House(mesh, line, palette);
        house.Foot();
        house.Walls();
        house.Timber();
        house.Gables();
        new Roof
        {
            Center = new(0, house.roofFoot, 0), HalfWidth = house.upperX, HalfLength = house.upperZ, Height = house.roofHeight,
            Color = house.roof, Rows = house.twoFloors ? 9 : 8,
        }.Build(mesh, house.seededRandom);
        // Covers whatever the windows and the door add. It is set back to false before the
        // chimney, which would otherwise lose its shade too.
        mesh.CastsNoShade = true;
        house.WindowsAndDoor();
        mesh.CastsNoShade = false;
        house.Chimney();
        // Trim.Lantern also registers a lamp, so at Detail 2 the house has neither the lantern nor
        // its light.
        if (mesh.Detail < 2)
            house.DoorLantern();
    }

    /// <summary>
    /// Rings of one loft are joined point by point, so they must all get the same sidePoints. The
    /// number of points at the corners depends on Detail alone.
    /// </summary>
    Vector3[] Outline(float y, float x, float z, float round, int sidePoints) =>
        RoundedRect(new(0, y, 0), x, z, round, mesh.Detail > 0 ? 1 : 2, sidePoints);

    /// <summary>Adds the stone base, which widens towards the ground.</summary>
    void Foot()
    {
        int points = mesh.Detail > 0 ? 0 : 3;
        // The base ends at .62 and the plaster starts at .55, further in, so the lower edge of the
        // wall is hidden behind the stone.
        mesh.Loft(
            [
                Outline(-1.8f, halfX + .30f, halfZ + .30f, .25f, points), Outline(0, halfX + .20f, halfZ + .20f, .25f, points),
                Outline(.62f, halfX + .09f, halfZ + .09f, .22f, points),
            ],
            [StoneDark, StoneDark, Stone]);
        mesh.Smooth(0, 40);
        // A second start index lets the stones be smoothed with their own value, apart from the
        // base.
        int stones = mesh.VertexCount;
        for (int i = 0; i < (mesh.Detail == 0 ? 26 : 0); i++)
        {
            var (place, outwards) = AnywhereRound();
            place.Y = seededRandom.Range(.05f, .46f);
            var color = Mix(Stone, Plaster, seededRandom.Next() * .5f) * seededRandom.Range(.85f, 1.06f);
            // The distance from the wall shrinks with height to follow the slanted base: .19 at y
            // = .05, but only .13 at y = .46.
            Trim.SetStone(mesh, place + outwards * (.20f - .16f * place.Y), outwards, seededRandom.Range(.16f, .30f), seededRandom.Range(.09f, .15f), .045f,
                color);
        }
        mesh.Smooth(stones, 20);
    }

    (Vector3 Place, Vector3 Outwards) AnywhereRound()
    {
        // Picks a point on the unrolled outline, so longer walls get more stones. With halves 3
        // and 4 the outline is 28 long: 8 falls on the back wall at x = 8 % 6 - 3 = -1, and 15
        // leaves 3 for the wall at x = 3, where z = 3 % 8 - 4 = -1. The caller sets the height.
        float way = seededRandom.Next() * (halfX + halfZ) * 4;
        if (way < halfX * 4)
        {
            int side = way < halfX * 2 ? 1 : -1;
            return (new(way % (halfX * 2) - halfX, 0, side * halfZ), new(0, 0, side));
        }
        way -= halfX * 4;
        int other = way < halfZ * 2 ? 1 : -1;
        return (new(other * halfX, 0, way % (halfZ * 2) - halfZ), new(other, 0, 0));
    }

    /// <summary>Adds the plastered walls. They bulge slightly, and the upper floor is wider than the lower one.</summary>
    void Walls()
    {
        int points = mesh.ByDetail(4, 2, 0);
        int part = mesh.VertexCount;
        mesh.Loft(
            [
                Outline(.55f, halfX, halfZ, .16f, points), Outline(1.1f, halfX + .03f, halfZ + .03f, .16f, points),
                Outline(2, halfX + .02f, halfZ + .02f, .16f, points), Outline(FirstFloor, halfX - .03f, halfZ - .03f, .16f, points),
            ],
            [wall * new Vector3(.80f, .76f, .80f), wall * .95f, wall, wall * 1.03f], false, false);
        if (twoFloors)
        {
            // Starts .04 below FirstFloor, so that it overlaps the top of the lower walls and
            // leaves no gap.
            mesh.Loft(
                [
                    Outline(FirstFloor - .04f, upperX - .02f, upperZ - .02f, .14f, points),
                    Outline(FirstFloor + .5f, upperX + .02f, upperZ + .02f, .14f, points),
                    Outline(top, upperX - .03f, upperZ - .03f, .14f, points),
                ],
                [wall * .9f, wall, wall * 1.04f], true, false);
        }
        mesh.Smooth(part, 40);
    }

    /// <summary>Adds the timber frame: posts that lean with the wall, horizontal beams, and curved braces.</summary>
    void Timber()
    {
        int part = mesh.VertexCount;
        mesh.CastsNoShade = true;
        Posts(halfX, halfZ, .5f, FirstFloor);
        if (twoFloors)
        {
            Posts(upperX, upperZ, FirstFloor, top);
            Belt(FirstFloor + .02f, .13f, Wood * .95f);
            if (mesh.Detail < 2)
            {
                foreach (int side in MeshBuilder.Signs)
                    BeamEndsAndBraces(side);
            }
        }
        // The beams along the sides hang .19 lower than those at front and back, since the roof
        // comes down to the wall there and would cut through them.
        Belt(top - .06f, .12f, Wood, .19f); // below the eaves
        mesh.Smooth(part, 50);
        mesh.CastsNoShade = false;
    }

    /// <summary>
    /// Adds a post at each corner. It moves in from .02 to .05 on its way up, as the walls also
    /// narrow towards their top.
    /// </summary>
    void Posts(float x, float z, float from, float to)
    {
        foreach (int a in MeshBuilder.Signs)
        {
            foreach (int b in MeshBuilder.Signs)
                mesh.Beam(new(a * (x - .02f), from, b * (z - .02f)), new(a * (x - .05f), to, b * (z - .05f)), .12f, .12f, Vector3.UnitX, Wood * .82f, Wood);
        }
    }

    /// <summary>
    /// Uses the upper size even for the belt between the floors, so that this belt runs round the
    /// foot of the wider floor.
    /// </summary>
    void Belt(float y, float half, Vector3 color, float lower = 0)
    {
        foreach (int side in MeshBuilder.Signs)
        {
            mesh.Beam(new(-upperX - .08f, y, side * upperZ), new(upperX + .08f, y, side * upperZ), half, half * .9f, Vector3.UnitY, color);
            var middle = new Vector3(side * upperX, y - lower, 0);
            var along = new Vector3(0, 0, upperZ + .08f);
            mesh.Beam(middle - along, middle + along, half * .9f, half, Vector3.UnitY, color);
        }
    }

    void BeamEndsAndBraces(int side)
    {
        for (int i = 0; i < 7; i++)
        {
            // Dividing by 6 puts the first and last of the seven beams .1 inside the corners. They
            // start inside the lower wall and stick out .14 beyond the upper one.
            float x = Lerp(-halfX + .1f, halfX - .1f, i / 6f);
            float y = FirstFloor - .14f;
            mesh.Beam(new(x, y, side * (halfZ - .2f)), new(x, y, side * (upperZ + .14f)), .085f, .095f, Vector3.UnitY, WoodDark, WoodLight);
        }
        float z = side * (upperZ + .02f);
        foreach (int b in MeshBuilder.Signs)
        {
            mesh.Tube(
                [
                    new(b * (upperX - .1f), FirstFloor + .2f, z), new(b * (upperX - .45f), FirstFloor + .75f, z),
                    new(b * (upperX - .62f), FirstFloor + 1.45f, z), new(b * (upperX - .62f), top - .05f, z),
                ],
                [.085f, .08f, .075f, .07f], 5, [Wood, Wood, Wood, Wood]);
        }
    }

    /// <summary>Adds the gables, whose edges follow the curve of the roof.</summary>
    void Gables()
    {
        int part = mesh.VertexCount;
        // Must be even, so that two strips meet at x = 0. With an odd number the peak would be cut
        // flat.
        int steps = mesh.Detail == 0 ? 10 : 6;
        float reach = upperX + .62f;
        // Same curve as Roof.At but .06 lower, so the wall stays under the shingles. Sag can be
        // left out because it only raises the roof. At the corners this gives top - .08, still
        // above the lower edge at top - .1.
        float Under(float x) => roofFoot + roofHeight * MathF.Pow(1 - MathF.Abs(x) / reach, Roof.Curve) - .06f;
        foreach (int side in MeshBuilder.Signs)
        {
            // Taken anew for each side, because the two gables must face opposite ways.
            int gable = mesh.VertexCount;
            float z = side * (upperZ - .03f);
            for (int i = 0; i < steps; i++)
            {
                var (x0, x1) = (Lerp(-upperX, upperX, i / (float)steps), Lerp(-upperX, upperX, (i + 1f) / steps));
                mesh.Quad(new(x0, top - .1f, z), new(x1, top - .1f, z), new(x1, Under(x1), z), new(x0, Under(x0), z), wall * .98f, wall * .98f,
                    wall * 1.04f, wall * 1.04f);
            }
            mesh.FaceTowards(gable, new Vector3(0, 0, side));
        }
        mesh.Smooth(part, 60);
        int beams = mesh.VertexCount;
        mesh.CastsNoShade = true;
        foreach (int side in MeshBuilder.Signs)
        {
            float z = side * (upperZ + .02f);
            mesh.Beam(new(0, top, z), new(0, roofFoot + roofHeight - .2f, z), .09f, .07f, Vector3.UnitX, Wood);
            float y = top + roofHeight * .34f;
            // Inverts the roof's curve to find where it has height y, so the beam ends at the
            // slope. With upperX = 3, y is .449 of the way up, and x = 3.62 * (1 - .449^(1 /
            // 1.28)) = 1.68.
            float x = reach * (1 - MathF.Pow((y - roofFoot) / roofHeight, 1 / Roof.Curve));
            mesh.Beam(new(-x, y, z), new(x, y, z), .08f, .07f, Vector3.UnitY, Wood);
        }
        mesh.Smooth(beams, 35);
        mesh.CastsNoShade = false;
    }

    void WindowsAndDoor()
    {
        float upperFoot = FirstFloor + .72f;
        foreach (int side in MeshBuilder.Signs)
        {
            // The same sign selects front or back along z and right or left along x, so one pass
            // handles two walls.
            var (front, flank) = (new Vector3(0, 0, side), new Vector3(side, 0, 0));
            if (twoFloors)
            {
                foreach (int b in MeshBuilder.Signs)
                {
                    DoorsAndWindows.Window(mesh, new(b * upperX * .46f, upperFoot, side * (upperZ + .01f)), front, .72f, 1.05f, accent, seededRandom);
                    DoorsAndWindows.Window(mesh, new(side * (upperX + .01f), upperFoot, b * upperZ * .45f), flank, .68f, 1, accent, seededRandom, b > 0);
                }
            }
            DoorsAndWindows.Window(mesh, new(side * (halfX + .03f), 1.2f, 0), flank, .8f, 1, accent, seededRandom, false);
        }
        DoorsAndWindows.Window(mesh, new(0, 1.2f, -halfZ - .03f), -Vector3.UnitZ, .8f, 1, accent, seededRandom, false);
        // A shop has its door further to the right, which makes room for the wide window: with
        // halfX = 3 at x = 1.56 instead of .90.
        DoorsAndWindows.Door(mesh, new(halfX * (shop ? .52f : .30f), .12f, halfZ + .03f), Vector3.UnitZ, 1, 2.05f, accent);
        if (shop)
            DoorsAndWindows.Window(mesh, new(-halfX * .30f, 1.05f, halfZ + .03f), Vector3.UnitZ, 1.7f, 1.15f, accent, seededRandom, true, false);
        else
            DoorsAndWindows.Window(mesh, new(-halfX * .45f, 1.18f, halfZ + .03f), Vector3.UnitZ, .85f, 1.05f, accent, seededRandom);
    }

    void Chimney()
    {
        int part = mesh.VertexCount;
        mesh.Kept = mesh.Detail > 0;
        // Lies inside the roof, so that the slope hides the open foot of the shaft. With upperX =
        // 3 the roof is 2.11 above roofFoot here, while the shaft runs from 1.01 to 3.05.
        var foot = new Vector3(-upperX * .52f, roofFoot + roofHeight * .30f, -upperZ * .35f);
        Vector3[] Square(float y, float x, float z) => RoundedRect(foot + new Vector3(0, y, 0), x, z, .08f, 1);
        mesh.Loft([Square(-.3f, .42f, .36f), Square(1.5f, .32f, .28f), Square(1.52f, .42f, .38f), Square(1.74f, .42f, .38f)],
            [Stone * .85f, Stone * 1.04f, Stone * 1.08f, Stone * 1.12f]);
        mesh.Kept = false;
        mesh.Loft([Ring(foot + new Vector3(0, 1.7f, 0), .17f, .17f, 7), Ring(foot + new Vector3(0, 2.08f, 0), .13f, .13f, 7)], [Coral * .8f, Coral]);
        mesh.Smooth(part, 35);
    }

    void DoorLantern()
    {
        int part = mesh.VertexCount;
        // Keeps the hook between the door and the front window, whose places differ for a shop.
        var hook = new Vector3(halfX * (shop ? .05f : -.08f), 2.05f, halfZ + .05f);
        mesh.Tube([hook, hook + new Vector3(0, .18f, .25f), hook + new Vector3(0, .16f, .48f)], [.03f, .025f, .02f], 5, [WoodDark, WoodDark, WoodDark]);
        mesh.Smooth(part, 60);
        // Hangs .28 below the end of the arm. The lantern's tip is .29 * 1.15 = .33 above its
        // place, so the two touch.
        Trim.Lantern(mesh, hook + new Vector3(0, -.12f, .48f), 1.15f);
    }
}
