/*
 * Adds more weapons to the builder: an axe, a crossbow, an open book, a curved blade and a wand
 * with a lantern. The switch in Build calls one of these methods after it has set the mesh's bone
 * and position, so coordinates here are relative to that bone, with z along the weapon. The
 * methods share only the mesh, so a glow or transform that one of them sets has to be undone
 * before it returns. Smooth starts at a given vertex and covers what exists so far, which is why
 * it is called between the steps that add parts.
 */
namespace Ardo.Builder.World;

// The second weapon type of each class.
public sealed partial class WeaponBuilder
{
    /// <summary>Adds a double-bladed axe.</summary>
    void Axe(Vector3 steel, Vector3 trim)
    {
        mesh.Tube([new(0, 0, -.26f), new(0, 0, .12f), new(0, 0, 1.02f)], [.018f, .020f, .023f], 7, [WoodDark, Wood, WoodLight]);
        mesh.Ball(new(0, 0, -.27f), new(.030f), 1, trim);
        mesh.Tube(
            [new(0, 0, .70f), new(0, 0, .74f), new(0, 0, .94f), new(0, 0, .98f), new(0, 0, 1.14f)], [.026f, .044f, .044f, .026f, .002f], 6,
            [trim * .8f, trim, trim, trim * 1.1f, steel]);
        // Runs before the gem and the bits are added, so this setting reaches only the handle, the
        // knob and the socket.
        mesh.Smooth(0, 50);
        mesh.Gem(new(0, 0, .84f), new(.058f, .030f, .052f), Coral, CoralLight, Coral * 1.05f);
        foreach (int side in MeshBuilder.Signs)
            AxeBit(side, steel);
    }

    /// <summary>
    /// Adds one half of the axe head, mirrored by "up". Its two faces start .024 from the middle
    /// plane at the socket and thin out to 0 at the cutting edge, where they meet.
    /// </summary>
    void AxeBit(int up, Vector3 steel)
    {
        const int Slices = 6;
        int part = mesh.VertexCount;
        Vector3 At(int slice, float outwards, float thick)
        {
            // Runs from -1 to 1 over the slices. On the cutting edge the middle (t = 0) reaches y
            // = .32 and the corners (t = ±1) only .21, at z = .84 ± .25, so the edge is round and
            // flares out from the socket.
            float t = slice * 2f / Slices - 1;
            return new(thick, up * Lerp(.03f, .32f - .11f * t * t, outwards), .84f + t * Lerp(.06f, .25f, outwards * outwards));
        }
        foreach (int side in MeshBuilder.Signs)
        {
            int face = mesh.VertexCount;
            (float Out, float Thick, Vector3 Color)[] rows =
                [(0, .024f, steel * .62f), (.45f, .020f, steel * .74f), (.78f, .014f, steel * .86f), (1, 0, steel * 1.12f)];
            foreach (var (a, b) in rows.Zip(rows[1..]))
            {
                for (int i = 0; i < Slices; i++)
                {
                    mesh.Quad(
                        At(i, a.Out, side * a.Thick), At(i + 1, a.Out, side * a.Thick),
                        At(i + 1, b.Out, side * b.Thick), At(i, b.Out, side * b.Thick), a.Color, a.Color, b.Color, b.Color);
                }
            }
            // Mirroring by side or by up reverses the order of a quad's corners, so each face is
            // turned outwards once it is complete.
            mesh.FaceTowards(face, new Vector3(side, 0, 0));
        }
        mesh.Smooth(part, 30);
    }

    void Crossbow(Vector3 color, Vector3 trim)
    {
        mesh.Beam(new(0, .04f, -.22f), new(0, .05f, .46f), .024f, .030f, Vector3.UnitY, WoodDark, color);
        mesh.Beam(new(0, .03f, .02f), new(0, -.08f, -.02f), .016f, .022f, Vector3.UnitZ, WoodDark, Wood);
        // Eleven positions from -1 to 1. Points, radii and colours come from this one list, so
        // their counts always match.
        float[] across = [.. Enumerable.Range(0, 11).Select(i => i / 5f - 1)];
        // The limbs sweep back from z = .42 in the middle to .42 - .20 + .05 = .27 at the tips.
        // The last term starts beyond |t| = .8 and flattens the sweep there.
        static Vector3 At(float t) => new(t * .40f, .065f, .42f - .20f * t * t + MathF.Max(0, MathF.Abs(t) - .8f) * .25f);
        mesh.Tube(
            [.. across.Select(At)], [.. across.Select(t => .028f - .015f * MathF.Abs(t))], 6,
            [.. across.Select(t => MathF.Abs(t) switch { < .1f => Coral, > .7f => trim, _ => color })]);
        mesh.Smooth(0, 50);
        int part = mesh.VertexCount;
        // The drawn string is two rods that run from the tips to one point above the stock, at z =
        // .06, where the bolt begins.
        foreach (int side in MeshBuilder.Signs)
            mesh.Rod(At(side), new(0, .085f, .06f), .004f, 3, Ivory, false);
        mesh.Rod(new(0, .092f, .06f), new(0, .092f, .52f), .007f, 4, Ivory);
        mesh.Smooth(part, 180);
        mesh.Gem(new(0, .092f, .55f), new(.022f, .014f, .055f), trim, trim * 1.1f, trim);
    }

    /// <summary>Adds an open book that floats above the hand, with a light above its pages.</summary>
    void Tome(Vector3 cover, Vector3 trim)
    {
        var light = Mix(cover, Vector3.One, .5f);
        // The left matrix applies first, so the book is tilted around its own origin and then
        // moved. Both halves and the light keep this transform until the last Pop.
        mesh.Push(Matrix4x4.CreateRotationX(-25 * Degree) * Matrix4x4.CreateTranslation(0, -.05f, .11f));
        foreach (int side in MeshBuilder.Signs)
        {
            // Turns each half around the spine at x = 0. The opposite angles raise both outer
            // edges towards +z, where the pages are, by about .07 at x = ±.21.
            mesh.Push(Matrix4x4.CreateRotationY(-side * 20 * Degree));
            int part = mesh.VertexCount;
            mesh.Box(new(side * .105f, 0, 0), new(.105f, .145f, .009f), 1, 1, cover * .85f, cover);
            mesh.Box(new(side * .095f, 0, .026f), new(.093f, .130f, .018f), 1, 1, Plaster, Ivory);
            mesh.Smooth(part, 30);
            mesh.Gem(new(side * .11f, 0, -.008f), new(.055f, .085f, .012f), trim, trim * 1.1f, trim);
            mesh.Gem(new(side * .10f, 0, .044f), new(.036f, .060f, .004f), cover, light, cover);
            mesh.Pop();
        }
        mesh.Glow = 1;
        mesh.Gem(new(0, 0, .20f), new(.036f, .036f, .066f), light, Mix(light, Vector3.One, .5f), light);
        mesh.Glow = 0;
        mesh.Pop();
    }

    void Scimitar(Vector3 steel, Vector3 trim)
    {
        mesh.Tube([new(0, 0, -.09f), new(0, 0, .06f)], [.014f, .016f], 6, [Plum * .6f, Plum]);
        mesh.Ball(new(0, 0, -.10f), new(.022f), 0, trim);
        mesh.Beam(new(0, -.07f, .07f), new(0, .07f, .07f), .016f, .014f, Vector3.UnitZ, trim, null, .4f);
        mesh.Smooth(0, 50);
        // The bend of .30 lifts the tip at z = .82 by .82 * .82 * .30, about .20.
        Blade(
            [(.08f, .026f, .010f), (.26f, .030f, .010f), (.44f, .042f, .009f), (.60f, .064f, .008f), (.70f, .050f, .006f), (.82f, .002f, .001f)],
            steel * .78f, steel * 1.1f, .30f);
    }

    /// <summary>Adds a short staff that ends in a lantern.</summary>
    void LampWand(Vector3 light, Vector3 trim)
    {
        // Adds one piece from rings in order of z and smooths it separately, so its shading
        // doesn't run into the piece before it.
        void Turned(params (float Z, float Radius, Vector3 Color)[] rings)
        {
            int part = mesh.VertexCount;
            mesh.Tube([.. rings.Select(r => new Vector3(0, 0, r.Z))], [.. rings.Select(r => r.Radius)], 6, [.. rings.Select(r => r.Color)]);
            mesh.Smooth(part, 40);
        }
        Turned((-.18f, .024f, trim), (-.14f, .016f, WoodDark), (.38f, .018f, WoodLight), (.42f, .030f, trim), (.46f, .062f, trim));
        mesh.Glow = 1;
        // Starts at the z where the base ends, but with a radius of .052 instead of .062, which
        // leaves a ledge around the light.
        Turned((.46f, .052f, light * .9f), (.56f, .080f, light), (.64f, .066f, light));
        mesh.Glow = 0;
        // The roof begins with a radius of .100 above a light of .066, so it overhangs. The glow
        // is off again by now, or the roof would shine too.
        Turned((.64f, .100f, Teal * .8f), (.70f, .044f, Teal), (.74f, .016f, trim), (.82f, .002f, trim * 1.1f));
    }
}
