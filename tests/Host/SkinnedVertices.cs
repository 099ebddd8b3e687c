namespace Ardo.Host;

/// <summary>Where a figure's corners are while it plays a clip, which otherwise only the graphics card knows.</summary>
public static class SkinnedVertices
{
    /// <summary>Those that hang on the bones that are meant.</summary>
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
