/*
 * Flattens the meshes of a glTF file into parallel arrays, where one index stands for the same
 * vertex in each, and every three corners form a triangle. Half and Posed leave the instance
 * unchanged and return another one, which matters because the cache hands the same instance to
 * several threads.
 */
using SharpGLTF.Schema2;

namespace Ardo.Builder.Portraits;

/// <summary>The vertices, triangles and skin weights of a model.</summary>
public sealed record ModelGeometry(Vector3[] Positions, Vector3[] Normals, Vector4[] Colors, int[] Corners, Vector4[] Joints, Vector4[] Weights, (string Name,
    Matrix4x4 Bind)[] Bones)
{
    public static ModelGeometry Read(string file)
    {
        var positions = new List<Vector3>();
        var normals = new List<Vector3>();
        var colors = new List<Vector4>();
        var corners = new List<int>();
        var joints = new List<Vector4>();
        var weights = new List<Vector4>();
        ModelRoot root = ModelRoot.Load(file);
        // Nodes with "__" in their names are lower levels of detail.
        foreach (Node node in root.LogicalNodes.Where(n => n.Mesh != null && n.Name?.Contains("__", StringComparison.Ordinal) != true))
            foreach (MeshPrimitive part in node.Mesh.Primitives)
            {
                // Indices count from 0 in each part, so they are shifted by the vertices already
                // collected: after 100 vertices, index 2 becomes 102. This must be read before the
                // positions are added.
                int first = positions.Count;
                positions.AddRange(part.GetVertexAccessor("POSITION").AsVector3Array());
                normals.AddRange(part.GetVertexAccessor("NORMAL").AsVector3Array());
                colors.AddRange(part.GetVertexAccessor("COLOR_0").AsColorArray());
                corners.AddRange(part.GetIndices().Select(i => (int)i + first));
                // A part without a skin adds no joints, which leaves Joints shorter than
                // Positions.
                if (node.Skin == null) continue;
                joints.AddRange(part.GetVertexAccessor("JOINTS_0").AsVector4Array());
                weights.AddRange(part.GetVertexAccessor("WEIGHTS_0").AsVector4Array());
            }
        // Joint numbers are looked up in the bones of the first skin.
        Skin? skin = root.LogicalSkins.Count > 0 ? root.LogicalSkins[0] : null;
        var bones = skin == null ? [] : Enumerable.Range(0, skin.JointsCount).Select(i => skin.GetJoint(i))
            .Select(j => (j.Joint.Name ?? "", j.InverseBindMatrix)).ToArray();
        return new ModelGeometry([.. positions], [.. normals], [.. colors], [.. corners], [.. joints], [.. weights], bones);
    }

    /// <summary>Returns only the triangles on the right side of the model, such as one shoe of a pair.</summary>
    public ModelGeometry Half() =>
        this with { Corners = [.. Corners.Chunk(3).Where(c => c.All(i => Positions[i].X < 0)).SelectMany(c => c)] };

    /// <summary>Returns the model deformed by a pose, which gives a matrix for each bone.</summary>
    public ModelGeometry Posed(IReadOnlyDictionary<string, Matrix4x4> pose)
    {
        // Without joints for every vertex the arrays wouldn't line up, so the model stays as it
        // is.
        if (Joints.Length != Positions.Length) return this;
        // The inverse bind matrix comes first: it takes a vertex into the bone's space, and the
        // pose then puts it in place. Bones that the pose lacks leave their vertices where they
        // were.
        Matrix4x4[] bones = [.. Bones.Select(b => pose.TryGetValue(b.Name, out Matrix4x4 stands) ? b.Bind * stands : Matrix4x4.Identity)];
        var positions = new Vector3[Positions.Length];
        var normals = new Vector3[Positions.Length];
        for (int i = 0; i < positions.Length; i++)
            for (int k = 0; k < 4; k++)
            {
                if (Weights[i][k] == 0) continue;
                Matrix4x4 bone = bones[(int)Joints[i][k]];
                // Sums the places that up to four bones give the vertex. With weights of .75 and
                // .25 it lands a quarter of the way from the first to the second.
                positions[i] += Vector3.Transform(Positions[i], bone) * Weights[i][k];
                normals[i] += Vector3.TransformNormal(Normals[i], bone) * Weights[i][k];
            }
        // The blended normals may not have length 1; ModelRenderer normalizes them.
        return this with { Positions = positions, Normals = normals };
    }
}
