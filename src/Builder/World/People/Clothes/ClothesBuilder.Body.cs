namespace Ardo.Builder.World;

public sealed partial class ClothesBuilder
{
    /// <summary>Adds the torso, as nine rings from hips to neck.</summary>
    void Torso(ContentLine r)
    {
        var color = Color(r);
        var hips = Color(r, "hips", r.Setting("color"));
        float middle = (body.Waist + body.Chest) / 2;
        (float Y, float X, float Z, float Forward, Vector3 Color)[] rings =
        [
            (.725f, .118f * body.Hips, .098f * body.Hips, 0, hips * .75f),
            (.80f, .142f * body.Hips, .108f * body.Hips, 0, hips * .85f),
            (.885f, .122f * body.Waist, .092f * body.Waist, .002f, color * .80f),
            (.97f, .136f * middle, .102f * body.Chest, .004f, color * .9f),
            (1.055f, .160f * body.Chest, .112f * body.Chest + body.Bust * .016f, .004f + body.Bust * .012f, color),
            (1.125f, .168f * body.Shoulders, .104f * body.Chest + body.Bust * .006f, 0, color * 1.04f),
            (1.175f, .148f * body.Shoulders, .088f, -.004f, color * 1.07f),
            (1.205f, .100f, .074f, -.006f, color * 1.05f),
            (1.222f, .062f, .060f, -.006f, color),
        ];
        int part = mesh.VertexCount;
        mesh.Loft(
            [.. rings.Select(q => BodyRing(q.Y, q.X, q.Z, q.Forward, 2.25f))], [.. rings.Select(q => q.Color)], true, false,
            i => mesh.Bind = rings[i].Y switch
            {
                < .84f => BoneWeights.To(Skeleton.Hips),
                < .93f => new(Skeleton.Spine, Skeleton.Hips, .5f),
                < 1.0f => new(Skeleton.Spine, Skeleton.Chest, .5f),
                _ => BoneWeights.To(Skeleton.Chest),
            });
        mesh.Smooth(part, 75);
    }

    void Legs(ContentLine r)
    {
        var c = Color(r);
        float thick = r.Number("thick", 1);
        // Under a long robe only the lower half of the legs is ever visible.
        bool robed = r.Has("robed");
        float knee = robed ? .06f : .080f;
        BothLimbs(
            false,
            [
                (robed ? .5f : -.10f, .052f * thick), (robed ? .55f : .12f, (robed ? .06f : .078f) * thick),
                (robed ? .6f : .40f, knee * thick), (.78f, .068f * thick), (1, .063f * thick), (1.7f, .052f * thick),
            ],
            [c * .75f, c * .85f, c * .95f, c, c * .97f, c * .9f], 70);
        // Fills the gap between a bent knee and the top of the boot.
        int part = mesh.VertexCount;
        foreach (int calf in (int[])[Skeleton.RightCalf, Skeleton.LeftCalf])
        {
            mesh.Bind = BoneWeights.To(calf);
            mesh.Ball(Skeleton.Rest(calf), new(.062f * thick), 1, c);
        }
        mesh.Smooth(part, 70);
    }

    void KneeBands(ContentLine r) => BothLimbs(false, [(.50f, .080f), (.66f, .075f)], [Color(r), Color(r) * .9f], 70);

    void Sleeves(ContentLine r)
    {
        var upper = Color(r);
        var lower = Color(r, "lower", r.Setting("color"));
        var n = r.Numbers("thick", 3);
        var (a, b, c) = (n[0] * body.Arms, n[1] * body.Arms, n[2] * body.Arms);
        BothLimbs(
            true,
            [(-.10f, .046f * body.Arms), (.06f, a), (.55f, a * .94f), (1, b), (1.35f, b * .98f), (2, c)],
            [upper, upper * 1.03f, upper, upper * .95f, lower, lower], 70, true, 8,
            r.Setting("lower", "").StartsWith("skin", StringComparison.Ordinal) ? 1.2f : 9);
    }

    /// <summary>Adds sleeves that widen towards the hands, with a dark lining.</summary>
    void WideSleeves(ContentLine r)
    {
        var c = Color(r);
        var end = Color(r, "lower");
        float a = body.Arms;
        BothLimbs(
            true, [(-.10f, .046f * a), (.06f, .058f * a), (.6f, .052f * a), (1, .056f * a), (1.45f, .082f), (1.98f, .118f)],
            [c, c * 1.05f, c, c, Mix(c, end, .3f), end], 70, true, 10);
        BothLimbs(true, [(1.96f, .117f), (1.98f, .123f), (1.992f, .111f)], [Color(r, "trim"), Color(r, "trim"), Color(r, "trim") * .8f], 70, false, 10);
        // The lining and the arm inside, which are visible when the arm is raised.
        var lining = Color(r, "lining", "2F9C94") * .8f;
        BothLimbs(true, [(1.99f, .112f), (1.6f, .084f), (1.15f, .048f)], [lining, lining * .7f, lining * .45f], 70, false, 10, inside: true);
        BothLimbs(true, [(1.1f, .036f), (1.5f, .038f), (2, .033f)],
            [Color(r, "arm", "skin") * .6f, Color(r, "arm", "skin") * .8f, Color(r, "arm", "skin") * .95f], 70, false, 7, 0);
    }

    void Cuffs(ContentLine r)
    {
        var c = Color(r);
        var n = r.Numbers("thick", 2);
        var (upper, lower, from) = (n[0] * body.Arms, n[1] * body.Arms, r.Number("from", 1.35f));
        mesh.Crisp = true;
        BothLimbs(
            true, [(from, upper), (from + .10f, upper * 1.02f), (1.95f, lower), (2.02f, lower * .8f)],
            [Color(r, "trim"), c * 1.04f, c * .90f, c * .8f], 45, true, 8);
        mesh.Crisp = false;
    }

    /// <summary>Adds sleeves or trouser legs. The position of a ring is 0 to 1 on the upper part of the limb and 1 to 2 on the lower one.</summary>
    void BothLimbs(bool arms, (float Along, float Radius)[] rings, Vector3[] colors, float crease, bool cap = false, int points = 9,
        float skinFrom = 9, bool inside = false)
    {
        int part = mesh.VertexCount;
        foreach (int side in MeshBuilder.Signs)
        {
            int upper = arms
                ? side > 0 ? Skeleton.RightUpperArm : Skeleton.LeftUpperArm
                : side > 0 ? Skeleton.RightThigh : Skeleton.LeftThigh;
            var (a, b, c) = (Skeleton.Rest(upper), Skeleton.Rest(upper + 1), Skeleton.Rest(upper + 2));
            Vector3[] path = [.. rings.Select(q => q.Along <= 1 ? Vector3.Lerp(a, b, q.Along) : Vector3.Lerp(b, c, q.Along - 1))];
            mesh.Tube(path, [.. rings.Select(q => q.Radius)], points, colors, cap, cap, Vector3.UnitZ, i =>
            {
                float along = rings[i].Along;
                mesh.Mark = along > skinFrom ? TintedPart.Skin : TintedPart.None;
                mesh.Bind = along switch
                {
                    < .82f => BoneWeights.To(upper),
                    < 1.18f => new(upper, upper + 1, 1 - SmoothStep(.82f, 1.18f, along)),
                    < 1.9f => BoneWeights.To(upper + 1),
                    _ => new(upper + 1, upper + 2, .6f),
                };
            });
            mesh.Mark = TintedPart.None;
        }
        for (int i = part; inside && i < mesh.VertexCount; i += 3)
            (mesh.Vertices[i + 1], mesh.Vertices[i + 2]) = (mesh.Vertices[i + 2], mesh.Vertices[i + 1]);
        mesh.Smooth(part, crease);
    }

    /// <summary>Adds hands in the shape of mittens with a thumb.</summary>
    void Hands(ContentLine r) => InSkin(r, "color", () =>
    {
        var color = Color(r);
        (float Y, float X, float Z)[] rings =
            [(-.122f, .024f, .032f), (-.100f, .042f, .053f), (-.066f, .046f, .057f), (-.030f, .041f, .049f), (.010f, .031f, .034f)];
        foreach (int side in MeshBuilder.Signs)
        {
            int hand = side > 0 ? Skeleton.RightHand : Skeleton.LeftHand;
            var p = Skeleton.Rest(hand);
            int part = mesh.VertexCount;
            mesh.Bind = BoneWeights.To(hand);
            mesh.Loft(
                [.. rings.Select((q, i) => Ring(p + new Vector3(side * .004f * (4 - i), q.Y, .004f * (4 - i)), q.X, q.Z, 8, 2.6f))],
                [.. rings.Select((_, i) => color * (.88f + .03f * i))], true, false);
            mesh.Tube(
                [p + new Vector3(-side * .012f, -.030f, .030f), p + new Vector3(-side * .020f, -.058f, .052f), p + new Vector3(-side * .018f, -.088f, .050f)],
                [.017f, .018f, .012f], 6, [color, color * 1.03f, color]);
            mesh.Smooth(part, 70);
        }
    });
}
