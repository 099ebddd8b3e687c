namespace Ardo.World;

/// <summary>Draws dotted lines with a dot at every eighth pixel. The distance is also kept round corners.</summary>
public sealed class DottedLine(Action<int, int> setDot)
{
    const int GAP = 8;

    int m_nLineIndex;
    float fTempX = float.NaN, fTempY = float.NaN;

    /// <summary>Starts a new line, which begins with a dot.</summary>
    public void Begin() => (m_nLineIndex, fTempX, fTempY) = (0, float.NaN, float.NaN);

    /// <summary>Draws a straight part of the line without its last point, which belongs to the next part.</summary>
    public void DrawLine(Vector2 vStartPositin, Vector2 vEndPosition)
    {
        Vector2 way = vEndPosition - vStartPositin;
        int along = MathF.Abs(way.X) > MathF.Abs(way.Y) ? 0 : 1, across = 1 - along, step = Math.Sign(way[along]);
        for (int major = (int)vStartPositin[along]; (vEndPosition[along] - major) * step > 0; major += step)
        {
            int minor = (int)(vStartPositin[across] + (way[across] / way[along] * (major - vStartPositin[along])));
            if (along == 0) SetPixel(major, minor);
            else SetPixel(minor, major);
        }
    }

    void SetPixel(int x, int y)
    {
        if (x == fTempX && y == fTempY) return;
        if (m_nLineIndex == 0) setDot(x, y);
        (fTempX, fTempY, m_nLineIndex) = (x, y, (m_nLineIndex + 1) % GAP);
    }
}
