/*
 * Turns one line of text into the geometry of a fish. Add lays a round tube along Spine, presses
 * it to the wanted height and width with Flattened, smooths it, colours it with Skin from the new
 * normals, and then adds fins and face. All this happens around the origin, and the move to the
 * final place comes after it, because Flattened and Skin work out from z how far along the body a
 * vertex lies.
 */
namespace Ardo.Builder.World;

/// <summary>
/// Builds a fish from the settings of a line of text: length, height and width, and the colours of back, belly and fins. "stripes" is the number of stripes,
/// "spots" the density of spots, "bends" how much the body curves, and "wings" scales the pectoral fins. "beard", "blind", "glow" and "notch" (a gap in the
/// dorsal fin) turn features on; "bare" leaves out fins and face, for worms.
/// </summary>
public sealed class FishBody(ContentLine text)
{
    const int Rings = 11, Points = 12;

    /// <summary>
    /// high and wide are half measures: the tube's radius peaks at .5 and Flattened doubles it, so
    /// high = .2 gives a body .4 tall. length and high must not be zero, because both are divided
    /// by.
    /// </summary>
    readonly float length = text.Number("length", 1), high = text.Number("high", .2f), wide = text.Number("wide", .1f), bends = text.Number("bends", .05f);
    readonly Vector3 back = new Palette().Color(text, "back"), belly = new Palette().Color(text, "belly", "F2EEDC"),
        fin = new Palette().Color(text, "fin");

    /// <summary>Adds the fish with its nose towards +z.</summary>
    public void Add(MeshBuilder mesh, Vector3 middle)
    {
        int part = mesh.VertexCount;
        float[] along = [.. Enumerable.Range(0, Rings).Select(i => i / (Rings - 1f))];
        mesh.Tube([.. along.Select(t => Spine(t))], [.. along.Select(Round)], Points, [.. along.Select(_ => back)]);
        mesh.Each(part, (ref Vertex v) => v.Position = Flattened(v.Position));
        mesh.Smooth(part, 70);
        mesh.Each(part, (ref Vertex v) => v.Color = Skin(v.Position, v.Normal));
        if (!text.Has("bare"))
        {
            Fins(mesh);
            Face(mesh);
        }
        mesh.Each(part, (ref Vertex v) => v.Position += middle);
        // Comes last so that fins and face glow too.
        if (text.Has("glow"))
            mesh.Each(part, (ref Vertex v) => v.Glow = .25f);
    }

    /// <summary>Returns a point on the centre line, from the nose (0) to the root of the tail (1).</summary>
    Vector3 Spine(float t) => new(MathF.Sin(t * MathF.PI * 2.2f) * bends * length, 0, (.5f - t) * length * .82f);

    /// <summary>
    /// Peaks at .5 where t = .38, a little over a third of the way from the nose; at the root of
    /// the tail about .07 is left.
    /// </summary>
    static float Round(float t) => MathF.Max(.03f, MathF.Pow(MathF.Sin(MathF.Pow(t * .93f + .03f, .72f) * MathF.PI), .8f)) * .5f;

    Vector3 Flattened(Vector3 p)
    {
        // Undoes the z of Spine: for length 1, t = .25 gives z = .205, and .5 - .205 / .82 is .25
        // again. In x only the offset from the centre line is scaled, so the bends keep their
        // size.
        var spine = Spine(Clamp01(.5f - (p.Z / (length * .82f))));
        return new(spine.X + ((p.X - spine.X) * wide * 2), p.Y * high * 2, p.Z);
    }

    Vector3 Skin(Vector3 p, Vector3 normal)
    {
        float t = Clamp01(.5f - (p.Z / (length * .82f)));
        // Normal and height decide together. Halfway up the flank both are 0, which already gives
        // 77% back colour, so the belly colour stays low.
        var color = Mix(belly, back, SmoothStep(-.55f, .25f, normal.Y + (p.Y / high * .5f)));
        if (text.Has("stripes") && t is > .22f and < .95f && normal.Y > -.4f && MathF.Sin(t * text.Number("stripes") * MathF.Tau) > .25f)
            color *= .55f;
        if (text.Has("spots") && Noise.At(p.Z * text.Number("spots"), p.Y * text.Number("spots") * 2, 5) > .62f)
            color = Mix(color, fin, .7f);
        return color;
    }

    void Fins(MeshBuilder mesh)
    {
        var tail = Spine(1);
        float wings = text.Number("wings", 1);
        foreach (int side in MeshBuilder.Signs)
        {
            HairLock.Add(mesh, [tail + new Vector3(0, 0, length * .06f), tail + new Vector3(0, side * high * .45f, -length * .10f),
                tail + new Vector3(0, side * high * 1.05f, -length * .22f)],
                length * .075f, .012f, back, fin, Vector3.UnitX);
            // the pectoral fin
            var breast = Spine(.34f) + new Vector3(side * wide * .85f, -high * .45f, 0);
            HairLock.Add(mesh, [breast, breast + (new Vector3(side * wide * .5f, -high * .35f, -length * .09f) * wings),
                breast + (new Vector3(side * wide * .8f, -high * .45f, -length * .17f) * wings)],
                length * .045f * wings, .008f, fin, fin * 1.15f, Vector3.UnitY);
        }
        // With a notch the third of five rays is skipped, so four remain either way, but with a
        // gap at .54 of the spine.
        int rays = text.Has("notch") ? 5 : 4;
        for (int i = 0; i < rays; i++)
        {
            if (text.Has("notch") && i == 2)
                continue;
            var root = Spine(.36f + (.09f * i)) + new Vector3(0, high * (.92f - (.07f * i)), 0);
            // The ray starts below the skin, so that no gap shows between it and the back.
            HairLock.Add(mesh, [root - new Vector3(0, high * .2f, 0), root + new Vector3(0, high * .32f, -length * .04f),
                root + new Vector3(0, high * (.62f - (.08f * i)), -length * .10f)],
                length * .055f, .010f, back, fin, Vector3.UnitX);
        }
        var below = Spine(.72f) - new Vector3(0, high * .6f, 0);
        HairLock.Add(mesh, [below, below - new Vector3(0, high * .35f, length * .05f), below - new Vector3(0, high * .55f, length * .12f)], length * .05f,
            .010f,
            fin, fin * 1.1f, Vector3.UnitX);
    }

    void Face(MeshBuilder mesh)
    {
        foreach (int side in MeshBuilder.Signs)
        {
            var eye = Spine(.13f) + new Vector3(side * wide * .72f, high * .16f, 0);
            // Capped at .06, so that bodies with high above .2 get no larger eyes.
            float size = MathF.Min(high, .2f) * .30f;
            if (text.Has("blind"))
                mesh.Gem(eye, new(size * .5f, size * .18f, size), back * .6f, back * .6f, back * .6f);
            else
            {
                mesh.Ball(eye, new(size * .8f, size, size), 1, Ivory);
                // The pupil reaches a full size outwards and the white only .8, so the pupil shows
                // in front.
                mesh.Ball(eye + new Vector3(side * size * .5f, 0, size * .15f), new(size * .5f, size * .62f, size * .62f), 1, Hex(0x20242C));
            }
            if (text.Has("beard"))
                HairLock.Add(mesh, [Spine(.02f) + new Vector3(side * wide * .2f, -high * .15f, 0), Spine(0) + new Vector3(side * wide * .7f, -high * .5f, 0),
                    Spine(0) + new Vector3(side * wide * .9f, -high * .9f, -length * .03f)],
                    length * .012f, .008f, fin, fin, Vector3.UnitX);
        }
    }
}
