/*
 * Makes trunks, legs and eyes for animal models. Nothing here chooses a bone for Trunk or Eyes,
 * which use the Bind the caller has set, whereas Leg binds its two halves itself and leaves the
 * mesh on the calf bone. Trunk gets its cross-sections from Slice, lofts them and then recolours
 * them by height.
 */
namespace Ardo.Builder.World;

/// <summary>Body parts that the models of four-legged animals share.</summary>
public static class QuadrupedBody
{
    /// <summary>Adds a round body along a line of points, each with half the body's width and height there.</summary>
    public static void Trunk(MeshBuilder mesh, (Vector3 At, float Wide, float High)[] slices, Vector3 dark, Vector3 light)
    {
        int part = mesh.VertexCount;
        mesh.Loft([.. slices.Select((_, i) => Slice(slices, i))], [.. slices.Select(_ => light)]);
        mesh.Smooth(part, 70);
        var (low, high) = (slices.Min(s => s.At.Y - s.High), slices.Max(s => s.At.Y + s.High));
        // Replaces the plain colour given to Loft. With a body from y 0 to 1, the colour is dark
        // at 0, halfway at .4 and fully light from .8 upwards.
        mesh.Each(part, (ref Vertex v) => v.Color = Mix(dark, light, SmoothStep(low, Lerp(low, high, .8f), v.Position.Y)));
    }

    static Vector3[] Slice((Vector3 At, float Wide, float High)[] slices, int i)
    {
        // The direction comes from the neighbours on both sides, or from one neighbour at the
        // ends. A single slice would have no direction.
        var along = Unit(slices[Math.Min(i + 1, slices.Length - 1)].At - slices[Math.Max(i - 1, 0)].At);
        var up = Vector3.Cross(along, Vector3.UnitX);
        // Keeps "up" on the same side for each slice, since a flip between neighbours would twist
        // the loft. Where the line runs vertically, -Z takes the place of up.
        up = up.Y < 0 || up is { Y: < .01f, Z: > 0 } ? -up : up;
        return [.. Enumerable.Range(0, 12).Select(k =>
        {
            float a = -k * MathF.Tau / 12;
            return slices[i].At + Vector3.UnitX * MathF.Cos(a) * slices[i].Wide + up * MathF.Sin(a) * slices[i].High;
        })];
    }

    /// <summary>Adds a leg from hip to hoof, with its knee at the second bone.</summary>
    public static void Leg(MeshBuilder mesh, CreatureRig creature, string name, float thick, Vector3 color, Vector3 hoof)
    {
        var (thigh, calf) = (creature.Bone(name + "_thigh"), creature.Bone(name + "_calf"));
        var (hip, knee) = (creature.Bones[thigh].Position, creature.Bones[calf].Position);
        int part = mesh.VertexCount;
        mesh.Bind = BoneWeights.To(thigh);
        // The upper tube ends .3 of the thickness below the knee and the lower one starts .2 above
        // it, so the overlap hides the joint when the leg bends.
        mesh.Tube([hip, Vector3.Lerp(hip, knee, .55f), knee + new Vector3(0, -thick * .3f, 0)], [thick, thick * .72f, thick * .46f], 8,
            [color, color * .97f, color * .9f]);
        mesh.Bind = BoneWeights.To(calf);
        // The foot stands on y 0 below the hip, whatever the knee's z, so the model's ground must
        // be at 0.
        var foot = new Vector3(knee.X, 0, hip.Z + .01f);
        mesh.Tube(
            [
                knee + new Vector3(0, thick * .2f, 0), Vector3.Lerp(knee, foot, .5f), foot + new Vector3(0, thick * .62f, 0),
                foot + new Vector3(0, thick * .5f, 0), foot,
            ],
            [thick * .46f, thick * .34f, thick * .38f, thick * .44f, thick * .52f], 8, [color * .9f, color * .82f, color * .78f, hoof, hoof * .8f]);
        mesh.Smooth(part, 60);
    }

    public static void Eyes(MeshBuilder mesh, Vector3 right, float size)
    {
        foreach (int side in MeshBuilder.Signs)
        {
            int part = mesh.VertexCount;
            var at = right * new Vector3(side, 1, 1);
            mesh.Ball(at, new(size * .6f, size, size), 0, Hex(0x2A1E28));
            mesh.Ball(at + new Vector3(side * size * .42f, size * .38f, size * .3f), new(size * .32f), 0, Ivory);
            mesh.Smooth(part, 180);
        }
    }
}
