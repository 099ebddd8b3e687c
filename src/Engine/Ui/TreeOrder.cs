/*
 * Orders nodes as a depth-first walk meets them, ancestors first, by lifting both to the same
 * depth and then to siblings.
 */
namespace Ardo.Engine;

/// <summary>Compares two nodes by their order in the tree.</summary>
static class TreeOrder
{
    public static int Compare(Node a, Node b)
    {
        if (ReferenceEquals(a, b))
            return 0;
        int depthA = Depth(a), depthB = Depth(b);
        Node x = a, y = b;
        for (int i = depthA; i > depthB; i--)
            x = x.Parent!;
        for (int i = depthB; i > depthA; i--)
            y = y.Parent!;
        // One node is the other's ancestor here, so the shallower sorts first: depth 1 before
        // depth 3.
        if (ReferenceEquals(x, y))
            return depthA.CompareTo(depthB);
        // Also stops at two separate roots, whose parents are both null.
        while (!ReferenceEquals(x.Parent, y.Parent))
            (x, y) = (x.Parent!, y.Parent!);
        int order = x.Order.CompareTo(y.Order);
        return order != 0 ? order : x.InstanceId.CompareTo(y.InstanceId);
    }

    static int Depth(Node node)
    {
        int depth = 0;
        for (Node? above = node.Parent; above != null; above = above.Parent)
            depth++;
        return depth;
    }
}
