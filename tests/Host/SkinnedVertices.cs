namespace Ardo.Host;

/// <summary>Calculates the vertices of an animated model, which otherwise only the graphics card does.</summary>
public static class SkinnedVertices
{
    /// <summary>Returns the world positions of the vertices whose main bone has a name that `isMeant` accepts.</summary>
    public static Vector3[] CornersOf(SkinnedRenderer renderer, Func<string, bool> isMeant)
    {
        if (renderer.Mesh is not { } mesh)
            return [];
        Matrix4x4?[] places = [.. mesh.BindPoses.Select((pose, i) =>
            renderer.Bones[i] is { } bone && isMeant(bone.Name) ? pose * bone.WorldMatrix : (Matrix4x4?)null)];
        return [.. mesh.Data.Shares.Zip(mesh.Vertices).Where(corner => places[corner.First.First] is not null)
            .Select(corner => Vector3.Transform(corner.Second, places[corner.First.First]!.Value))];
    }
}
