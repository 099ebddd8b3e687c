/*
 * Appends eyes, buttons, flaps and paws to a mesh that a caller is filling, and recolours parts of
 * it. The shape methods note VertexCount first, so that smoothing starts at their own triangles.
 * Eyes finds the surface by searching the triangles added so far, so the head has to exist before
 * it. Mark recolours from its start index to the end of the mesh, so it has to run before the next
 * part is added.
 */
namespace Ardo.Builder.World;

/// <summary>Adds faces and small parts to the models of friendly animals.</summary>
public static class AnimalFaces
{
    static readonly Vector3 Pupil = Hex(0x2A1E28);

    /// <summary>Adds two flat eyes to the bone "eyes". The eyelids belong to the head, so that they stay visible when a clip closes the eyes.</summary>
    public static void Eyes(MeshBuilder mesh, CreatureRig creature, Vector3 right, Vector3 outwards, float wide, float high, Vector3 iris, Vector3 lid)
    {
        int eyes = creature.Bone("eyes");
        foreach (int side in MeshBuilder.Signs)
        {
            var normal = Unit(outwards * new Vector3(side, 1, 1));
            var at = Skin(mesh, right * new Vector3(side, 1, 1), normal);
            var (across, up) = Frame(normal);
            var old = mesh.Bind;
            // The lower lid is an arc of five points: at k = 0 it lies .40 of the height below the
            // middle, at k = -2 and 2 it ends .04 above it. Each point is projected again, so that
            // the lid follows a curved head.
            Vector3[] low = [.. Enumerable.Range(-2, 5)
                .Select(k => Skin(mesh, at + across * (wide * .45f * k) + up * (high * (.11f * k * k - .40f)), normal) + normal * .004f)];
            int part = mesh.VertexCount;
            for (int i = 0; i < 4; i++)
                mesh.Quad(low[i], low[i + 1], low[i + 1] + up * high * .26f, low[i] + up * high * .26f, lid);
            mesh.FaceTowards(part, normal);
            mesh.Smooth(part, 60);
            mesh.Bind = BoneWeights.To(eyes);
            // Each disc lies .002 to .003 further out than the one before, because the middle of
            // an Oval stands .002 above its rim and could show through the next layer.
            Oval(mesh, at + normal * .0085f, normal, wide, high, Pupil);
            Oval(mesh, at + normal * .0115f - up * high * .22f, normal, wide * .74f, high * .62f, iris);
            Oval(mesh, at + normal * .0135f - up * high * .05f, normal, wide * .34f, high * .52f, Pupil);
            Oval(mesh, at + normal * .0165f + up * high * .36f + across * wide * .3f, normal, wide * .28f, high * .24f, Ivory);
            // Restored inside the loop, so that the second side's lid and the caller's next part
            // follow the caller's bone again.
            mesh.Bind = old;
        }
    }

    /// <summary>Returns the point where a line through "at" along "outwards" leaves the mesh built so far.</summary>
    static Vector3 Skin(MeshBuilder mesh, Vector3 at, Vector3 outwards)
    {
        float highest = float.MinValue;
        for (int i = 0; i < mesh.Vertices.Count; i += 3)
        {
            var (a, b, c) = (mesh.Vertices[i].Position, mesh.Vertices[i + 1].Position, mesh.Vertices[i + 2].Position);
            var normal = Vector3.Cross(b - a, c - a);
            float slope = Vector3.Dot(normal, outwards);
            // Skips triangles that face away, lie edge-on or have no area, which also keeps the
            // division below away from zero.
            if (slope < 1e-9f)
                continue;
            // Solves the plane equation for the distance along the line: a face at z = .30, a
            // point at z = .25 and outwards = +Z give .05.
            float height = Vector3.Dot(normal, a - at) / slope;
            var p = at + outwards * height;
            bool inside = Vector3.Dot(normal, Vector3.Cross(b - a, p - a)) >= 0 && Vector3.Dot(normal, Vector3.Cross(c - b, p - b)) >= 0
                && Vector3.Dot(normal, Vector3.Cross(a - c, p - c)) >= 0;
            // The largest distance is the outermost surface. The limit of .1 keeps more distant
            // parts of the animal from catching the line.
            if (inside && MathF.Abs(height) < .1f)
                highest = MathF.Max(highest, height);
        }
        return highest > float.MinValue ? at + outwards * highest : at;
    }

    /// <summary>Adds a shallow disc, used for eyes and for the holes of buttons.</summary>
    public static void Oval(MeshBuilder mesh, Vector3 at, Vector3 normal, float wide, float high, Vector3 color, int points = 8)
    {
        var (across, up) = Frame(normal);
        Vector3 Rim(int k) => at + across * MathF.Cos(k * MathF.Tau / points) * wide + up * MathF.Sin(k * MathF.Tau / points) * high;
        int part = mesh.VertexCount;
        for (int k = 0; k < points; k++)
            mesh.Triangle(at + normal * .002f, Rim(k), Rim(k + 1), color);
        mesh.FaceTowards(part, normal);
        mesh.Smooth(part, 60);
    }

    /// <summary>Adds a coat button with a rim and four holes.</summary>
    public static void Button(MeshBuilder mesh, Vector3 at, Vector3 normal, float radius, Vector3 color)
    {
        int part = mesh.VertexCount;
        float thick = radius * .16f;
        var (across, up) = Frame(normal);
        Vector3[] Round(float height, float size) =>
            [.. Enumerable.Range(0, 12).Select(k => k * MathF.Tau / 12)
                .Select(a => at + normal * thick * height + (across * MathF.Cos(a) - up * MathF.Sin(a)) * radius * size)];
        mesh.Crisp = true;
        // The profile goes from the back over the rim at 1.3 and down to a sunken face at .4, in
        // units of the thickness. The holes below lie at .55, just above that face.
        mesh.Loft([Round(-1, .94f), Round(.8f, 1), Round(1.3f, .90f), Round(.4f, .74f)], [color * .7f, color * 1.1f, color * .66f, color]);
        mesh.Crisp = false;
        mesh.Smooth(part, 35);
        foreach (int x in MeshBuilder.Signs)
        {
            foreach (int y in MeshBuilder.Signs)
                Oval(mesh, at + normal * thick * .55f + (across * x + up * y) * radius * .26f, normal, radius * .15f, radius * .15f, Pupil, 6);
        }
    }

    /// <summary>Adds a flat, hanging shape with a blunt end, such as a dog's ear.</summary>
    public static void Flap(MeshBuilder mesh, Vector3[] path, float[] wide, float thick, Vector3 outwards, Vector3 root, Vector3 tip)
    {
        int part = mesh.VertexCount;
        Vector3[] Section(int i)
        {
            var along = Unit(path[Math.Min(i + 1, path.Length - 1)] - path[Math.Max(i - 1, 0)]);
            // Removes the part of "outwards" that runs along the path, so that the thickness
            // stands square to it. The two must not be parallel, or nothing is left to normalise.
            var up = Unit(outwards - along * Vector3.Dot(outwards, along));
            var side = Vector3.Cross(along, up);
            return [path[i] + up * thick, path[i] - side * wide[i], path[i] - up * thick, path[i] + side * wide[i]];
        }
        mesh.Loft([.. path.Select((_, i) => Section(i))], [.. path.Select((_, i) => Mix(root, tip, i / (path.Length - 1f)))]);
        mesh.Smooth(part, 50);
    }

    /// <summary>
    /// Places the paw under the knee in X and just ahead of the hip in Z. It leaves Bind on the
    /// calf bone.
    /// </summary>
    public static void Paw(MeshBuilder mesh, CreatureRig creature, string leg, Vector3 size, Vector3 color)
    {
        var (hip, knee) = (creature.Bones[creature.Bone(leg + "_thigh")].Position, creature.Bones[creature.Bone(leg + "_calf")].Position);
        mesh.Bind = BoneWeights.To(creature.Bone(leg + "_calf"));
        int part = mesh.VertexCount;
        // Cutting the direction off at -.5 flattens the sole at y = 0: for a size.Y of .030 the
        // centre is at .015 and the cut lies .015 below it.
        mesh.Blob(1, d => new Vector3(knee.X, size.Y * .5f, hip.Z + .022f) + (d with { Y = MathF.Max(d.Y, -.5f) }) * size, _ => color);
        mesh.Smooth(part, 180);
    }

    /// <summary>Colours each triangle or quad uniformly by its centre, so that markings have sharp edges.</summary>
    public static void Mark(MeshBuilder mesh, int part, Func<Vector3, Vector3, Vector3> color)
    {
        Vector3 At(int i) => mesh.Vertices[i].Position;
        int next;
        for (int i = part; i < mesh.Vertices.Count; i = next)
        {
            // Two triangles that form a quad get the same colour.
            next = i + 5 < mesh.Vertices.Count && At(i) == At(i + 3) && At(i + 2) == At(i + 4) ? i + 6 : i + 3;
            // In a quad the vertices i + 3 and i + 4 repeat i and i + 2, so i + 5 is the fourth
            // corner.
            var middle = next == i + 6 ? (At(i) + At(i + 1) + At(i + 2) + At(i + 5)) / 4 : (At(i) + At(i + 1) + At(i + 2)) / 3;
            for (int k = i; k < next; k++)
                mesh.Vertices[k] = mesh.Vertices[k] with { Color = color(middle, mesh.Vertices[k].Color) };
        }
    }

    static (Vector3 Across, Vector3 Up) Frame(Vector3 normal)
    {
        // A nearly vertical normal is almost parallel to UnitY and would give a cross product
        // close to zero, so UnitZ takes over there.
        var across = Unit(Vector3.Cross(MathF.Abs(normal.Y) > .95f ? Vector3.UnitZ : Vector3.UnitY, normal));
        return (across, Vector3.Cross(normal, across));
    }
}
