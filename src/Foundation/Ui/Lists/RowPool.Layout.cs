namespace Ardo.Ui;

// Which rows there are, and where. A line is what lies side by side across the way that the list scrolls.
public sealed partial class RowPool<T>
{
    /// <summary>Between two rows.</summary>
    public int gap;

    /// <summary>Room before the first line and behind the last one.</summary>
    public int margin;

    /// <summary>Puts a line that isn't full into the middle.</summary>
    public bool center;

    ScrollView? m_view;
    Rect m_room;
    Rect m_seen;
    Rect m_sample;
    int m_across = 1;

    /// <summary>As many rows as can be in sight; the row of a place is always the same one.</summary>
    int m_places;

    bool m_bEndSeen;

    bool Sideways => m_view?.movement == ScrollView.Movement.Horizontal;

    Vector2 Pitch => new(m_sample.Width + gap, m_sample.Height + gap);

    /// <summary>From one line to the next.</summary>
    float LinePitch => Sideways ? Pitch.X : Pitch.Y;

    /// <summary>How far the list has scrolled.</summary>
    float Scrolled => m_view is not { panel.Area: var seen } ? 0 : Sideways ? seen.X - m_room.X : m_room.Top - seen.Top;

    public void ScrollToStart() => m_view?.ResetPosition();

    protected override void LateStep()
    {
        if (m_view is not { panel: var panel }) return;
        // The room may have settled right after the list was filled.
        bool moved = panel.ClipRegion != m_room;
        if (!moved && panel.Area == m_seen) return;
        if (moved) Measure();
        LayOut(anew: moved);
    }

    void Measure()
    {
        m_row.Node.Active = false;
        m_view ??= Node.Get<ScrollView>();
        m_room = m_view?.panel.ClipRegion ?? Node.Get<Widget>()?.Area ?? default;
        m_empty?.LocalPosition = new(m_room.Center, 0);
        m_sample = m_row.Node.Get<Widget>()?.Area ?? default;
        (float across, float along) = Sideways ? (m_room.Height, m_room.Width) : (m_room.Width, m_room.Height);
        m_across = Math.Max(1, (int)((across + gap) / (Sideways ? Pitch.Y : Pitch.X)));
        m_places = m_view is null ? m_listData.Count : ((int)MathF.Ceiling(along / LinePitch) + 1) * m_across;
        if (m_view is not null) SetBounds(m_view);
    }

    void SetBounds(ScrollView view)
    {
        int lines = (m_listData.Count + m_across - 1) / m_across;
        float length = Math.Max(1, (lines * LinePitch) - gap + (2 * margin));
        view.disableDragIfFits = true;
        view.bounds = Sideways
            ? new(new(m_room.X, m_room.Y, 0), new(m_room.X + length, m_room.Top, 0))
            : new(new(m_room.X, m_room.Top - length, 0), new(m_room.Right, m_room.Top, 0));
        // What sprang back to the old end would carry a shorter list out of sight.
        view.DisableSpring();
        view.RestrictWithinBounds(instant: true);
        view.UpdateScrollbars(recalculateBounds: false);
    }

    void LayOut(bool anew)
    {
        m_seen = m_view?.panel.Area ?? default;
        int first = m_view is null ? 0 : Math.Max(0, (int)((Scrolled - margin) / LinePitch)) * m_across;
        int end = Math.Min(m_listData.Count, first + m_places);
        for (int place = first; place < end; place++) Show(place, anew);
        if (anew)
            foreach (Row<T> row in m_listRow)
                if (row.Index < first || row.Index >= end) row.Empty();
        if (m_bEndSeen || end == 0 || end < m_listData.Count) return;
        m_bEndSeen = true;
        EndReached.Invoke();
    }

    void Show(int place, bool anew)
    {
        while (m_listRow.Count <= place % m_places) m_listRow.Add(MakeRow());
        Row<T> row = m_listRow[place % m_places];
        if (row.Index == place && !anew) return;
        row.Node.LocalPosition = PlaceOf(place);
        row.Node.Active = true;
        row.Fill(place, m_listData[place]);
    }

    Row<T> MakeRow()
    {
        Row<T> row = m_row.Node.Copy(Node).Get<Row<T>>()!;
        row.Join(this);
        return row;
    }

    Vector3 PlaceOf(int place)
    {
        (int line, int inLine) = Math.DivRem(place, m_across);
        int rowsInLine = center ? Math.Min(m_across, m_listData.Count - (line * m_across)) : m_across;
        Vector2 step = Sideways ? new(line, inLine) : new(inLine, line);
        Vector2 free = new(m_room.Width, m_room.Height);
        free -= (Pitch * rowsInLine) - new Vector2(gap);

        // Lines of a scrolling list stand in the middle; others begin at the left, unless they ask for it.
        float aside = m_view is null && !center ? 0 : Math.Max(0, Sideways ? free.Y : free.X) / 2;
        Vector2 start = Sideways ? new(margin, aside) : new(aside, margin);
        return new(
            m_room.X + start.X + (step.X * Pitch.X) - m_sample.X,
            m_room.Top - start.Y - (step.Y * Pitch.Y) - m_sample.Top,
            0);
    }

    /// <summary>Brings a row that isn't in sight into the middle, or as close to it as the list goes.</summary>
    void ScrollTo(int place)
    {
        if (m_view is null) return;
        float start = margin + (place / m_across * LinePitch), end = start + LinePitch - gap;
        float length = Sideways ? m_seen.Width : m_seen.Height;
        if (start >= Scrolled && end <= Scrolled + length) return;
        int lines = (m_listData.Count + m_across - 1) / m_across;
        float most = (2 * margin) + (lines * LinePitch) - gap - length;
        float way = Math.Clamp((start + end - length) / 2, 0, Math.Max(0, most)) - Scrolled;
        m_view.DisableSpring();
        m_view.MoveRelative(Sideways ? new(-way, 0, 0) : new(0, way, 0));
    }
}
