/*
 * Builds two crescent-shaped wings, each with a smaller crescent on it and five hanging moons. The
 * shapes are worked out in a flat plane, in which Rim gives points on a circle and Turn tilts
 * them; the local function At then carries them to the wing's place in the model and mirrors them
 * by side. Crescent and Phase only know the mapping function they receive, so one routine serves
 * both sides and both sizes.
 */
namespace Ardo.Builder.World;

/// <summary>Wings in the shape of a crescent moon on each side, with small moons in different phases hanging from them.</summary>
public static class MoonWings
{
    const int Steps = 14;

    public static MeshBuilder Build(CreatureRig creature, ContentLine line, Palette palette)
    {
        var (night, light, glow) = (palette.Color(line, "upper"), palette.Color(line, "lower"), palette.Color(line, "tip"));
        var mesh = new MeshBuilder();
        foreach (int side in MeshBuilder.Signs)
        {
            int bone = creature.Bone(side > 0 ? "r_wing" : "l_wing");
            mesh.Bind = BoneWeights.To(bone);
            var shoulder = creature.Bones[bone].Position;
            // A positive p.X leads away from the body on both sides, and the wing sweeps back as
            // it gets further out. Because z is subtracted, a negative z comes out towards +Z,
            // which matters for the facings below.
            Vector3 At(Vector2 p, float z) => shoulder + new Vector3(side * (.43f + p.X), .13f + p.Y, -.06f - z - (.43f + p.X) * .22f);
            Crescent(mesh, At, 1, light, glow);
            // The mapping shrinks the outline to .56 but leaves z alone, so the thickness is
            // reduced separately through the .8.
            Crescent(mesh, (p, z) => At(p * .56f + new Vector2(.165f, .075f), z), .8f, night, light);
            // Small moons from new to full, each on a thread.
            for (int i = 0; i < 5; i++)
            {
                // The angles are -18, -39, -60, -81 and -102 degrees, which stay on the outer arc
                // because that ends at about 124.6 degrees.
                var top = Turn(Rim(-18 - 21 * i, Outer, 0));
                float size = .046f + .005f * i;
                // Odd moons hang .030 lower, so that neighbours don't line up. Adding the size
                // keeps the visible length of thread independent of the moon's radius.
                var middle = top - new Vector2(0, .085f + .030f * (i % 2) + size);
                int thread = mesh.VertexCount;
                mesh.Rod(At(top, 0), At(middle, 0), .004f, 3, light, false);
                mesh.Smooth(thread, 180);
                Phase(mesh, (x, y, z) => At(middle + new Vector2(x, y), z), size, i / 4f, night, glow);
            }
        }
        return mesh;
    }

    // A crescent is the difference of two circles with these radii, whose centres are "Apart" from each other.
    const float Outer = .40f;
    /// <summary>
    /// Apart has to lie between Outer - Inner and Outer + Inner, or the circles don't cross and the
    /// square root in Crescent has no real result.
    /// </summary>
    const float Inner = .335f;
    const float Apart = .165f;

    /// <summary>Returns a point on a circle. 0 degrees points towards the character.</summary>
    static Vector2 Rim(float degrees, float radius, float middle) =>
        new(middle - MathF.Cos(degrees * Degree) * radius, MathF.Sin(degrees * Degree) * radius);

    static Vector2 Turn(Vector2 p)
    {
        var (sin, cos) = MathF.SinCos(24 * Degree);
        return new(p.X * cos - p.Y * sin, p.X * sin + p.Y * cos);
    }

    static void Crescent(MeshBuilder mesh, Func<Vector2, float, Vector3> at, float thick, Vector3 color, Vector3 edge)
    {
        int part = mesh.VertexCount;
        // Finds where the two circles cross: x is about .227 and y about .329. Seen from the two
        // centres that gives end angles of about 124.6 and 100.7 degrees, so both arcs finish in
        // the same points.
        float x = (Apart * Apart + Outer * Outer - Inner * Inner) / (2 * Apart);
        float y = MathF.Sqrt(Outer * Outer - x * x);
        var (outerEnd, innerEnd) = (180 - MathF.Atan2(y, x) / Degree, 180 - MathF.Atan2(y, x - Apart) / Degree);
        (Vector3 Outer, Vector3 Inner, Vector3 Front, Vector3 Back) Cut(int i)
        {
            float t = i * 2f / Steps - 1;
            var (outer, inner) = (Turn(Rim(t * outerEnd, Outer, 0)), Turn(Rim(t * innerEnd, Inner, Apart)));
            var middle = Vector2.Lerp(outer, inner, .42f);
            // The depth falls to 0 at t = -1 and t = 1, which closes the crescent into sharp tips,
            // and is largest in the middle.
            float depth = .030f * thick * (1 - t * t);
            return (at(outer, 0), at(inner, 0), at(middle, -depth), at(middle, depth));
        }
        for (int i = 0; i < Steps; i++)
        {
            var (a, b) = (Cut(i), Cut(i + 1));
            foreach (var (from, to, facing) in new[] { (a.Front, b.Front, 1), (a.Back, b.Back, -1) })
            {
                int face = mesh.VertexCount;
                mesh.Quad(a.Outer, b.Outer, to, from, edge, edge, color, color);
                mesh.Quad(from, to, b.Inner, a.Inner, color, color, color * .84f, color * .84f);
                // The winding of the quads changes with the side and with front or back, so the
                // direction is set afterwards.
                mesh.FaceTowards(face, new Vector3(0, 0, facing));
            }
        }
        mesh.Each(part, (ref Vertex v) => v.Glow = .5f);
        mesh.Smooth(part, 30);
    }

    /// <summary>Adds a small moon. "lit" is the share that is lit, from 0 to 1.</summary>
    static void Phase(MeshBuilder mesh, Func<float, float, float, Vector3> at, float radius, float lit, Vector3 night, Vector3 glow)
    {
        int part = mesh.VertexCount;
        foreach (int facing in MeshBuilder.Signs)
        {
            int face = mesh.VertexCount;
            for (int i = 0; i < 10; i++)
            {
                (float X, float Y) Rim(int k) => (MathF.Cos(k * MathF.Tau / 10) * radius, MathF.Sin(k * MathF.Tau / 10) * radius);
                var (a, b) = (Rim(i), Rim(i + 1));
                // With lit 0 the limit is 1.02 radii and no segment shines; with 1 it is -1.02 and
                // all ten do. With .25 it is .51, which the four segments furthest out exceed.
                bool shines = (a.X + b.X) / 2 > radius * (1 - 2 * lit) * 1.02f;
                mesh.Glow = shines ? 1 : 0;
                var paint = shines ? glow : night;
                // The raised centre shifts towards the dark side as the moon fills, from .55 radii
                // at new moon to -.55 at full.
                mesh.Triangle(at(radius * (1 - 2 * lit) * .55f, 0, facing * .014f), at(a.X, a.Y, 0), at(b.X, b.Y, 0), paint * 1.05f, paint, paint);
            }
            mesh.FaceTowards(face, new Vector3(0, 0, -facing));
        }
        // Glow applies to whatever is added next, so the thread of the following moon would shine
        // without this reset.
        mesh.Glow = 0;
        mesh.Smooth(part, 40);
    }
}
