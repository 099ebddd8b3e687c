using SharpGLTF.Schema2;

namespace Ardo.Builder.Portraits;

/// <summary>Reads the bone matrices of a model at a given time of one of its clips.</summary>
public static class Pose
{
    public static IReadOnlyDictionary<string, Matrix4x4> Of(string body, string clip, float time)
    {
        ModelRoot root = ModelRoot.Load(body);
        Animation? animation = root.LogicalAnimations.FirstOrDefault(a => a.Name == clip);
        var pose = new Dictionary<string, Matrix4x4>();
        foreach (Node node in root.LogicalNodes)
            if (node.Name != null) pose.TryAdd(node.Name, animation == null ? node.WorldMatrix : node.GetWorldMatrix(animation, time));
        return pose;
    }
}
