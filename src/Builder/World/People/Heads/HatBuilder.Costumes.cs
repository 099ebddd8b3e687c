/*
 * Models whole hats straight into the shared mesh, each from one method that needs no other hat to
 * have run and is reached by its key in the Gear table. A method usually starts with the part that
 * encloses the head, from Turned, Dome or a loft, and then adds ornaments. The vertex count noted
 * before a part tells Smooth and FaceTowards where that part begins, so it has to be read before
 * anything of the part is added. Transform, Glow and Crisp are state on the mesh, and a method
 * that changes them restores them before it returns.
 */
namespace Ardo.Builder.World;

// The hats of costumes, and hats that fit any clothes.
public sealed partial class HatBuilder
{
    /// <summary>Adds a baker's hat with a bun on it.</summary>
    void BakerHat()
    {
        // The rings trace the profile of the band: from the inner edge down and out, up the
        // outside, and in again at 1.572. The puff begins a little lower and further in, at 1.566,
        // so no gap opens between them.
        Turned(50, (1.505f, -.008f, .206f, .212f, A * .8f), (1.500f, -.008f, .218f, .225f, A * .95f), (1.565f, -.008f, .216f, .223f, A),
            (1.572f, -.008f, .200f, .207f, B * .8f));
        int part = mesh.VertexCount;
        // This number must stay even. Corners alternate between 1.05 and .92 of the radius, and
        // with an odd number two wide corners would meet where the ring closes.
        const int Folds = 18;
        // The last term tilts each ring towards +X: a corner .30 from the middle sinks by .30 *
        // .32 = .096. Since x also grows from 0 to .115 on the way up, the whole puff slumps to
        // that side.
        Vector3[] Puff(float y, float x, float radius) =>
            [.. Ring(new(x, y, -.02f), radius, radius * 1.02f, Folds)
                .Select((p, i) =>
                    new Vector3(x, p.Y, -.02f) + (p - new Vector3(x, p.Y, -.02f)) * (i % 2 == 0 ? 1.05f : .92f) + new Vector3(0, -(p.X - x) * .32f, 0))];
        mesh.Loft(
            [
                Puff(1.566f, 0, .190f), Puff(1.615f, .020f, .262f), Puff(1.685f, .050f, .302f), Puff(1.760f, .085f, .282f), Puff(1.805f, .105f, .190f),
                Puff(1.815f, .115f, .070f),
            ],
            [A * .84f, A * .96f, A, A * 1.03f, A * 1.05f, A * 1.05f], false);
        mesh.Smooth(part, 75);
        int bun = mesh.VertexCount;
        // The first function stretches the direction d into an ellipsoid around the middle of the
        // bun; the second gives the lighter crust where d.Y is above .2.
        mesh.Blob(1, d => new Vector3(-.105f, 1.603f, .225f) + d * new Vector3(.058f, .036f, .044f), d => d.Y > .2f ? Hex(0xE8A850) : Hex(0xB87038));
        mesh.Smooth(bun, 80);
    }

    /// <summary>Adds a top hat with a lamp on it.</summary>
    void LampHat()
    {
        // The rotation applies before the translation, so the heights below are measured from the
        // hat's own rim. An angle of -.08 leans the crown back and lifts the front of the rim by
        // about .08 * .211 = .017.
        mesh.Push(Matrix4x4.CreateRotationX(-.08f) * Matrix4x4.CreateTranslation(0, 1.560f, -.010f));
        // Heights need not rise from ring to ring: after the edge at .322 the last ring drops to
        // .318 and closes in to .06, which leaves the top slightly sunken.
        Turned(50, (.002f, 0, .206f, .211f, A * .5f), (-.006f, 0, .290f, .300f, A * .8f), (.010f, 0, .294f, .304f, A * 1.25f), (.018f, 0, .206f, .211f, C),
            (.068f, 0, .200f, .205f, A), (.18f, -.004f, .184f, .188f, A * 1.06f),
            (.31f, -.014f, .200f, .204f, A * 1.2f), (.322f, -.014f, .188f, .192f, A * 1.3f), (.318f, -.014f, .06f, .06f, A * 1.3f));
        int part = mesh.VertexCount;
        // The arm starts inside the crown and then rises at z .262, the axis of the lamp's rings,
        // so its upper end at .205 is hidden in the lamp's roof.
        mesh.Tube([new(0, .050f, .195f), new(0, .120f, .262f), new(0, .205f, .262f)], [.012f, .012f, .010f], 5, [Gold * .8f, Gold, Gold]);
        mesh.Smooth(part, 50);
        // Stacks rings on the axis x 0, z .262 and smooths just the vertices it added, so base,
        // glass and roof keep their edges against each other.
        void Lamp(params (float Y, float Radius, Vector3 Color)[] rings)
        {
            int from = mesh.VertexCount;
            mesh.Tube([.. rings.Select(q => new Vector3(0, q.Y, .262f))], [.. rings.Select(q => q.Radius)], 6, [.. rings.Select(q => q.Color)]);
            mesh.Smooth(from, 40);
        }
        Lamp((.070f, .024f, Gold * .8f), (.082f, .052f, Gold));
        // Glow stays set for whatever is added next, so it is switched on for the glass alone and
        // cleared before the roof.
        mesh.Glow = 1;
        Lamp((.082f, .042f, Hex(0xFFC860)), (.130f, .054f, Hex(0xFFE08A)), (.170f, .044f, Hex(0xFFD070)));
        mesh.Glow = 0;
        Lamp((.168f, .066f, Teal * .8f), (.200f, .032f, Teal), (.232f, .006f, Gold));
        mesh.Pop();
    }

    /// <summary>Adds a hat in the shape of a heron with its neck and head.</summary>
    void HeronHat()
    {
        // Rows 0 and 1 share A * .95. From row 2 the colour brightens with the height, up to A *
        // 1.20 at row 5.
        Dome(C, row => row < 2 ? A * .95f : A * (1 + .04f * row), .165f);
        int part = mesh.VertexCount;
        Vector3[] neck = [new(0, 1.660f, -.060f), new(0, 1.740f, -.115f), new(0, 1.840f, -.085f), new(0, 1.920f, .000f), new(0, 2.010f, .020f),
            new(0, 2.075f, -.015f)];
        mesh.Tube(neck, [.078f, .052f, .040f, .034f, .032f, .034f], 8, [A, A, B, B, B, Ivory]);
        // The width depends on d.Z, so the head tapers towards the bill: .058 at the back of the
        // skull and .038 at the front.
        mesh.Blob(1, d => new Vector3(d.X * (.048f - .010f * d.Z), 2.092f + d.Y * .046f, .020f + d.Z * .088f), d => d.Y > .3f ? Hex(0x2E3448) : Ivory);
        mesh.Tube([new(0, 2.088f, .080f), new(0, 2.084f, .180f), new(0, 2.060f, .345f)], [.026f, .016f, .001f], 5, [Gold * .95f, Gold, Gold * 1.12f]);
        mesh.Smooth(part, 70);
        foreach (int side in MeshBuilder.Signs)
        {
            mesh.Ball(new(side * .042f, 2.100f, .050f), new(.010f, .013f, .013f), 0, Hex(0xF4C840));
            HairLock.Add(mesh, [new(side * .020f, 2.118f, -.02f), new(side * .035f, 2.125f, -.11f), new(side * .050f, 2.085f, -.22f),
                new(side * .060f, 1.990f, -.30f)], .020f, .009f, Hex(0x2E3448), Hex(0x5A6A8C), Vector3.UnitY);
            for (int i = 0; i < 3; i++) // the wings, folded over the ears
            {
                // Each feather starts .030 lower and .03 further back than the one before, so the
                // three overlap. The outwards vector of length 4 outweighs the direction from the
                // head that HairLock adds to it, and the feathers lie flat against the side of the
                // head.
                var root = new Vector3(side * (.175f + .012f * i), 1.625f - .030f * i, .085f - .03f * i);
                HairLock.Add(mesh, [root, root + new Vector3(side * .030f, .004f, -.10f), root + new Vector3(side * .026f, -.020f, -.22f),
                    root + new Vector3(side * .005f, -.055f, -.33f)], .050f, .012f, i == 2 ? C : A * (1.05f - .1f * i),
                    i == 2 ? C * 1.2f : B, new(side * 4, 0, 0));
            }
        }
    }

    void PaperBoat()
    {
        mesh.Push(Matrix4x4.CreateRotationX(-.05f) * Matrix4x4.CreateTranslation(0, 1.515f, -.010f));
        var (paper, line) = (B, A);
        int part = mesh.VertexCount;
        // A hull with pointed ends on the left and right, and a peak in the middle.
        foreach (int z in MeshBuilder.Signs)
        {
            // The left quads mirror the right ones, and the back mirrors the front, so their
            // corners run in different orders. FaceTowards settles the facing afterwards, which is
            // why each group notes its own first vertex.
            int face = mesh.VertexCount;
            Vector3 end = new(.375f, .195f, 0), endLeft = new(-.375f, .195f, 0);
            Vector3 low = new(.165f, -.012f, z * .178f), lowLeft = new(-.165f, -.012f, z * .178f), mid = new(0, -.014f, z * .236f);
            Vector3 brim = new(.170f, .105f, z * .190f), brimLeft = new(-.170f, .105f, z * .190f), brimMid = new(0, .098f, z * .250f);
            Vector3 side = new(.232f, .000f, 0), sideLeft = new(-.232f, .000f, 0);
            mesh.Quad(lowLeft, mid, brimMid, brimLeft, paper * .95f, paper, paper * 1.03f, paper);
            mesh.Quad(mid, low, brim, brimMid, paper, paper * .95f, paper, paper * 1.03f);
            mesh.Quad(low, side, end, brim, paper * .9f, paper * .82f, paper, paper);
            mesh.Quad(lowLeft, sideLeft, endLeft, brimLeft, paper * .9f, paper * .82f, paper, paper);
            // The wanted direction is level and away from the middle. The extra z * .2 gives
            // corners on the centre line a side as well: the hull's end at x .375 gets roughly
            // (.375, 0, .2) on the front.
            mesh.FaceTowards(face, p => p with { Y = 0 } + new Vector3(0, 0, z * .2f));
            int fold = mesh.VertexCount;
            // The strip of line colour stands z * .006 off the hull, because two surfaces in the
            // same plane would flicker.
            foreach (var (a, b) in new[] { (brimLeft, brimMid), (brimMid, brim) })
                mesh.Quad(a + new Vector3(0, -.028f, z * .006f), b + new Vector3(0, -.028f, z * .006f), b + new Vector3(0, .004f, z * .006f),
                    a + new Vector3(0, .004f, z * .006f), line);
            mesh.FaceTowards(fold, new Vector3(0, 0, z));
            int peak = mesh.VertexCount;
            // Three triangles make one half of the peak. Both halves share the tip and the corners
            // at x .250 and -.250 with z 0, so the peak closes without more faces.
            mesh.Triangle(new(-.215f, .088f, z * .185f), new(.215f, .088f, z * .185f), new(0, .350f, 0), paper * .86f, paper * .86f, paper * 1.05f);
            mesh.Triangle(new(.215f, .088f, z * .185f), new(.250f, .090f, 0), new(0, .350f, 0), paper * .80f, paper * .80f, paper * 1.05f);
            mesh.Triangle(new(-.215f, .088f, z * .185f), new(-.250f, .090f, 0), new(0, .350f, 0), paper * .80f, paper * .80f, paper * 1.05f);
            mesh.FaceTowards(peak, new Vector3(0, .3f, z));
            int deck = mesh.VertexCount; // the surface between the rim and the peak, which is visible from above
            mesh.Quad(brimLeft, brimMid, new(0, .088f, z * .185f), new(-.215f, .088f, z * .185f), paper * .62f);
            mesh.Quad(brimMid, brim, new(.215f, .088f, z * .185f), new(0, .088f, z * .185f), paper * .62f);
            mesh.Triangle(brim, end, new(.150f, .085f, 0), paper * .7f);
            mesh.Triangle(brimLeft, endLeft, new(-.150f, .085f, 0), paper * .7f);
            mesh.FaceTowards(deck, Vector3.UnitY);
        }
        // The low limit keeps the folds of the paper hard; round parts use 60 to 80. It covers
        // both halves, since part was read before the loop.
        mesh.Smooth(part, 12);
        // The mast starts at .32, below the peak's tip at .350, so its foot is hidden inside the
        // paper.
        mesh.Rod(new(0, .32f, 0), new(0, .49f, -.01f), .007f, 4, WoodDark);
        // The flag lies in the plane of constant x, so UnitX is the direction in which Leaf can
        // set its two faces apart.
        Leaf(new(0, .485f, -.01f), new(0, .395f, -.01f), new(0, .435f, -.165f), Vector3.UnitX, Coral, Coral * 1.1f, CoralLight);
        int anchor = mesh.VertexCount;
        mesh.Gem(new(0, .038f, .250f), new(.026f, .034f, .010f), line, line * 1.2f, line * 1.1f);
        mesh.Smooth(anchor, 10);
        mesh.Pop();
    }

    void Teapot()
    {
        mesh.Push(Matrix4x4.CreateRotationX(-.06f) * Matrix4x4.CreateRotationZ(-.05f) * Matrix4x4.CreateTranslation(0, 1.510f, -.010f));
        // One profile makes body, lid and knob: it narrows to .026 at height .276 and widens again
        // to .040 at .300, which forms the knob.
        Turned(50, (.004f, 0, .205f, .210f, A * .7f), (-.004f, 0, .222f, .228f, C), (.014f, 0, .226f, .232f, C * 1.1f), (.020f, 0, .240f, .246f, A * .94f),
            (.070f, 0, .264f, .270f, A), (.105f, 0, .268f, .274f, B),
            (.135f, 0, .262f, .268f, A * 1.04f), (.190f, 0, .222f, .228f, A * 1.08f), (.228f, 0, .150f, .154f, C), (.240f, 0, .142f, .146f, A * 1.1f),
            (.266f, 0, .070f, .072f, C), (.276f, 0, .026f, .026f, C * .9f),
            (.300f, 0, .040f, .040f, C * 1.1f), (.325f, 0, .022f, .022f, C * 1.15f));
        int part = mesh.VertexCount;
        // The spout starts at x .230, where the body is still about .26 wide, so the joint is
        // covered.
        mesh.Tube([new(.230f, .060f, 0), new(.315f, .085f, 0), new(.365f, .160f, 0), new(.420f, .225f, 0)], [.058f, .044f, .032f, .030f], 8,
            [A * .95f, A, A * 1.05f, C], false);
        // Nine angles, 29.5 degrees apart, lead around the side away from the spout. At 62 and 298
        // degrees x is about -.213, inside the body, so both ends are buried; at 180 degrees the
        // handle reaches out to -.367.
        float[] turns = [.. Enumerable.Range(0, 9).Select(i => Lerp(62, 298, i / 8f) * Degree)];
        mesh.Tube([.. turns.Select(a => new Vector3(-.262f + MathF.Cos(a) * .105f, .110f + MathF.Sin(a) * .085f, 0))], [.. turns.Select(_ => .018f)], 6,
            [.. turns.Select(_ => C)]);
        foreach (var (x, y, size) in new[] { (.440f, .285f, .030f), (.462f, .345f, .038f), (.440f, .410f, .026f) })
            mesh.Ball(new(x, y, .01f), new(size, size * .9f, size), 1, Mix(Hex(0xE4E6F0), Ivory, .4f));
        mesh.Smooth(part, 70);
        for (int i = 0; i < 9; i++)
        {
            // The sizes follow the angle, so that the long side of a gem runs along the body
            // instead of into it. The first stands at 20 degrees and gets about .019 in x and .029
            // in z.
            var (sin, cos) = MathF.SinCos((i + .5f) * MathF.Tau / 9);
            mesh.Gem(new(cos * .262f, .106f, sin * .268f), new(.014f + .016f * MathF.Abs(sin), .026f, .014f + .016f * MathF.Abs(cos)), C, C * 1.1f, C);
        }
        mesh.Pop();
    }

    /// <summary>Adds a striped nightcap whose end falls over the shoulder.</summary>
    void Nightcap()
    {
        Turned(50, (1.496f, -.008f, .206f, .212f, B * .8f), (1.488f, -.008f, .228f, .236f, B), (1.535f, -.008f, .232f, .240f, B * 1.03f),
            (1.545f, -.008f, .212f, .219f, A));
        // The path climbs from the cuff, bends over and hangs down at x .306. Radii are matched to
        // it by position, so a new point also needs a new radius; the colours are derived from the
        // path and follow by themselves.
        Vector3[] path = [new(0, 1.540f, -.010f), new(.010f, 1.615f, -.015f), new(.035f, 1.690f, -.025f), new(.095f, 1.755f, -.040f),
            new(.175f, 1.770f, -.060f), new(.248f, 1.720f, -.080f), new(.292f, 1.620f, -.092f), new(.306f, 1.510f, -.098f), new(.306f, 1.420f, -.100f)];
        int part = mesh.VertexCount;
        mesh.Crisp = true;
        mesh.Tube(path, [.212f, .214f, .190f, .138f, .092f, .072f, .058f, .046f, .034f], 12, [.. path.Select((_, i) => i % 2 == 0 ? A : B)],
            false, true, Vector3.UnitZ);
        mesh.Crisp = false;
        mesh.Smooth(part, 60);
        int ball = mesh.VertexCount;
        // The top of the ball, 1.375 + .056 = 1.431, reaches over the end of the tube at 1.420, so
        // the two stay joined.
        mesh.Ball(new(.306f, 1.375f, -.100f), new(.056f), 1, C);
        mesh.Smooth(ball, 80);
    }

    void Snail()
    {
        int part = mesh.VertexCount;
        // the snail's foot, which covers the head
        mesh.Crisp = true;
        (float High, float Wide, float Deep)[] foot =
        [
            (1.500f, .206f, .212f), (1.488f, .226f, .236f), (1.520f, .232f, .244f), (1.585f, .214f, .230f), (1.640f, .166f, .186f), (1.672f, .090f, .110f),
        ];
        // Rings and colours pair up by position: a row added to foot needs a colour here too.
        mesh.Loft(
            [.. foot.Select(q => Ring(new(0, q.High, -.008f), q.Wide, q.Deep, Points))],
            [A * .7f, A * .85f, A, A * 1.06f, A * 1.1f, A * 1.1f], false);
        mesh.Crisp = false;
        mesh.Tube([new(0, 1.640f, .100f), new(0, 1.650f, .205f), new(0, 1.700f, .262f), new(0, 1.745f, .280f)], [.086f, .076f, .060f, .044f], 9,
            [A, A * 1.05f, A * 1.08f, A * 1.1f]);
        mesh.Smooth(part, 60);
        foreach (int side in MeshBuilder.Signs)
        {
            int horn = mesh.VertexCount;
            mesh.Tube([new(side * .022f, 1.760f, .282f), new(side * .058f, 1.850f, .315f)], [.012f, .010f], 5, [A * 1.05f, A * 1.1f]);
            mesh.Ball(new(side * .062f, 1.862f, .320f), new(.024f), 0, Ivory);
            // The dark ball reaches z .348 and the white one .344, so just a small pupil shows at
            // the front.
            mesh.Ball(new(side * .064f, 1.858f, .336f), new(.012f), 0, Hex(0x2A2430));
            mesh.Smooth(horn, 80);
        }
        int shell = mesh.VertexCount;
        const int Steps = 20;
        // The shell is coiled around its own x axis. Turning by -52 degrees points that axis to
        // about (.62, 0, .79), so the spiral can be seen from the front as well as from the side.
        mesh.Push(Matrix4x4.CreateRotationY(-52 * Degree) * Matrix4x4.CreateTranslation(-.010f, 1.800f, -.055f));
        Vector3[] path = [.. Enumerable.Range(0, Steps).Select(i =>
        {
            // The angle runs from 205 to -485 degrees, almost two turns, while the radius shrinks
            // from .150 to .012. The shift of .075 * t along x lifts the inner turns out of the
            // plane, which makes the spiral bulge.
            float t = i / (Steps - 1f);
            float a = (205 - t * 690) * Degree;
            float r = Lerp(.150f, .012f, MathF.Pow(t, .80f));
            return new Vector3(.075f * t, MathF.Sin(a) * r, MathF.Cos(a) * r);
        })];
        // The tube thins from .098 to .024 along with the coil, and i % 4 gives two rings of B
        // followed by two of C.
        mesh.Tube(path, [.. path.Select((_, i) => Lerp(.098f, .024f, MathF.Pow(i / (Steps - 1f), .75f)))], 8, [.. path.Select((_, i) => i % 4 < 2 ? B : C)],
            true, true, Vector3.UnitX);
        // Fills the middle of the coil from behind, where the turns alone would leave an opening.
        mesh.Ball(new(-.004f, 0, 0), new(.066f, .086f, .086f), 1, B * .9f);
        mesh.Smooth(shell, 70);
        mesh.Pop();
    }

    /// <summary>Adds a straw hat with a small landscape on it: a hill with a house, trees and a cloud.</summary>
    void HatWithAView()
    {
        mesh.Push(Matrix4x4.CreateRotationX(-.08f) * Matrix4x4.CreateTranslation(0, 1.57f, -.01f));
        // The first three rings are the brim, from below to above, and the fourth is the band.
        // From height .062 on, the crown is green and serves as the hill, so whatever stands on it
        // must follow these heights.
        Turned(50, (.006f, 0, .200f, .205f, Hex(0x8A6A40)), (-.014f, 0, .40f, .40f, Hex(0x9A7A48)), (.004f, 0, .405f, .405f, Hex(0xE2C07A)),
            (.030f, 0, .205f, .210f, A), (.062f, 0, .198f, .202f, Hex(0x5E9E45)),
            (.115f, .01f, .160f, .165f, Hex(0x7EB850)), (.160f, .02f, .085f, .09f, Hex(0xA8CC58)));
        var house = new Vector3(.020f, .155f, .020f);
        mesh.Box(house + new Vector3(0, .035f, 0), new(.040f, .045f, .034f), 1, 1, Plaster);
        int roof = mesh.VertexCount;
        // The sign is used twice: as left and right for the slopes of the roof, and as front and
        // back for the gables.
        foreach (int side in MeshBuilder.Signs)
        {
            mesh.Quad(house + new Vector3(side * .058f, .068f, -.048f), house + new Vector3(side * .058f, .068f, .048f), house + new Vector3(0, .140f, .052f),
                house + new Vector3(0, .140f, -.052f), Teal * .9f, Teal * .9f, Teal * 1.2f, Teal * 1.2f);
            mesh.Triangle(house + new Vector3(.050f, .070f, side * .036f), house + new Vector3(-.050f, .070f, side * .036f),
                house + new Vector3(0, .132f, side * .038f), Plaster * .95f);
        }
        // The positions handed to this function are already transformed, so the house's own
        // position has to go through the same transform before it is subtracted.
        mesh.FaceTowards(roof, p => p - Vector3.Transform(house, mesh.Transform));
        mesh.Gem(house + new Vector3(0, .034f, .036f), new(.012f, .018f, .004f), Coral, Coral, Coral);
        mesh.Smooth(roof, 20);
        foreach (var (x, z, high) in new[] { (-.095f, .045f, .125f), (-.070f, -.070f, .150f), (.115f, -.030f, .105f) })
        {
            int tree = mesh.VertexCount;
            var foot = new Vector3(x, .105f, z);
            // The radius jumps from .018 to .032 between .35 and .36 of the height, which makes
            // two tiers of branches from a single tube.
            mesh.Tube([foot, foot + new Vector3(0, high * .35f, 0), foot + new Vector3(0, high * .36f, 0), foot + new Vector3(0, high, 0)],
                [.040f, .018f, .032f, .002f], 6, [Hex(0x2C6B58), Hex(0x3E8A58), Hex(0x2C6B58), Hex(0x9CC25A)]);
            mesh.Smooth(tree, 40);
        }
        // a path to the brim, and a bench
        foreach (var (x, z) in new[] { (.03f, .150f), (.05f, .200f), (.03f, .255f), (-.01f, .310f) })
            mesh.Gem(new(x, .075f - (z - .15f) * .34f, z), new(.022f, .006f, .018f), Hex(0xE6CC9C), Hex(0xE6CC9C), Hex(0xE6CC9C));
        // The seat is at z .310 and the back at .298, nearer to the crown, so the bench looks out
        // over the brim.
        mesh.Box(new(-.085f, .038f, .310f), new(.040f, .005f, .014f), 1, 1, Wood, WoodLight);
        mesh.Box(new(-.085f, .052f, .298f), new(.040f, .012f, .004f), 1, 1, Wood, WoodLight);
        int cloud = mesh.VertexCount;
        // The rod rises from the hill and ends at .33, inside the largest ball, whose underside is
        // at .315.
        mesh.Rod(new(-.13f, .12f, -.03f), new(-.15f, .33f, -.04f), .003f, 3, Ivory * .8f, false);
        mesh.Ball(new(-.15f, .345f, -.04f), new(.060f, .030f, .034f), 1, Ivory);
        mesh.Ball(new(-.105f, .335f, -.03f), new(.036f, .022f, .026f), 0, Ivory);
        mesh.Ball(new(-.195f, .335f, -.045f), new(.034f, .020f, .024f), 0, Ivory);
        mesh.Smooth(cloud, 80);
        mesh.Pop();
    }

    /// <summary>Adds a wreath of cress on a band of twigs, dense at the sides and with flowers at the front.</summary>
    void CressWreath()
    {
        // Sprigs stand at equal steps around the whole head. One in every InFlower gets a flower,
        // those with i 2, 6, 10 and so on up to 22, which makes six.
        const int Sprigs = 26, InFlower = 4;
        Band(1.520f, 1.548f, C);
        for (int i = 0; i < Sprigs; i++)
        {
            // The step of 2.4 radians makes neighbours differ without random numbers, so the
            // wreath comes out the same on each build. Lush stays between 0 and 1: for i 0 it is
            // .5, and the tip lies .033 out and .048 up.
            float turn = i * MathF.Tau / Sprigs, lush = .5f + .5f * MathF.Sin(i * 2.4f);
            var (sin, cos) = MathF.SinCos(turn);
            var away = new Vector3(cos, 0, sin);
            var along = new Vector3(-sin, 0, cos);
            var root = new Vector3(cos * .204f, 1.534f, sin * .208f - .004f);
            var tip = root + away * (.026f + .014f * lush) + new Vector3(0, .030f + .036f * lush, 0);
            int part = mesh.VertexCount;
            mesh.Rod(root, tip, .005f, 3, A * .75f, false);
            var leaf = new Vector3(.026f, .012f, .026f);
            mesh.Gem(tip, leaf, A, A * 1.25f, A * 1.1f);
            // The two lower leaves sit on opposite sides of the stem, along the rim, and at
            // different heights, so the sprig looks full from several directions.
            mesh.Gem(root + along * .022f + away * .022f, leaf, A * .8f, A * 1.05f, A * .9f);
            mesh.Gem(root - along * .018f + away * .026f + new Vector3(0, .022f, 0), leaf * .9f, A * .9f, A * 1.15f, A);
            mesh.Smooth(part, 20);
            if (i % InFlower != 2)
                continue;
            int flower = mesh.VertexCount;
            mesh.Ball(tip + new Vector3(0, .020f, 0) + away * .010f, new(.020f, .014f, .020f), 0, B);
            mesh.Ball(tip + new Vector3(0, .032f, 0) + away * .014f, new(.008f), 0, Gold);
            mesh.Smooth(flower, 60);
        }
    }
}
