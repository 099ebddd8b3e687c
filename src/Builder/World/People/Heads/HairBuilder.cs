/*
 * Builds a hairstyle as one mesh from a recipe. Build first makes the shell over the head, then
 * adds the locks named by the recipe's lines, and last shades all vertices by height. Most locks
 * are a path of points from root to tip that HairLock turns into a strand; the shell, the long
 * sheet and the braid are built directly. Hair follows the head bone unless a method gives it the
 * two swinging hair bones. Angles of locks are in degrees from the front, with 180 at the back.
 */
namespace Ardo.Builder.World;

/// <summary>Builds hair from the recipe of a hairstyle: a shell over the crown and back of the head, then single locks.</summary>
public sealed class HairBuilder
{
    /// <summary>
    /// These are the defaults for all hair. A method that changes the mark has to restore it, as
    /// later locks take it over.
    /// </summary>
    readonly MeshBuilder mesh = new() { Bind = BoneWeights.To(Skeleton.Head), Mark = TintedPart.Hair };
    readonly Person person;
    readonly Vector3 color;
    readonly Vector3 dark;
    readonly Vector3 light;

    HairBuilder(Person person)
    {
        this.person = person;
        color = person.Hair;
        dark = color * .80f;
        light = Mix(color, Hex(0xFFE2B0), .22f) * 1.10f;
    }

    public static MeshBuilder Build(Person person, ContentLine style)
    {
        var work = new HairBuilder(person);
        // The shell must come first, since it smooths the mesh from vertex 0.
        work.Shell(.034f, style.Number("back", 1.33f));
        foreach (var line in style.Children)
            work.Add(line);
        // Hair gets darker from 1.52 down to 1.30, from 1 to .62; at 1.41 it is .81. Hair below
        // 1.2 hangs clear of the head and gets an even .85.
        work.mesh.Each(0, (ref Vertex v) => v.Shade = v.Position.Y < 1.2f ? .85f : Lerp(.62f, 1, SmoothStep(1.30f, 1.52f, v.Position.Y)));
        return work.mesh;
    }

    void Add(ContentLine line)
    {
        int count = (int)line.Number("count", 1);
        for (int i = 0; i < count; i++)
        {
            // With "count" 3 and "step" 20, the angles are 0, 20 and 40 more than the first
            // number. Only kinds that add "turn" spread out this way.
            float turn = i * line.Number("step", 0);
            // Word 0 is the kind of lock. Numbers left out at the end of a line count as 0.
            float At(int word) => word < line.Words.Length ? line.Number(word) : 0;
            switch (line.Word(0))
            {
                case "fringe": Fringe(At(1), At(2), At(3), At(4), At(5)); break;
                case "side": Side(At(1), At(2), At(3), At(4)); break;
                case "back": Back(At(1) + turn, At(2), At(3), At(4)); break;
                case "ends": Ends(At(1) + turn, At(2), At(3), At(4)); break;
                case "shock": Shock(At(1) + turn, At(2), i); break;
                // Crests are spread evenly about the middle: three of them lie at -1, 0 and 1
                // times the first number, which is their spacing.
                case "crest": Crest((i - (count - 1) / 2f) * At(1)); break;
                case "crown": Crown(At(1) + turn); break;
                case "spike": Spike(At(1) + turn, At(2), At(3)); break;
                case "tail": Tail(); break;
                case "fall": Fall(); break;
                case "braid": Braid(); break;
                default: throw line.Error("unknown kind of lock");
            }
        }
    }

    /// <summary>Adds the shell that covers the head. Its lower edge is the hairline, which drops from the forehead to the neck.</summary>
    void Shell(float thickness, float back)
    {
        // This must stay even. Strands alternate by index, and point 20 has to match point 0 for
        // the shell to close.
        const int Points = 20;
        const int Rows = 6;
        // The hairline is at 1.545 up to 34 degrees from the front, falls to 1.43 at 78, stays
        // level until 88 and reaches "back" at 135. Both branches give 1.43 at 78, so there is no
        // step.
        float Hairline(float degrees) =>
            degrees < 78 ? Lerp(1.545f, 1.43f, SmoothStep(34, 78, degrees)) : Lerp(1.43f, back, SmoothStep(88, 135, degrees));
        Vector3 At(int i, int row)
        {
            float a = i * MathF.Tau / Points;
            // Here the angle starts at the side, with the front at 90 degrees, unlike the locks'
            // angles. The arc cosine of the sine turns it into degrees from the front, alike on
            // both sides. Clamping prevents a NaN from a sine rounded past 1.
            float fromFront = MathF.Acos(Math.Clamp(MathF.Sin(a), -1, 1)) / Degree;
            float t = row / (float)Rows;
            // The power sets the rows closer together towards the crown: halfway up, at t = .5,
            // the height is already 61% of the way.
            float y = Lerp(Hairline(fromFront), 1.640f, 1 - MathF.Pow(1 - t, 1.35f));
            var (x, z, forward) = HeadShape.At(MathF.Min(y, 1.634f));
            // Behind the ears the shell is shaped into strands; every other one is higher and longer.
            float strand = SmoothStep(80, 110, fromFront) * (1 - t * t) * (i % 2 == 0 ? 1 : -1);
            y -= strand * .022f * (1 - t);
            // The shell is thin at the hairline and full from t = .3. At the lower edge behind the
            // ears, strands alternate between .85 and .25 of the thickness; at the crown the
            // difference is gone.
            float lift = thickness * (.55f + .45f * SmoothStep(0, .3f, t) + .3f * strand);
            return new(MathF.Cos(a) * (x + lift), y + lift * t * t, forward + MathF.Sin(a) * (z + lift));
        }
        Vector3 Paint(int i, int row)
        {
            // The limits are reversed, so the value grows as the sine falls: 0 in front, 1 at the
            // back. The stripes of light and dark follow the strands and fade towards the crown.
            float t = row / (float)Rows, behind = SmoothStep(.1f, -.5f, MathF.Sin(i * MathF.Tau / Points)) * (1 - t * t);
            return Mix(color, i % 2 == 0 ? light : dark * .84f, behind * .55f) * Lerp(.82f, 1.06f, t);
        }
        for (int i = 0; i < Points; i++)
        {
            for (int row = 0; row < Rows; row++)
                mesh.Quad(At(i, row), At(i, row + 1), At(i + 1, row + 1), At(i + 1, row), Paint(i, row), Paint(i, row + 1), Paint(i + 1, row + 1),
                    Paint(i + 1, row));
            // A fan of triangles closes the hole above the last row. Its tip is 1.25 thicknesses
            // above 1.640, the row only one, which gives a slight dome.
            mesh.Triangle(At(i, Rows), new(0, 1.640f + thickness * 1.25f, -.01f), At(i + 1, Rows), color * 1.06f);
        }
        mesh.Smooth(0, 60);
    }

    /// <summary>
    /// The lock moves from one angle to the other on its way down, while "bend" shifts only the
    /// tip. From -20 to 20, the points lie at -11, -6, 10 and 20 + bend.
    /// </summary>
    void Fringe(float from, float to, float y, float width, float bend) =>
        HairLock.Add(
            mesh,
            [
                HeadShape.Around(from * .55f, 1.634f, .030f), HeadShape.Around(Lerp(from, to, .35f), 1.592f, .044f),
                HeadShape.Around(Lerp(from, to, .75f), Lerp(1.56f, y, .55f), .036f), HeadShape.Around(to + bend, y, .014f),
            ],
            width, .020f, color, light, Vector3.UnitZ * .3f);

    /// <summary>
    /// The angles are scaled, not shifted, so a negative one gives the mirrored lock. For 100
    /// degrees the points lie at 80, 96, 98 and 90, so the tip turns forwards again.
    /// </summary>
    void Side(float a, float y, float width, float lift) =>
        HairLock.Add(
            mesh,
            [
                HeadShape.Around(a * .8f, 1.60f, .030f), HeadShape.Around(a * .96f, 1.53f, .032f),
                HeadShape.Around(a * .98f, Lerp(1.52f, y, .55f), .020f), HeadShape.Around(a * .9f, y, lift),
            ],
            width, .020f, color, light);

    void Back(float a, float y, float width, float lift) =>
        HairLock.Add(
            mesh,
            [HeadShape.Around(a, 1.60f, .020f), HeadShape.Around(a, 1.52f, .036f), HeadShape.Around(a, Lerp(1.5f, y, .55f), .024f),
                HeadShape.Around(a, y, lift)],
            width, .024f, dark, color);

    /// <summary>Adds thick locks with light ends around the sides and the back.</summary>
    void Ends(float a, float y, float width, float lift) =>
        HairLock.Add(
            mesh,
            [HeadShape.Around(a, 1.60f, .018f), HeadShape.Around(a, 1.53f, .039f), HeadShape.Around(a, Lerp(1.5f, y, .5f), .037f),
                HeadShape.Around(a, y, lift)],
            width, .028f, dark, light);

    /// <summary>Adds a lock that is combed up and back from the forehead.</summary>
    void Shock(float a, float height, int index)
    {
        // Even locks rise to only three quarters of the height, so that neighbours do not form a
        // smooth wall.
        float up = height * (index % 2 == 0 ? .75f : 1);
        float x = MathF.Sin(a * Degree);
        // The first two points follow the head; the others stand free above it. The last two lean
        // towards positive X whatever the angle, so the hair is swept to one side.
        HairLock.Add(
            mesh,
            [
                HeadShape.Around(a, 1.555f, .010f), HeadShape.Around(a * .95f, 1.612f, .055f), new(x * .125f, 1.672f + up * .55f, .065f),
                new(x * .135f + .02f, 1.685f + up, -.020f), new(x * .15f + .03f, 1.672f + up, -.09f),
            ],
            .060f, .033f, color * .93f, light, Vector3.UnitY);
    }

    /// <summary>Adds a lock that runs back over the crown.</summary>
    void Crest(float x) =>
        HairLock.Add(
            mesh, [new(x, 1.64f, -.03f), new(x * 1.1f, 1.70f, -.09f), new(x * 1.3f, 1.70f, -.17f), new(x * 1.5f, 1.65f, -.25f)],
            .066f, .034f, color, light, Vector3.UnitY);

    void Crown(float a)
    {
        // Crown locks share this starting point, so with a "step" they spread from it like a star.
        var top = new Vector3(0, 1.645f, -.01f);
        var d = Direction(a, 0);
        HairLock.Add(
            mesh, [top, top + d * .05f + new Vector3(0, .027f, 0), top + d * .125f, top + d * .185f - new Vector3(0, .045f, 0)],
            .050f, .022f, color, light, Vector3.UnitY);
    }

    /// <summary>Adds a lock that starts at the crown and whose tip stands off the head.</summary>
    void Spike(float a, float rise, float reach)
    {
        // The points are given by distance from the crown and height above it. The tip ends at
        // rise - .045, so a rise of .045 leaves it level with the crown.
        Vector3 At(float far, float up) => Direction(a, 0) * far + new Vector3(0, 1.65f + up, -.01f);
        HairLock.Add(
            mesh, [At(0, 0), At(.06f, .028f + rise * .35f), At(.13f, .012f + rise * .7f), At(.18f + reach, rise - .045f)],
            .056f, .030f, color, light, Vector3.UnitY);
    }

    /// <summary>
    /// The third argument is the share of the first bone: Hair1 alone from "high" upwards, Hair2
    /// alone from "low" downwards, and half each midway.
    /// </summary>
    static BoneWeights Swinging(float y, float low, float high) => new(Skeleton.Hair1, Skeleton.Hair2, SmoothStep(low, high, y));

    /// <summary>Adds a ponytail: a hair band, and three locks that swing.</summary>
    void Tail()
    {
        int part = mesh.VertexCount;
        // The band has a colour of the clothes, so it must not be tinted with the hair.
        mesh.Mark = TintedPart.None;
        mesh.Ball(new(0, 1.60f, -.165f), new(.040f, .036f, .036f), 1, person.Colors["A"]);
        mesh.Mark = TintedPart.Hair;
        mesh.Smooth(part, 180);
        // The middle lock is the longest and ends at 1.08, the outer two at about 1.11 and 1.10.
        // Their x spreads them on the way down and draws them in at the tip.
        foreach (var (x, length, width) in new[] { (0f, 1f, .062f), (-.030f, .86f, .045f), (.030f, .90f, .045f) })
        {
            HairLock.Add(
                mesh,
                [
                    new(x * .4f, 1.605f, -.17f), new(x, 1.60f, -.255f), new(x * 1.5f, 1.47f, -.315f), new(x * 1.7f, 1.30f, -.30f),
                    new(x * 1.2f, 1.30f - .22f * length, -.25f),
                ],
                width, .034f, color, light, -Vector3.UnitZ, y => Swinging(y, 1.24f, 1.45f));
        }
    }

    /// <summary>Adds hair that reaches the waist: a sheet with locks on it.</summary>
    void Fall()
    {
        const int Columns = 9;
        const int Rows = 6;
        Vector3 At(int column, int row, float size)
        {
            // The columns run from 98 to 262 degrees, centred on the back, and leave the face
            // free.
            float a = (98 + column * 164f / Columns) * Degree;
            float t = row / (float)Rows;
            float y = Lerp(1.53f, .93f, t);
            // Below 1.44 the sheet keeps the head's outline from that height, as it hangs far
            // below the head.
            var (x, z, _) = HeadShape.At(MathF.Max(y, 1.44f));
            float narrow = (1 - .22f * t) * size;
            return new(MathF.Sin(a) * (x + .022f) * narrow, y, MathF.Cos(a) * (z + .026f) * narrow - .03f * t);
        }
        void Sheet(int from, float size, Func<int, Vector3> paint, int facing)
        {
            int side = mesh.VertexCount;
            for (int row = from; row < Rows; row++)
            {
                for (int i = 0; i < Columns; i++)
                    mesh.Quad(At(i, row, size), At(i + 1, row, size), At(i + 1, row + 1, size), At(i, row + 1, size), paint(row), paint(row),
                        paint(row + 1), paint(row + 1));
            }
            mesh.FaceTowards(side, p => new Vector3(p.X, 0, p.Z) * facing);
        }
        int part = mesh.VertexCount;
        Sheet(0, 1, row => Mix(dark, color, row / (float)Rows), 1);
        // The inner side is a second, darker sheet, 3% smaller and facing inwards. It starts at
        // row 2, at a height of 1.33.
        Sheet(2, .97f, _ => dark * .7f, -1);
        mesh.Smooth(part, 60);
        // The quads were added with the head's bone, so the swinging part is bound afterwards by
        // height. From 1.40 down to 1.35 it follows Hair1 alone, and Hair2 takes over fully at
        // 1.0.
        mesh.Each(part, (ref Vertex v) => v.Bind = v.Position.Y > 1.40f ? BoneWeights.To(Skeleton.Head) : Swinging(v.Position.Y, 1.0f, 1.35f));
        for (int i = 0; i < 7; i++)
        {
            // Seven locks from 104 to about 256 degrees cover the sheet, with number 3 at the
            // middle of the back. Its tip is the lowest at .84; the outermost end at .99.
            float a = 104 + i * 25.3f;
            var e = HeadShape.Around(a, 1.36f, .05f);
            HairLock.Add(
                mesh,
                [
                    HeadShape.Around(a, 1.60f, .015f), HeadShape.Around(a, 1.50f, .04f), e, new(e.X * .95f, 1.12f, e.Z - .02f),
                    new(e.X * .75f, .84f + .05f * MathF.Abs(i - 3), e.Z * .92f - .03f),
                ],
                .060f, .030f, dark, light, Unit(new(e.X, 0, e.Z)) * .4f, y => y > 1.45f ? BoneWeights.To(Skeleton.Head) : Swinging(y, 1.0f, 1.35f));
        }
    }

    /// <summary>Adds a braid around the head, and a bun.</summary>
    void Braid()
    {
        int part = mesh.VertexCount;
        for (int i = 0; i < 15; i++)
        {
            // Fifteen balls, 24 degrees apart, close the circle. The front half sits higher, at
            // 1.587 instead of 1.565.
            float a = i * 24;
            float height = MathF.Cos(a * Degree) > 0 ? 1.587f : 1.565f;
            mesh.Ball(HeadShape.Around(a, height, .034f), new(.030f, .026f, .030f), 1, i % 2 == 0 ? color : light * .95f);
        }
        mesh.Ball(new(0, 1.575f, -.185f), new(.066f, .062f, .058f), 1, color);
        mesh.Smooth(part, 180);
    }
}
