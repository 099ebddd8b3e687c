using System.Text;

namespace Ardo.Core;

/// <summary>Functions for the tree of nodes.</summary>
public static class TransformEx
{
    /// <summary>Calls an action for the node and all nodes below it. A node comes before those below it.</summary>
    public static void DoRecursively(this Node root, Action<Node> action, bool containsMe = true)
    {
        if (containsMe) action(root);
        foreach (Node child in root.Children) child.DoRecursively(action);
    }

    /// <summary>Returns the names from the root to this node, separated by "/". A text that is already in the builder is appended as the last part.</summary>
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
