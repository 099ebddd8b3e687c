/*
 * Turns a recipe line into the mesh of one weapon, placed at the bone that carries it and bound to
 * it. Build picks the bone, prepares the mesh's binding and transform, and hands two colours to
 * the method for the weapon's kind. These methods work in coordinates relative to the bone;
 * several leave their blade to Blade, and Shield is put together from calls of ShieldBand. The
 * binding, glow and transform are state of the mesh and count for what is added next, so the order
 * of the steps matters.
 */
namespace Ardo.Builder.World;

/// <summary>Builds the weapons of humans. A weapon points along +z of the hand's weapon bone.</summary>
public sealed partial class WeaponBuilder
{
    /// <summary>
    /// Each Build call makes its own builder and thus its own mesh, so no binding, glow or
    /// transform carries over from one weapon to the next.
    /// </summary>
    readonly MeshBuilder mesh = new();

    /// <summary>Builds a weapon from a recipe line, which gives its kind, the hand that holds it, and optionally colours.</summary>
    public static MeshBuilder Build(Person person, ContentLine weapon)
    {
        var work = new WeaponBuilder();
        bool right = !weapon.Has("left");
        // Matches any kind whose name ends in "shield", so those from Gear get the forearm and the
        // grip offset too. A shield goes to the left forearm even if the line doesn't say "left".
        bool shield = weapon.Word(0).EndsWith("shield", StringComparison.Ordinal);
        int bone = shield ? Skeleton.LeftForearm : right ? Skeleton.RightWeapon : Skeleton.LeftWeapon;
        var grip = shield ? new Vector3(-.075f, -.14f, .02f) : Vector3.Zero;
        var mesh = work.mesh;
        // Has to come before the first vertex, since vertices take the binding that is set when
        // they are added.
        mesh.Bind = BoneWeights.To(bone);
        // Makes the bone's rest position the origin for the methods below. Only a translation is
        // pushed, so the axes aren't turned.
        mesh.Push(Matrix4x4.CreateTranslation(Skeleton.Rest(bone) + grip));
        var color = person.Colors.Color(weapon, "color", "D5DCE6");
        var trim = person.Colors.Color(weapon, "trim", "gold");
        switch (weapon.Word(0))
        {
            case "greatsword": work.Greatsword(color, trim); break;
            case "dagger": work.Dagger(color, trim); break;
            case "bow": work.Bow(color, trim); break;
            case "staff": work.RingStaff(color, trim); break;
            case "hammer": work.Hammer(color, trim); break;
            case "shield": work.Shield(color, trim); break;
            case "spear": work.Spear(color, trim); break;
            case "axe": work.Axe(color, trim); break;
            case "crossbow": work.Crossbow(color, trim); break;
            case "tome": work.Tome(color, trim); break;
            case "scimitar": work.Scimitar(color, trim); break;
            case "wand": work.LampWand(color, trim); break;
            // Cases are tried in order, so a name listed above wins over the same name in Gear. A
            // name found in neither place ends in the error.
            case var name when Gear.TryGetValue(name, out var forge): forge(work, color, trim); break;
            default: throw weapon.Error("unknown weapon");
        }
        mesh.Pop();
        return mesh;
    }

    void Greatsword(Vector3 steel, Vector3 trim)
    {
        mesh.Tube([new(0, 0, -.20f), new(0, 0, .10f)], [.017f, .019f], 7, [WoodDark, Wood]);
        mesh.Ball(new(0, 0, -.225f), new(.030f), 1, trim);
        mesh.Smooth(0, 70);
        int part = mesh.VertexCount;
        mesh.Beam(new(0, -.155f, .125f), new(0, .155f, .125f), .024f, .030f, Vector3.UnitZ, trim, null, .4f);
        mesh.Smooth(part, 50);
        Blade([(.14f, .055f, .016f), (.22f, .072f, .018f), (.95f, .088f, .014f), (1.10f, .098f, .012f), (1.30f, .002f, .002f)],
            steel * .80f, steel * 1.08f, 0);
        // Three stones at z = .30, .385 and .47, the middle one in the trim colour. They reach
        // .032 to each side in x and the blade at most .018, so they show on both faces.
        for (int i = 0; i < 3; i++)
        {
            var stone = i == 1 ? trim : Coral;
            mesh.Gem(new(0, 0, .30f + i * .085f), new(.032f, .020f, .034f), stone, i == 1 ? trim * 1.1f : CoralLight, stone * 1.05f);
        }
    }

    void Dagger(Vector3 steel, Vector3 trim)
    {
        mesh.Tube([new(0, 0, -.07f), new(0, 0, .06f)], [.014f, .015f], 6, [Hex(0x3A2A3C), Hex(0x3A2A3C)]);
        mesh.Ball(new(0, 0, -.085f), new(.020f), 0, trim);
        mesh.Smooth(0, 50);
        Blade([(.06f, .024f, .010f), (.20f, .036f, .010f), (.36f, .034f, .008f), (.54f, .002f, .001f)], steel * .78f, Hex(0xF2A0A8), .55f);
    }

    /// <summary>Adds a bow of 1.4 m.</summary>
    void Bow(Vector3 color, Vector3 trim)
    {
        float[] along = [.. Enumerable.Range(0, 15).Select(i => i / 7f - 1)];
        // Maps -1 to 1 to a point on the bow, from the lower tip to the upper one. The grip lies
        // at z = .10 and the tips at .10 - .34 + .11 = -.13. Beyond a = .8 the added term nearly
        // cancels the curve, so the tips end almost straight.
        static Vector3 At(float t)
        {
            float a = MathF.Abs(t);
            return new(0, t * .72f, .10f - .34f * a * a + (a > .8f ? (a - .8f) * .55f : 0));
        }
        // With steps of 1/7, the rings at |t| = 0 and 1/7 are coral and those at 6/7 and 1 have
        // the trim colour. The rings between them darken outwards.
        mesh.Tube(
            [.. along.Select(At)], [.. along.Select(t => .026f - .015f * MathF.Abs(t))], 6,
            [.. along.Select(t => MathF.Abs(t) switch { < .16f => Coral, > .85f => trim, var a => Mix(color, color * .72f, a) })]);
        mesh.Smooth(0, 60);
        int cord = mesh.VertexCount;
        mesh.Kept = true; // The simplified levels of detail would turn the thin string into a wide triangle.
        // The mesh's transform already contains the rest position of the left weapon bone, so it
        // is subtracted here. This and the binding below rely on the bow being held in the left
        // hand.
        var middle = Skeleton.Rest(Skeleton.Bowstring) - Skeleton.Rest(Skeleton.LeftWeapon);
        // The callback picks the bone for each ring: the middle follows Bowstring and the ends
        // follow LeftWeapon. Moving Bowstring therefore draws the string while its ends stay on
        // the bow.
        mesh.Tube([At(-1), middle, At(1)], [.004f, .004f, .004f], 3, [Ivory, Ivory, Ivory], false, false,
            ring: i => mesh.Bind = BoneWeights.To(i == 1 ? Skeleton.Bowstring : Skeleton.LeftWeapon));
        mesh.Kept = false;
        mesh.Smooth(cord, 180);
    }

    /// <summary>Adds a staff with a crystal in a ring.</summary>
    void RingStaff(Vector3 crystal, Vector3 trim)
    {
        mesh.Tube([new(0, 0, -.62f), new(0, 0, .2f), new(0, .01f, .78f), new(0, .03f, .90f)], [.016f, .019f, .020f, .016f], 7,
            [WoodDark, Wood, WoodLight, trim]);
        mesh.Smooth(0, 60);
        int part = mesh.VertexCount;
        // Thirteen rings, 25° apart, from -152° to 148° as measured from +z. The 60° left open lie
        // at the bottom, where the staff ends.
        int[] steps = [.. Enumerable.Range(0, 13)];
        // The radius swells from about .007 at both open ends to .028 at i = 6. The ends match
        // because .6 and 12.6 are equally far from 0 and 13.2.
        mesh.Tube(
            [.. steps.Select(i => new Vector3(0, MathF.Sin((i * 25 - 152) * Degree) * .135f, 1.03f + MathF.Cos((i * 25 - 152) * Degree) * .135f))],
            [.. steps.Select(i => .024f * MathF.Sin(MathF.PI * (i + .6f) / 13.2f) + .004f)], 6, [.. steps.Select(i => trim * (1 + i / 80f))]);
        mesh.Smooth(part, 60);
        mesh.Glow = 1;
        mesh.Gem(new(0, 0, 1.03f), new(.042f, .042f, .078f), crystal, Mix(crystal, Vector3.One, .5f), Mix(crystal, Vector3.One, .25f));
        mesh.Glow = 0;
    }

    void Hammer(Vector3 steel, Vector3 trim)
    {
        mesh.Tube([new(0, 0, -.26f), new(0, 0, .60f)], [.017f, .020f], 7, [WoodDark, WoodLight]);
        mesh.Ball(new(0, 0, -.27f), new(.028f), 1, trim);
        mesh.Smooth(0, 60);
        int part = mesh.VertexCount;
        (float Y, float Radius, Vector3 Color)[] head =
        [
            (-.155f, .070f, steel), (-.115f, .088f, trim), (-.05f, .058f, steel * .85f), (.05f, .058f, steel * .85f), (.115f, .088f, trim),
            (.155f, .070f, steel),
        ];
        // The rings run along y and mirror each other around 0, so both striking ends are alike.
        // The handle ends at z = .60, inside the head, which is centred on .58. The turn of π/8 is
        // half the angle between two of a ring's eight points.
        mesh.Loft([.. head.Select(h => Ring(new(0, h.Y, .58f), h.Radius, h.Radius, 8, 2, MathF.PI / 8))], [.. head.Select(h => h.Color)]);
        mesh.Smooth(part, 40);
    }

    void Spear(Vector3 steel, Vector3 trim)
    {
        mesh.Tube([new(0, 0, -.75f), new(0, 0, .85f)], [.015f, .018f], 6, [WoodDark, WoodLight]);
        // Hides the joint: the ball spans z = .836 to .884, which covers the shaft's end at .85
        // and the blade's start at .88.
        mesh.Ball(new(0, 0, .86f), new(.032f, .032f, .024f), 0, trim);
        mesh.Smooth(0, 60);
        Blade([(.88f, .030f, .012f), (.98f, .062f, .012f), (1.22f, .002f, .002f)], steel * .8f, steel * 1.08f, 0);
    }

    /// <summary>Adds a shield with a rim and a bulging front, which tapers to a point at the bottom.</summary>
    void Shield(Vector3 color, Vector3 trim)
    {
        // The outer edge of the rim. It runs almost straight from back to front, so it faces away
        // from the middle (0) instead of to the front (-1) or the back (1).
        ShieldBand(1.02f, 0, 1.03f, .026f, trim * .7f, trim, 0);
        ShieldBand(1.03f, .026f, .90f, .046f, trim, trim * 1.1f, -1);
        // Begins at .040, a little behind the rim's inner edge at .046, so the rim stands out from
        // the panel.
        ShieldBand(.90f, .040f, .40f, .074f, color * .92f, color * 1.15f, -1);
        // The boss is part of the curved front. As a separate part it would float in simplified levels of detail.
        ShieldBand(.40f, .074f, .34f, .084f, trim * .75f, trim, -1);
        ShieldBand(.34f, .084f, 0, .106f, trim * .95f, trim * 1.15f, -1);
        // The back closes the shield from behind. Its middle lies only .012 forward, while the
        // front bulges to .106.
        ShieldBand(1.02f, 0, 0, .012f, WoodDark, Wood, 1);
        mesh.Smooth(0, 40);
    }

    /// <summary>
    /// Adds one closed band between two outlines of the shield, each given by its scale and its
    /// distance to the front. A size of 0 shrinks an outline to a point, so the band closes the
    /// surface.
    /// </summary>
    void ShieldBand(float size0, float out0, float size1, float out1, Vector3 color0, Vector3 color1, int facing)
    {
        const int Points = 18;
        static Vector3 At(int i, float size, float outwards)
        {
            var (y, z) = MathF.SinCos(i * MathF.Tau / Points);
            // Narrows the lower half only. Halfway down (y = -.5) the width is multiplied by .54
            // to the power of .42, about .77. Max keeps the base of the power from going below 0.
            float taper = y < 0 ? MathF.Pow(MathF.Max(0, 1 + y * .92f), .42f) : 1;
            return new(-outwards, y * (y > 0 ? .34f : .48f) * size, z * .29f * size * taper);
        }
        int part = mesh.VertexCount;
        for (int i = 0; i < Points; i++)
            mesh.Quad(
                At(i, size0, out0), At(i + 1, size0, out0), At(i + 1, size1, out1), At(i, size1, out1), color0, color0, color1, color1);
        // FaceTowards passes positions with the transform applied, so the shield's middle has to
        // be taken from the transform as well.
        var middle = mesh.Transform.Translation;
        mesh.FaceTowards(part, p => facing == 0 ? (p - middle) * new Vector3(0, 1, 1) : new(facing, 0, 0));
    }

    /// <summary>Adds a blade with a flat diamond as its cross-section. "bend" curves it upwards.</summary>
    void Blade((float Z, float Half, float Thick)[] sections, Vector3 flat, Vector3 edge, float bend)
    {
        // Sections must be ordered by z, and fewer than two add nothing. Half is the reach to each
        // cutting edge in y, and Thick the reach to each side in x. The ends get no caps, so
        // callers start a blade at its grip or guard and let it end almost in a point.
        int part = mesh.VertexCount;
        for (int i = 0; i + 1 < sections.Length; i++)
        {
            var (a, b) = (sections[i], sections[i + 1]);
            // The shift grows with the square of z, so a blade stays nearly straight near the hand
            // and curves most at its tip. For the dagger that is .54 * .54 * .55, about .16.
            var (bendA, bendB) = (a.Z * a.Z * bend, b.Z * b.Z * bend);
            foreach (int side in MeshBuilder.Signs)
            {
                int face = mesh.VertexCount;
                foreach (int up in MeshBuilder.Signs)
                {
                    mesh.Quad(
                        new(side * a.Thick, bendA, a.Z), new(side * b.Thick, bendB, b.Z), new(0, bendB + up * b.Half, b.Z),
                        new(0, bendA + up * a.Half, a.Z),
                        flat, flat, edge, edge);
                }
                mesh.FaceTowards(face, new Vector3(side, 0, 0));
            }
        }
        mesh.Smooth(part, 14);
    }
}
