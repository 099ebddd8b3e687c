/*
 * Grows one crown of leaves over a set of overlapping balls. Grow measures the crown once, then
 * gives each ball a bumpy core and scatters single leaves over its surface. Core and Leaf both
 * take colour and shade from the relative height in the whole crown, not in their own ball, so
 * that the balls blend into one form. The random numbers come from the caller's generator, so the
 * order and number of draws decide the result.
 */
namespace Ardo.Builder.World;

/// <summary>The foliage of trees and bushes: balls with a dark core, covered with diamond-shaped leaves whose tips stand out.</summary>
public sealed class Foliage
{
    readonly MeshBuilder mesh;
    readonly SeededRandom seededRandom;
    readonly IReadOnlyList<(Vector3 Center, float Radius)> balls;
    readonly LeafColors leafColors;
    readonly float squash;
    readonly float bottom;
    readonly float top;
    readonly Vector3 middle;

    /// <summary>
    /// Weights the middle by squared radius, that is by surface, so large balls pull it towards
    /// them. At least one ball is needed, since Min and Max throw on an empty list.
    /// </summary>
    Foliage(MeshBuilder mesh, SeededRandom seededRandom, IReadOnlyList<(Vector3 Center, float Radius)> balls, LeafColors leafColors, float squash)
    {
        this.mesh = mesh;
        this.seededRandom = seededRandom;
        this.balls = balls;
        this.leafColors = leafColors;
        this.squash = squash;
        bottom = balls.Min(b => b.Center.Y - b.Radius * squash);
        top = balls.Max(b => b.Center.Y + b.Radius * squash);
        float weight = balls.Sum(b => b.Radius * b.Radius);
        middle = balls.Aggregate(Vector3.Zero, (sum, b) => sum + b.Center * b.Radius * b.Radius) / weight;
    }

    /// <summary>Adds the foliage. "density" is the number of leaves on a ball with a radius of 1 m, "size" the size of a leaf.</summary>
    public static void Grow(
        MeshBuilder mesh, SeededRandom seededRandom, IReadOnlyList<(Vector3 Center, float Radius)> balls, LeafColors leafColors,
        float size, float density, float sway, float squash = .86f)
    {
        var work = new Foliage(mesh, seededRandom, balls, leafColors, squash);
        mesh.Sway = sway;
        foreach (var (center, radius) in balls)
        {
            work.Core(center, radius);
            // The count follows the surface of the ball: radius 2 and density 50 give 200 leaves
            // before the factor for detail. Leaf drops those that end up inside another ball.
            int count = (int)(radius * radius * density * mesh.ByDetail(1f, .34f, 0f));
            for (int i = 0; i < count; i++)
                work.Leaf(center, radius, size);
        }
        mesh.Sway = 0;
    }

    float HeightShare(float y) => Clamp01((y - bottom) / (top - bottom));

    /// <summary>Returns the colour of a leaf, which is lighter the higher it is and the more it faces up.</summary>
    Vector3 ColorAt(Vector3 p, Vector3 outwards, float shift) => leafColors.At(Clamp01(HeightShare(p.Y) * .62f + outwards.Y * .30f + .10f + shift));

    /// <summary>
    /// Adding the centre to the noise position gives each ball its own bumps. Where the noise is 0,
    /// the surface lies at .80 * .95 = .76 of the radius, below the leaves, which start at .84. The
    /// shift of -.16 makes the core darker than the leaves around it.
    /// </summary>
    void Core(Vector3 center, float radius)
    {
        int part = mesh.VertexCount;
        mesh.Blob(
            mesh.Detail == 0 && radius > 1 ? 2 : mesh.Detail == 3 ? 0 : 1,
            d => center + new Vector3(d.X, d.Y * squash, d.Z) * radius * (.80f + .22f * Noise.At(d * 2.2f + center)) * .95f,
            d => ColorAt(center + d * radius, d, -.16f));
        mesh.Smooth(part, 180);
        mesh.Each(part, (ref Vertex v) => v.Shade = Lerp(.42f, .90f, HeightShare(v.Position.Y)));
    }

    void Leaf(Vector3 center, float radius, float size)
    {
        var outwards = seededRandom.Direction();
        // Turns most of the leaves on the underside upwards: a Y of -.8 becomes .4, and Unit then
        // restores the length.
        if (outwards.Y < -.55f && seededRandom.Next() < .7f)
            outwards.Y *= -.5f;
        outwards = Unit(outwards);
        var place = center + new Vector3(outwards.X, outwards.Y * squash, outwards.Z) * radius * seededRandom.Range(.84f, 1.06f);
        if (balls.Any(other => other.Center != center && Vector3.Distance(place, other.Center) < other.Radius * .80f))
            return;
        float half = size * seededRandom.Range(.7f, 1.25f) * (mesh.Detail == 1 ? 1.55f : 1);
        var up = Unit(outwards + seededRandom.Direction() * .30f);
        var wanted = new Vector3(outwards.X * .9f, -.75f, outwards.Z * .9f) + seededRandom.Direction() * .55f;
        // Removing the part along "up" leaves "down" in the plane of the leaf. Both are then
        // perpendicular unit vectors, so their cross product needs no normalising.
        var down = Unit(wanted - up * Vector3.Dot(wanted, up));
        var side = Vector3.Cross(down, up);
        var color = ColorAt(place, outwards, seededRandom.Range(-.10f, .13f));
        int part = mesh.VertexCount;
        mesh.Quad(
            place - down * half * .60f - up * half * .16f, place + side * half * .46f,
            place + down * half * .75f + up * half * .12f, place - side * half * .46f, color * .90f, color, color * 1.07f, color);
        mesh.FaceTowards(part, up);
        // Normals that point away from the middle of the crown make its shading soft.
        var normal = Unit(outwards * .75f + Unit(place - middle) * .55f + up * .25f);
        float shade = Lerp(.55f, 1, Clamp01(HeightShare(place.Y) * .8f + outwards.Y * .25f + .2f));
        mesh.Each(part, (ref Vertex v) => (v.Normal, v.Shade) = (normal, shade));
    }
}
