/*
 * Builds weapons out of tubes, balls, beams, gems and locks, and finds their builders by name in a
 * static table. Each method takes two colours and adds its shape to the shared mesh, mostly along
 * z from the grip to the tip; some start from a common bow, shield, crossbow, tome, wand or
 * scimitar and decorate it. Order matters: Smooth works from a given vertex on, so a method notes
 * VertexCount before a part and smooths before adding what should keep its own edges. Glow, Crisp
 * and the pushed transform are state of the mesh that affects what is added next, so they are set
 * back after use.
 */
namespace Ardo.Builder.World;

// The weapons that drop in the zones Greywater and Copperdeep.
public sealed partial class WeaponBuilder
{
    /// <summary>
    /// The table is static and so has no builder of its own; each entry gets the builder as its
    /// first argument and passes the two colours on. A new weapon needs an entry here to be found
    /// by name. Keys are set through the indexer, so a repeated name silently replaces the earlier
    /// entry.
    /// </summary>
    static readonly Dictionary<string, Action<WeaponBuilder, Vector3, Vector3>> Gear = new()
    {
        ["oar"] = (a, color, trim) => a.Oar(color, trim),
        ["heronbow"] = (a, color, trim) => a.HeronBow(color, trim),
        ["lilystaff"] = (a, color, trim) => a.LilyStaff(color, trim),
        ["mothblade"] = (a, color, trim) => a.MothBlade(color, trim),
        ["anchor"] = (a, color, trim) => a.Anchor(color, trim),
        ["lampshield"] = (a, color, trim) => a.LampShield(color, trim),
        ["hotsword"] = (a, color, trim) => a.HotSword(color, trim),
        ["quillbow"] = (a, color, trim) => a.QuillBow(color, trim),
        ["blowpipe"] = (a, color, trim) => a.Blowpipe(color, trim),
        ["saltblade"] = (a, color, trim) => a.SaltBlade(color, trim),
        ["clapper"] = (a, color, trim) => a.Clapper(color, trim),
        ["doorshield"] = (a, color, trim) => a.DoorShield(color, trim),
        ["fishaxe"] = (a, color, trim) => a.FishAxe(color, trim),
        ["wingcrossbow"] = (a, color, trim) => a.WingCrossbow(color, trim),
        ["lilytome"] = (a, color, trim) => a.LilyTome(color, trim),
        ["eelblade"] = (a, color, trim) => a.EelBlade(color, trim),
        ["frogwand"] = (a, color, trim) => a.FrogWand(color, trim),
        ["coalshovel"] = (a, color, trim) => a.CoalShovel(color, trim),
        ["pencrossbow"] = (a, color, trim) => a.PenCrossbow(color, trim),
        ["burningtome"] = (a, color, trim) => a.BurningTome(color, trim),
        ["saltsickle"] = (a, color, trim) => a.SaltSickle(color, trim),
        ["bellwand"] = (a, color, trim) => a.BellWand(color, trim),
    };

    /// <summary>Adds a greatsword made from an oar.</summary>
    void Oar(Vector3 steel, Vector3 trim)
    {
        mesh.Tube([new(0, 0, -.22f), new(0, 0, .12f), new(0, 0, .56f)], [.019f, .020f, .024f], 7, [WoodDark, WoodLight, Wood]);
        mesh.Beam(new(0, -.075f, -.235f), new(0, .075f, -.235f), .020f, .020f, Vector3.UnitZ, Wood, WoodLight, .4f);
        mesh.Ball(new(0, 0, .20f), new(.036f, .036f, .030f), 1, trim);
        // Smooths the shaft, crossbar and ball; the paddle and gems follow later and are left out
        // of it.
        mesh.Smooth(0, 60);
        // The first number of a row is its place along z. The second grows from .024 to .122 and
        // drops to .010 at the end, which gives the paddle its outline.
        Blade([(.46f, .024f, .022f), (.60f, .080f, .020f), (.95f, .118f, .016f), (1.16f, .122f, .014f), (1.29f, .086f, .010f), (1.35f, .010f, .003f)],
            WoodLight * 1.05f, steel * 1.12f, 0);
        // Three gems at z .78, .895 and 1.01; the middle one is ivory, the outer two have the trim
        // colour.
        for (int i = 0; i < 3; i++)
            mesh.Gem(new(0, 0, .78f + i * .115f), new(.026f, .034f, .046f), i == 1 ? Ivory : trim, i == 1 ? Ivory : trim * 1.1f, i == 1 ? Ivory : trim);
    }

    /// <summary>Adds a bow with the head of a heron at its upper end.</summary>
    void HeronBow(Vector3 color, Vector3 trim)
    {
        Bow(color, trim);
        // Beak, eyes and crest are all placed relative to this point, so the whole head moves with
        // it.
        var head = new Vector3(0, .735f, -.115f);
        // Taken after Bow, so that the smoothing below touches the head and not the bow again.
        int part = mesh.VertexCount;
        mesh.Ball(head, new(.030f, .034f, .050f), 1, Ivory);
        mesh.Tube([head + new Vector3(0, 0, .035f), head + new Vector3(0, -.014f, .20f)], [.018f, .001f], 5, [Gold, Gold * 1.15f]);
        mesh.Ball(head + new Vector3(.026f, .010f, .018f), new(.008f), 0, Hex(0x22202C));
        mesh.Ball(head + new Vector3(-.026f, .010f, .018f), new(.008f), 0, Hex(0x22202C));
        mesh.Smooth(part, 70);
        // The crest starts on top of the head and trails back towards negative z, away from the
        // beak.
        HairLock.Add(mesh, [head + new Vector3(0, .028f, 0), head + new Vector3(0, .045f, -.07f), head + new Vector3(0, .035f, -.15f),
            head + new Vector3(0, -.01f, -.24f)], .016f, .010f, Hex(0x2E3448), Hex(0x4C5A78), Vector3.UnitY);
    }

    /// <summary>Adds a staff in the shape of a lily with a glowing firefly in its flower.</summary>
    void LilyStaff(Vector3 color, Vector3 trim)
    {
        // The stem sways a little in y and ends at (0, .012, .93), the point from which the petals
        // below start. Both must be changed together.
        mesh.Tube(
            [new(0, 0, -.62f), new(0, 0, .15f), new(0, .018f, .50f), new(0, -.010f, .78f), new(0, .012f, .93f)], [.015f, .020f, .018f, .016f, .026f], 7,
            [trim * .55f, trim * .8f, trim, trim * 1.15f, trim * 1.2f]);
        mesh.Smooth(0, 60);
        // Two rings of petals: seven wide and low ones, then six narrow and higher ones in a paler
        // colour. With open at 1 the outer tips reach .165 from the middle; with .58 the inner
        // ones reach about .096.
        foreach (var (count, open, high, paint) in new[] { (7, 1f, .15f, color), (6, .58f, .20f, Mix(color, Ivory, .45f)) })
        {
            for (int i = 0; i < count; i++)
            {
                // The same number also turns the ring. For the inner one the first petal stands at
                // .58 of a 60 degree step, about 35 degrees; for the outer one a shift of 1 is a
                // whole step and changes only which petal comes first.
                float a = (i + open) * MathF.Tau / count;
                var d = new Vector3(MathF.Sin(a), MathF.Cos(a), 0);
                Vector3 At(float r, float z) => new Vector3(0, .012f, .93f) + d * r * open + new Vector3(0, 0, z);
                HairLock.Add(mesh, [At(.012f, 0), At(.085f, high * .28f), At(.135f, high * .68f), At(.165f, high)], .046f, .012f, paint * .86f,
                    paint * 1.05f, d * 9);
            }
        }
        // Only the firefly glows; without the reset below, the leaf would glow too.
        mesh.Glow = 1;
        mesh.Gem(new(0, .012f, 1.075f), new(.034f, .034f, .060f), Hex(0xF4E27A), Hex(0xFFF8C0), Hex(0xFFF0A0));
        mesh.Glow = 0;
        HairLock.Add(mesh, [new(0, .010f, .42f), new(.04f, .07f, .52f), new(.05f, .12f, .64f), new(.04f, .13f, .76f)], .040f, .010f, trim * .9f,
            trim * 1.3f, Vector3.UnitY);
    }

    /// <summary>Adds a dagger in the shape of a moth's wing.</summary>
    void MothBlade(Vector3 steel, Vector3 trim)
    {
        mesh.Tube([new(0, 0, -.07f), new(0, 0, .06f)], [.014f, .015f], 6, [Hex(0x4A4658), Hex(0x4A4658)]);
        mesh.Ball(new(0, 0, -.085f), new(.022f), 0, trim);
        mesh.Smooth(0, 50);
        // The second number swells to .066, narrows to .040 at z .30 and swells again to .056, so
        // that the outline has the two lobes of a wing.
        Blade([(.05f, .018f, .010f), (.14f, .060f, .010f), (.25f, .066f, .009f), (.30f, .040f, .008f), (.40f, .056f, .007f), (.50f, .030f, .004f),
            (.56f, .002f, .001f)], steel * .8f, trim, .4f);
        mesh.Gem(new(0, .012f, .20f), new(.014f, .026f, .034f), trim, Ivory, trim * 1.1f);
    }

    /// <summary>
    /// Adds a weapon in the shape of an anchor: a shaft with a ring at the grip's end and two
    /// curved arms near the top.
    /// </summary>
    void Anchor(Vector3 steel, Vector3 trim)
    {
        mesh.Tube([new(0, 0, -.24f), new(0, 0, .22f), new(0, 0, .66f)], [.018f, .022f, .032f], 7, [steel * .7f, steel * .8f, steel * .95f]);
        mesh.Tube([new(0, 0, -.10f), new(0, 0, .10f)], [.026f, .026f], 7, [trim * .8f, trim]);
        // Nine angles for eight steps of 45 degrees: the last is a full turn and falls on the
        // first, which closes the ring.
        float[] turns = [.. Enumerable.Range(0, 9).Select(i => i * MathF.Tau / 8)];
        // The ring's centre is at z -.275 with radius .040, so its upper edge at -.235 just meets
        // the shaft, which ends at -.24.
        mesh.Tube([.. turns.Select(a => new Vector3(0, MathF.Cos(a) * .040f, -.275f + MathF.Sin(a) * .040f))], [.. turns.Select(_ => .010f)], 5,
            [.. turns.Select(_ => trim)], false, false);
        mesh.Smooth(0, 60);
        int part = mesh.VertexCount;
        // The arms run from one tip at -1 over the shaft at 0 to the other tip at 1.
        float[] along = [-1, -.72f, -.36f, 0, .36f, .72f, 1];
        // At t = 0 the arc is at y 0 and z .675, at t = 1 at about y .223 and z .528, so the tips
        // bend back towards the grip. The radius shrinks from .050 in the middle to .024 at the
        // tips.
        mesh.Tube(
            [.. along.Select(t => new Vector3(0, MathF.Sin(t * 1.25f) * .235f, .46f + MathF.Cos(t * 1.25f) * .215f))],
            [.. along.Select(t => .050f - .026f * MathF.Abs(t))], 7, [.. along.Select(t => steel * (1.02f - .12f * MathF.Abs(t)))]);
        mesh.Smooth(part, 50);
        // The flukes sit close to the tips computed above; if the arc changes, they have to move
        // with it.
        foreach (int up in MeshBuilder.Signs)
            mesh.Gem(new(0, up * .212f, .520f), new(.050f, .040f, .088f), steel, steel * 1.15f, steel * 1.05f);
        mesh.Gem(new(0, 0, .66f), new(.046f, .052f, .052f), trim, trim * 1.1f, trim);
    }

    /// <summary>Adds a shield of planks with a boat's lamp on it.</summary>
    void LampShield(Vector3 color, Vector3 trim)
    {
        Shield(color, trim);
        int part = mesh.VertexCount;
        // The rods spread upwards: z is .8 of its value at the lower end, so they go from .12 to
        // .15 on either side.
        foreach (float z in (ReadOnlySpan<float>)[-.15f, .15f])
            mesh.Rod(new(-.062f, -.22f, z * .8f), new(-.064f, .24f, z), .018f, 4, WoodDark);
        // The arm reaches out to x -.20, past the lamp's axis at x -.185, so that the lamp hangs
        // from it. The front of the shield is towards negative x.
        mesh.Beam(new(-.05f, .205f, 0), new(-.20f, .235f, 0), .014f, .012f, Vector3.UnitY, trim * .8f, trim);
        mesh.Smooth(part, 40);
        // Stacks rings along y around the lamp's axis. Each call smooths only its own vertices,
        // which keeps the edges between base, glass and roof hard.
        void Turned(params (float Y, float Radius, Vector3 Color)[] rings)
        {
            int from = mesh.VertexCount;
            mesh.Tube([.. rings.Select(r => new Vector3(-.185f, r.Y, 0))], [.. rings.Select(r => r.Radius)], 6, [.. rings.Select(r => r.Color)]);
            mesh.Smooth(from, 40);
        }
        Turned((.02f, .030f, trim * .7f), (.035f, .062f, trim));
        mesh.Glow = 1;
        Turned((.035f, .050f, Hex(0xFFC860)), (.10f, .064f, Hex(0xFFE08A)), (.150f, .050f, Hex(0xFFD070)));
        mesh.Glow = 0;
        // The roof starts at y .148, just below the top of the glass at .150, and is wider than
        // it, so no gap shows between them.
        Turned((.148f, .078f, Teal * .8f), (.185f, .036f, Teal), (.225f, .010f, trim));
    }

    /// <summary>
    /// Adds a sword with a guard like tongs, whose blade goes from dark metal at the guard to
    /// nearly white heat at the tip.
    /// </summary>
    void HotSword(Vector3 copper, Vector3 trim)
    {
        mesh.Tube([new(0, 0, -.20f), new(0, 0, .10f)], [.018f, .020f], 7, [Hex(0x4A3438), Hex(0x6A4640)]);
        mesh.Ball(new(0, 0, -.225f), new(.034f), 1, copper);
        mesh.Smooth(0, 70);
        int part = mesh.VertexCount;
        foreach (int up in MeshBuilder.Signs) // the guard, in the shape of tongs
            mesh.Tube([new(0, up * .02f, .10f), new(0, up * .15f, .12f), new(0, up * .185f, .20f), new(0, up * .150f, .27f)], [.026f, .024f, .020f, .008f], 6,
                [copper * .8f, copper, copper * 1.1f, trim]);
        mesh.Smooth(part, 50);
        // The blade is made in four pieces so that each can have its own colours. The last row of
        // one is repeated as the first row of the next, at z .62, .86 and 1.10; the pairs must
        // stay equal or the blade gets a step or a gap.
        Blade([(.13f, .058f, .018f), (.30f, .078f, .020f), (.62f, .086f, .018f)], trim * .62f, trim * .95f, 0);
        // The three hot pieces glow, while the one at the guard, added before, does not.
        mesh.Glow = .5f;
        Blade([(.62f, .086f, .018f), (.86f, .092f, .016f)], Hex(0xB8402C), Hex(0xF07A3A), 0);
        Blade([(.86f, .092f, .016f), (1.10f, .104f, .013f)], Hex(0xF08A3A), Hex(0xFFC05A), 0);
        Blade([(1.10f, .104f, .013f), (1.32f, .002f, .002f)], Hex(0xFFD070), Hex(0xFFF3C0), 0);
        mesh.Glow = 0;
    }

    /// <summary>Adds a black bow with copper quills.</summary>
    void QuillBow(Vector3 color, Vector3 trim)
    {
        Bow(color, trim);
        foreach (int up in MeshBuilder.Signs)
        {
            for (int i = 0; i < 4; i++)
            {
                // t runs over .30, .45, .60 and .75, so the roots go from y .216 to .54 on each
                // limb, while the square term moves them back from z .081 to -.079.
                float t = .30f + i * .15f;
                var root = new Vector3(0, up * t * .72f, .10f - .34f * t * t + .012f);
                // Quills further out lean more along the limb and are shorter: .21 for the first,
                // .144 for the fourth.
                var way = Unit(new(0, up * (.9f + i * .12f), .62f - .10f * i)) * (.21f - .022f * i);
                HairLock.Add(mesh, [root, root + way * .4f, root + way * .75f, root + way], .022f, .008f, trim * .85f, trim * 1.2f, Vector3.UnitX * 9);
            }
        }
    }

    /// <summary>Adds a staff in the shape of a glassblower's pipe with hot glass at its end.</summary>
    void Blowpipe(Vector3 glass, Vector3 trim)
    {
        // Crisp is meant for the pipe alone and is switched off before the glass is added.
        mesh.Crisp = true;
        mesh.Tube(
            [new(0, 0, -.64f), new(0, 0, -.58f), new(0, 0, -.10f), new(0, 0, .16f), new(0, 0, .70f), new(0, 0, .90f)],
            [.024f, .015f, .022f, .016f, .016f, .026f], 7,
            [trim * 1.1f, trim * .9f, WoodDark, trim, trim * .8f, Hex(0xC04A30)]);
        mesh.Crisp = false;
        mesh.Smooth(0, 50);
        int part = mesh.VertexCount;
        mesh.Glow = 1;
        var hot = Mix(glass, Ivory, .55f);
        // The glass starts at z .86, inside the end of the pipe at .90, which hides the joint. It
        // is widest with .118 at z 1.07, and the growing y lets the tip sag to one side.
        mesh.Tube(
            [new(0, 0, .86f), new(0, 0, .91f), new(0, .004f, .98f), new(0, .010f, 1.07f), new(0, .020f, 1.15f), new(0, .034f, 1.20f), new(0, .060f, 1.245f)],
            [.022f, .052f, .098f, .118f, .092f, .044f, .003f], 9, [Hex(0xE0603A), glass, glass * 1.05f, hot, hot, glass, Hex(0xE0603A)]);
        mesh.Glow = 0;
        mesh.Smooth(part, 70);
        int ring = mesh.VertexCount;
        // Thirteen angles for twelve steps of 30 degrees; the last falls on the first and closes
        // the ring.
        float[] turns = [.. Enumerable.Range(0, 13).Select(i => i * MathF.Tau / 12)];
        // A radius of .126 keeps the ring just outside the glass. The cosine in z tilts it, from
        // 1.00 on one side to 1.06 on the other.
        mesh.Tube([.. turns.Select(a => new Vector3(MathF.Cos(a) * .126f, .012f + MathF.Sin(a) * .126f, 1.03f + .03f * MathF.Cos(a)))],
            [.. turns.Select(_ => .010f)], 5, [.. turns.Select(_ => Teal * 1.15f)], false, false);
        mesh.Smooth(ring, 70);
    }

    /// <summary>Adds a sooty blade with blue salt crystals.</summary>
    void SaltBlade(Vector3 salt, Vector3 trim)
    {
        var soot = Hex(0x3A3842);
        mesh.Tube([new(0, 0, -.07f), new(0, 0, .06f)], [.014f, .015f], 6, [Hex(0x5A3A34), Hex(0x5A3A34)]);
        mesh.Ball(new(0, 0, -.085f), new(.020f), 0, trim);
        mesh.Beam(new(0, -.052f, .065f), new(0, .052f, .065f), .014f, .012f, Vector3.UnitZ, trim, null, .4f);
        mesh.Smooth(0, 50);
        Blade([(.06f, .028f, .010f), (.22f, .038f, .010f), (.38f, .034f, .008f), (.58f, .002f, .001f)], soot, soot * 1.7f, .35f);
        mesh.Glow = .5f;
        var light = Mix(salt, Vector3.One, .55f);
        // Each row gives a crystal's place along the blade, its place across it, its size and its
        // lean in degrees. The last, with 205, sits on the other edge and points to negative y.
        foreach (var (z, y, size, lean) in new[]
        {
            (.17f, .034f, .050f, -34f), (.25f, .052f, .066f, -22), (.34f, .062f, .052f, -40), (.42f, .074f, .040f, -28), (.22f, -.022f, .034f, 205),
        })
        {
            // The crystal is first turned around its own root and then moved to the blade; the
            // other way round it would swing around the grip. With a lean of -34 it points
            // outwards, tilted 34 degrees towards the tip.
            mesh.Push(Matrix4x4.CreateRotationX(lean * -Degree) * Matrix4x4.CreateTranslation(0, y, z));
            // The centre lies only .4 of the size from the root, so the lower end sinks into the
            // blade.
            mesh.Gem(new(0, size * .4f, 0), new(size * .30f, size, size * .34f), salt, light, Mix(salt, light, .5f));
            mesh.Pop();
        }
        mesh.Glow = 0;
    }

    /// <summary>Adds a mace in the shape of a bell's clapper.</summary>
    void Clapper(Vector3 copper, Vector3 trim)
    {
        mesh.Tube([new(0, 0, -.26f), new(0, 0, .10f), new(0, 0, .50f)], [.018f, .020f, .028f], 7, [WoodDark, Wood, trim * .7f]);
        mesh.Ball(new(0, 0, -.275f), new(.030f), 1, copper);
        mesh.Smooth(0, 60);
        int part = mesh.VertexCount;
        (float Z, float Radius, Vector3 Color)[] rings =
            [(.44f, .030f, copper * .7f), (.48f, .078f, trim), (.53f, .118f, trim * 1.05f), (.575f, .134f, copper), (.625f, .134f, copper * 1.08f),
                (.67f, .116f, trim * 1.08f), (.72f, .070f, trim * 1.1f), (.75f, .034f, copper), (.81f, .030f, copper * 1.15f)];
        mesh.Crisp = true;
        // The rows keep place, radius and colour together and are split here into the three lists
        // that Tube takes. The first ring at z .44 lies below the shaft's end at .50, so head and
        // shaft overlap.
        mesh.Tube([.. rings.Select(r => new Vector3(0, 0, r.Z))], [.. rings.Select(r => r.Radius)], 10, [.. rings.Select(r => r.Color)]);
        mesh.Crisp = false;
        mesh.Smooth(part, 45);
    }

    /// <summary>Adds a shield in the shape of a large lantern's door with its panes.</summary>
    void DoorShield(Vector3 copper, Vector3 trim)
    {
        const int Points = 13;
        // Gives one point of the door's outline. Points 0 and 12 are the lower corners, 1 and 11
        // lie on the sides, and 2 to 10 form the arch. All are scaled around y -.05, the height of
        // the middle used below.
        static Vector3 Outline(int i, float size, float x)
        {
            // Callers ask for i + 1 up to 13, which wraps to 0 and closes the outline along the
            // bottom.
            i %= Points;
            // Used only by the arch: point 2 gives an angle of 0 and so y .10 and z -.245.
            float a = (i - 2) * MathF.PI / (Points - 4);
            var (y, z) = i switch
            {
                0 => (-.44f, -.245f),
                Points - 1 => (-.44f, .245f),
                1 => (-.10f, -.245f),
                Points - 2 => (-.10f, .245f),
                _ => (.10f + MathF.Sin(a) * .255f, -MathF.Cos(a) * .245f),
            };
            return new(x, -.05f + (y + .05f) * size, z * size);
        }
        var middle = new Vector3(0, -.05f, 0);
        // Joins two outlines of different size and depth with a closed strip of quads, then turns
        // it the way that facing tells for each place.
        void Band(float size0, float x0, float size1, float x1, Vector3 color0, Vector3 color1, Func<Vector3, Vector3> facing)
        {
            int band = mesh.VertexCount;
            for (int i = 0; i < Points; i++)
                mesh.Quad(Outline(i, size0, x0), Outline(i + 1, size0, x0), Outline(i + 1, size1, x1), Outline(i, size1, x1), color0, color0, color1, color1);
            // The mesh's own translation and the door's middle are taken off, so that facing gets
            // the offset from the centre of the door. The rim needs this, as its outward direction
            // differs all around.
            var place = mesh.Transform.Translation + middle;
            mesh.FaceTowards(band, p => facing(p - place));
        }
        // Fills an outline with a fan of triangles around the middle; facing is 1 for the back and
        // -1 for the front.
        void Fill(float size, float x, Vector3 center, Vector3 edge, int facing)
        {
            int fill = mesh.VertexCount;
            for (int i = 0; i < Points; i++)
                mesh.Triangle(middle with { X = x }, Outline(i, size, x), Outline(i + 1, size, x), center, edge, edge);
            mesh.FaceTowards(fill, new Vector3(facing, 0, 0));
        }
        // The four bands follow the frame's profile from the back over the rim to the pane. Each
        // starts with the size and depth at which the one before ends, such as 1.03 and -.030; a
        // change to one number needs the same change in its neighbour.
        Band(1, .012f, 1.03f, -.030f, copper * .6f, copper, p => p with { X = 0 });
        Band(1.03f, -.030f, .98f, -.048f, copper, copper * 1.15f, _ => -Vector3.UnitX);
        Band(.98f, -.048f, .84f, -.044f, trim, trim * 1.05f, _ => -Vector3.UnitX);
        Band(.84f, -.044f, .82f, -.028f, trim * .6f, trim * .5f, _ => -Vector3.UnitX);
        Fill(1, .012f, Wood, WoodDark, 1);
        mesh.Glow = 1;
        // At this depth the inner edge of the frame has a size of about .82, so with .83 the pane
        // reaches a little into the frame and leaves no slit.
        Fill(.83f, -.030f, Hex(0xFFE7A0), Hex(0xF5A040), -1);
        mesh.Glow = 0;
        mesh.Smooth(0, 30);
        // The panels are smoothed by now; bars, hinges and knob get a smoothing of their own.
        int part = mesh.VertexCount;
        // The bars lie at x -.040, in front of the pane at -.030.
        mesh.Beam(new(-.040f, -.375f, 0), new(-.040f, .255f, 0), .013f, .012f, -Vector3.UnitX, copper, copper * 1.1f);
        foreach (float y in (ReadOnlySpan<float>)[-.20f, .02f])
            mesh.Beam(new(-.040f, y, -.205f), new(-.040f, y, .205f), .013f, .012f, -Vector3.UnitX, copper);
        foreach (float y in (ReadOnlySpan<float>)[-.30f, .06f])
            mesh.Rod(new(-.030f, y - .045f, -.262f), new(-.030f, y + .045f, -.262f), .022f, 6, copper * 1.1f);
        mesh.Ball(new(-.075f, -.09f, .222f), new(.026f), 1, Gold * 1.05f);
        mesh.Rod(new(-.03f, -.09f, .222f), new(-.075f, -.09f, .222f), .010f, 5, Gold);
        mesh.Smooth(part, 50);
    }

    /// <summary>Adds an axe with a pike as its head.</summary>
    void FishAxe(Vector3 color, Vector3 trim)
    {
        mesh.Tube([new(0, 0, -.26f), new(0, 0, .12f), new(0, 0, 1.06f)], [.018f, .020f, .023f], 7, [WoodDark, Wood, WoodLight]);
        mesh.Ball(new(0, 0, -.27f), new(.030f), 0, trim);
        // The fish lies across the shaft, along y: the snout at -.34, the thickest part at -.08
        // and the root of the tail at .16.
        mesh.Tube(
            [new(0, -.34f, .86f), new(0, -.24f, .86f), new(0, -.08f, .87f), new(0, .06f, .87f), new(0, .16f, .86f)], [.012f, .050f, .082f, .064f, .026f], 8,
            [color * .85f, color, color * 1.1f, color, color * .9f]);
        mesh.Smooth(0, 60);
        AxeBit(-1, Hex(0xD5DCE6));
        // The sign is used twice: along z it forks the tail to .22 above and below the body, and
        // along x it puts an eye on each side of the head.
        foreach (int up in MeshBuilder.Signs) // the fins of the tail and the back
        {
            HairLock.Add(mesh, [new(0, .14f, .86f), new(0, .22f, .86f + up * .06f), new(0, .30f, .86f + up * .13f), new(0, .36f, .86f + up * .22f)], .060f,
                .012f,
                trim * .85f, trim * 1.15f, Vector3.UnitX * 9);
            mesh.Ball(new(up * .046f, -.20f, .885f), new(.016f, .020f, .020f), 0, Ivory);
        }
        HairLock.Add(mesh, [new(0, .04f, .92f), new(0, 0, .98f), new(0, .03f, 1.03f), new(0, .08f, 1.07f)], .050f, .012f, trim * .85f,
            trim * 1.15f, Vector3.UnitX * 9);
    }

    /// <summary>
    /// Adds a crossbow with five feathers on each limb.
    /// </summary>
    void WingCrossbow(Vector3 color, Vector3 trim)
    {
        Crossbow(color, trim);
        foreach (int side in MeshBuilder.Signs)
        {
            for (int i = 0; i < 5; i++)
            {
                // t goes from .22 to .90, so the roots move from x .088 to .36 and back from z .41
                // to .258. PenCrossbow places its quills on the same curve.
                float t = .22f + i * .17f;
                var root = new Vector3(side * t * .40f, .072f, .42f - .20f * t * t);
                HairLock.Add(mesh, [root, root + new Vector3(side * .03f, .01f, .07f), root + new Vector3(side * .07f, .012f, .13f),
                    root + new Vector3(side * .12f, 0, .16f + .01f * i)], .030f, .008f, color, Ivory, Vector3.UnitY * 9);
            }
        }
    }

    /// <summary>
    /// Adds a tome with eight lily petals spread around its cover.
    /// </summary>
    void LilyTome(Vector3 cover, Vector3 trim)
    {
        Tome(cover, trim);
        for (int i = 0; i < 8; i++)
        {
            // The half step puts the first petal at 22.5 degrees, so that none points straight
            // along x or y.
            var (sin, cos) = MathF.SinCos((i + .5f) * MathF.Tau / 8);
            // The wreath is stretched by 1.2 in x. Its petals climb from z .03 at radius .10 to z
            // .15 at radius .26.
            Vector3 At(float r, float z) => new(cos * r * 1.2f, sin * r - .02f, .05f + z);
            HairLock.Add(mesh, [At(.10f, -.02f), At(.18f, -.01f), At(.23f, .04f), At(.26f, .10f)], .070f, .012f, trim * .9f, Ivory, new(0, 0, -9));
        }
    }

    /// <summary>Adds a wavy blade in the shape of an eel.</summary>
    void EelBlade(Vector3 color, Vector3 trim)
    {
        mesh.Tube([new(0, 0, -.09f), new(0, 0, .07f)], [.014f, .017f], 6, [Hex(0x4A4658), Hex(0x5A5668)]);
        mesh.Ball(new(0, 0, -.10f), new(.022f), 0, trim);
        mesh.Smooth(0, 50);
        int part = mesh.VertexCount;
        float[] along = [.. Enumerable.Range(0, 11).Select(i => i / 10f)];
        // The sine gives about one and a third waves over the length, and .10 * t lets the body
        // drift to one side. The radius falls with the cube of t, from .036 to .002, so the eel
        // stays thick for long and thins out late.
        mesh.Tube([.. along.Select(t => new Vector3(0, .060f * MathF.Sin(t * 8.2f) + .10f * t, .07f + t * .74f))],
            [.. along.Select(t => .034f * (1 - t * t * t) + .002f)], 5, [.. along.Select(t => Mix(color, trim, t * t))]);
        mesh.Smooth(part, 50);
        // Starts at 1 and ends at 8, which leaves both ends of the body without a spine.
        for (int i = 1; i < 9; i++)
        {
            float t = i / 10f;
            // Repeats the body's curve from above, raised by .016 to reach its back. A change to
            // the wave must be made in both, or the spines float beside the body.
            var root = new Vector3(0, .060f * MathF.Sin(t * 8.2f) + .10f * t + .016f, .07f + t * .74f);
            mesh.Gem(root + new Vector3(0, .018f, 0), new(.006f, .030f, .040f), trim, trim * 1.15f, trim);
        }
    }

    /// <summary>
    /// Adds a lamp wand with a frog sitting on it.
    /// </summary>
    void FrogWand(Vector3 light, Vector3 trim)
    {
        LampWand(light, trim);
        // Taken after the wand, so that only the frog is smoothed here.
        int part = mesh.VertexCount;
        var skin = Hex(0x6FA04A);
        mesh.Ball(new(0, .010f, .79f), new(.060f, .072f, .050f), 1, skin);
        foreach (int side in MeshBuilder.Signs)
        {
            mesh.Ball(new(side * .034f, .040f, .835f), new(.020f), 0, skin * 1.15f);
            // The gold ball is smaller than the eye under it but lies further out in y, so it
            // shows as a spot on it.
            mesh.Ball(new(side * .036f, .054f, .840f), new(.011f), 0, Gold * 1.1f);
            mesh.Ball(new(side * .062f, .010f, .760f), new(.022f, .040f, .026f), 0, skin * .85f);
        }
        mesh.Smooth(part, 80);
    }

    /// <summary>
    /// Adds a shovel with glowing coals lying in its scoop.
    /// </summary>
    void CoalShovel(Vector3 copper, Vector3 trim)
    {
        mesh.Tube([new(0, 0, -.26f), new(0, 0, .12f), new(0, 0, .74f)], [.018f, .020f, .026f], 7, [WoodDark, Wood, trim]);
        mesh.Beam(new(0, -.070f, -.27f), new(0, .070f, -.27f), .018f, .018f, Vector3.UnitZ, copper, null, .4f);
        mesh.Smooth(0, 50);
        int part = mesh.VertexCount;
        (float Z, float Half, float Deep)[] rows = [(.70f, .05f, .01f), (.78f, .165f, .035f), (1.02f, .185f, .030f), (1.16f, .150f, .004f)];
        // The scoop is built as two sheets from the same rows, .008 to either side of its middle
        // surface.
        foreach (int face in MeshBuilder.Signs)
        {
            int side = mesh.VertexCount;
            for (int i = 0; i < 3; i++)
            {
                var (a, b) = (rows[i], rows[i + 1]);
                // u goes from -1 to 1 across the scoop. For a depth of .035 the middle surface is
                // at x -.035 for u = 0 and at .042 for u = 1, so the edges rise and the hollow
                // opens towards positive x.
                Vector3 At((float Z, float Half, float Deep) q, float u) => new(q.Deep * (1 - 2.2f * u * u) * -1 + face * .008f, u * q.Half, q.Z);
                foreach (var (u, v) in new[] { (-1f, -.45f), (-.45f, .45f), (.45f, 1f) })
                    mesh.Quad(At(a, u), At(b, u), At(b, v), At(a, v), copper * .85f, copper * 1.1f, copper * 1.1f, copper * .85f);
            }
            // Both sheets list their corners in the same order, so it takes this call to turn them
            // to opposite sides.
            mesh.FaceTowards(side, new Vector3(face, 0, 0));
        }
        mesh.Smooth(part, 40);
        mesh.Glow = 1;
        // The coals lie at x -.012, on the open side of the scoop's floor.
        foreach (var (y, z, size) in new[] { (-.06f, .86f, .050f), (.05f, .88f, .058f), (0, .97f, .062f), (-.08f, .99f, .040f), (.09f, 1.0f, .040f) })
            mesh.Gem(new(-.012f, y, z), new(size * .95f, size, size), Hex(0xE0502C), Hex(0xFFC05A), Hex(0xF58A3A));
        mesh.Glow = 0;
    }

    /// <summary>
    /// Adds a crossbow with four quills on each limb.
    /// </summary>
    void PenCrossbow(Vector3 color, Vector3 trim)
    {
        Crossbow(color, trim);
        foreach (int side in MeshBuilder.Signs)
        {
            for (int i = 0; i < 4; i++)
            {
                float t = .30f + i * .20f;
                var root = new Vector3(side * t * .40f, .070f, .42f - .20f * t * t);
                // The direction is not brought to length 1: it gets longer as the quills splay
                // out, and the shrinking factor makes up for it. The first and the fourth both
                // come out at about .177.
                var way = new Vector3(side * (.25f + .2f * i), .15f, 1) * (.17f - .012f * i);
                HairLock.Add(mesh, [root, root + way * .4f, root + way * .75f, root + way], .020f, .007f, trim * .85f, trim * 1.2f, Vector3.UnitY * 9);
            }
        }
    }

    /// <summary>
    /// Adds a tome with five flames standing on it.
    /// </summary>
    void BurningTome(Vector3 cover, Vector3 trim)
    {
        Tome(cover, trim);
        // The flames are built upright along z, then tilted by 25 degrees towards positive y and
        // moved onto the book. The turn comes first, so it happens around their own foot.
        mesh.Push(Matrix4x4.CreateRotationX(-25 * Degree) * Matrix4x4.CreateTranslation(0, -.05f, .11f));
        mesh.Glow = 1;
        // Each row is the foot and the height of a flame. The sideways factors 1.15, .75 and .9
        // make it bulge, draw in and flick out again; the one at x 0 stays straight.
        foreach (var (x, y, high) in new[] { (-.13f, .02f, .18f), (-.06f, -.05f, .26f), (.06f, .05f, .30f), (.14f, -.02f, .20f), (0, 0, .40f) })
            HairLock.Add(mesh, [new(x, y, .03f), new(x * 1.15f, y, .03f + high * .35f), new(x * .75f, y + .02f, .03f + high * .7f),
                new(x * .9f, y, .03f + high)],
                .056f, .034f, Hex(0xF0702C), Hex(0xFFE890), new(0, 9, 0));
        mesh.Glow = 0;
        mesh.Pop();
    }

    /// <summary>
    /// Adds a dark scimitar with six glowing salt crystals along its back.
    /// </summary>
    void SaltSickle(Vector3 salt, Vector3 trim)
    {
        Scimitar(Hex(0x4A4854), trim);
        var light = Mix(salt, Vector3.One, .55f);
        mesh.Glow = .5f;
        for (int i = 0; i < 6; i++)
        {
            float z = .30f + i * .075f;
            // The sine only makes the sizes uneven, and the same at each build: about .055 for the
            // first crystal and .041 for the second.
            float size = .040f + .018f * MathF.Sin(i * 2.1f + 1);
            // The crystals follow a curve that bends away with the square of z, from y .067 at z
            // .30 to about .177 at z .675. They lean towards the tip, from 28 degrees up to 48.
            mesh.Push(Matrix4x4.CreateRotationX((28 + 4 * i) * Degree) * Matrix4x4.CreateTranslation(0, z * z * .30f + .040f, z));
            mesh.Gem(new(0, size * .4f, 0), new(size * .32f, size, size * .36f), salt, light, Mix(salt, light, .5f));
            mesh.Pop();
        }
        mesh.Glow = 0;
    }

    /// <summary>Adds a lamp wand with a bell below the lantern.</summary>
    void BellWand(Vector3 light, Vector3 trim)
    {
        LampWand(light, trim);
        int part = mesh.VertexCount;
        // The hook ends at y -.145 and z .36, exactly where the bell begins.
        mesh.Tube([new(0, 0, .36f), new(0, -.10f, .40f), new(0, -.145f, .36f)], [.010f, .010f, .008f], 5, [trim, trim, trim]);
        mesh.Crisp = true;
        // The bell is widest with .072 at z .23; the last ring, narrower and much darker, draws
        // the mouth inwards.
        mesh.Tube([new(0, -.145f, .36f), new(0, -.145f, .33f), new(0, -.145f, .27f), new(0, -.145f, .23f), new(0, -.145f, .22f)],
            [.016f, .040f, .050f, .072f, .040f], 9, [trim, Gold * .9f, Gold, trim, trim * .4f]);
        mesh.Crisp = false;
        // The clapper's centre at z .205 is below the mouth at .22, so that it can be seen.
        mesh.Ball(new(0, -.145f, .205f), new(.018f), 0, trim * 1.1f);
        mesh.Smooth(part, 50);
    }
}
