namespace Ardo.World;

// For developers: shows where the edge of the minimap is in some direction.
public sealed partial class InGameInfoMinimap
{
    /// <summary>Offset from the character in metres.</summary>
    public Vector2 m_vTestOffset;

    /// <summary>Shows the pulse effect at the offset, or at the map's edge if the offset is outside.</summary>
    public void TestEdge()
    {
        Vector2 point = m_vTestOffset * (m_mgrIcon.Map?.Rate ?? default), half = new Vector2(m_mapRoot.Width, m_mapRoot.Height) / 2;
        ReadOnlySpan<Vector2> corners = [-half, half with { X = -half.X }, half, half with { Y = -half.Y }];
        for (int i = 0; i < corners.Length; i++)
            point = GetIconPosition(default, point, corners[i], corners[(i + 1) % corners.Length]) ?? point;
        m_objFx.Reset();
        m_objFx.Node.SetParent(m_mapRoot.Node, keepWorld: false);
        m_objFx.Node.LocalPosition = new(point, 0);
        m_objFx.SetVisible(true);
    }

    /// <summary>Returns where the line from a1 to a2 crosses that from b1 to b2; null if it doesn't.</summary>
    public static Vector2? GetIconPosition(Vector2 a1, Vector2 a2, Vector2 b1, Vector2 b2)
    {
        Vector2 d = a2 - a1, e = b2 - b1, gap = a1 - b1;
        float den = Vector2.Cross(d, e), u = Vector2.Cross(d, gap) / den, t = Vector2.Cross(e, gap) / den;
        return u is >= 0 and <= 1 && t is >= 0 and <= 1 ? a1 + (d * t) : null;
    }
}
