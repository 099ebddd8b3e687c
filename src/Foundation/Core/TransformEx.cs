using System.Text;

namespace Ardo.Core;

/// <summary>Walks and paths through trees of objects.</summary>
public static class TransformEx
{
    /// <summary>Visits everything below, each object before those below it.</summary>
    public static void DoRecursively(this Node root, Action<Node> action, bool containsMe = true)
    {
        if (containsMe) action(root);
        foreach (Node child in root.Children) child.DoRecursively(action);
    }

    /// <summary>The names from the top down to this object; a text that the builder holds stays as the last of them.</summary>
    public static string GetFullName(this Node cur, StringBuilder? sb = null)
    {
        sb ??= new();
        for (Node? node = cur; node is not null; node = node.Parent)
        {
            if (sb.Length > 0) sb.Insert(0, '/');
            sb.Insert(0, node.Name);
        }
        return sb.ToString();
    }

    public static void ResetTransform(this Node t)
    {
        t.LocalScale = Vector3.One;
        t.LocalPosition = default;
        t.LocalRotation = Quaternion.Identity;
    }
}
