namespace Ardo.World;

// For whoever lays the map out: shows where its edge lies in some direction.
public sealed partial class InGameInfoMinimap
{
    /// <summary>Metres from the character.</summary>
    public Vector2 m_vTestOffset;

    /// <summary>Puts the pulse at that place, or where the way there leaves the frame.</summary>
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

    /// <summary>Where the line from a1 to a2 crosses that from b1 to b2; none when it doesn't.</summary>
    public static Vector2? GetIconPosition(Vector2 a1, Vector2 a2, Vector2 b1, Vector2 b2)
    {
        Vector2 d = a2 - a1, e = b2 - b1, gap = a1 - b1;
        float den = Vector2.Cross(d, e), u = Vector2.Cross(d, gap) / den, t = Vector2.Cross(e, gap) / den;
        return u is >= 0 and <= 1 && t is >= 0 and <= 1 ? a1 + (d * t) : null;
    }
}
