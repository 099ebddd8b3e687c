namespace Ardo.Ui;

// Creates and positions the rows. A line contains the rows that lie side by side, across the scroll direction.
public sealed partial class RowPool<T>
{
    /// <summary>Space between two rows in canvas units.</summary>
    public int gap;

    /// <summary>Space before the first line and after the last one in canvas units.</summary>
    public int margin;

    /// <summary>Whether an incomplete line is centred.</summary>
    public bool center;

    const float CENTER_STRENGTH = 8;

    ScrollView? m_view;
    Rect m_room;
    Rect m_seen;
    Rect m_sample;
    int m_across = 1;

    /// <summary>The number of rows that can be visible at once. An item's index modulo this number is the index of its row object.</summary>
    int m_places;

    bool m_bEndSeen;

    bool Sideways => m_view?.movement == ScrollView.Movement.Horizontal;

    Vector2 Pitch => new(m_sample.Width + gap, m_sample.Height + gap);

    /// <summary>The distance from one line to the next.</summary>
    float LinePitch => Sideways ? Pitch.X : Pitch.Y;

    /// <summary>How far the list is scrolled.</summary>
    float Scrolled => m_view is not { panel.Area: var seen } ? 0 : Sideways ? seen.X - m_room.X : m_room.Top - seen.Top;

    /// <summary>The index of the first item in the line that is nearest to the middle of the view; -1 for an empty list.</summary>
    public int MiddleIndex =>
        Math.Clamp((int)((Scrolled + (Seen / 2) - margin + (gap / 2f)) / LinePitch) * m_across, -1, m_listData.Count - 1);

    /// <summary>The length of the visible part of the list.</summary>
    float Seen => Sideways ? m_seen.Width : m_seen.Height;

    public void ScrollToStart() => m_view?.ResetPosition();

    /// <summary>Returns how far an item extends beyond the visible end of the list.</summary>
    public float HiddenPartOf(int place) => Math.Max(0, margin + (((place / m_across) + 1) * LinePitch) - gap - Scrolled - Seen);

    /// <summary>Scrolls smoothly until the selected item is in the middle, as far as the list allows.</summary>
    public void CenterChosen()
    {
        if (m_view is null || !HasChosen) return;
        m_view.currentMomentum = Vector3.Zero;
        m_view.SpringTo(m_view.Node.LocalPosition + WayToMiddle(ChosenIndex), CENTER_STRENGTH);
    }

    protected override void LateStep()
    {
        if (m_view is not { panel: var panel }) return;
        // The view's size may change right after the list was filled, so measure it again then.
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
        // Stop a running spring movement: it would move a list that has become shorter out of view.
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
        if (end < m_listData.Count) m_bEndSeen = false;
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

        // Lines of a scrolling list are centred. Others start at the left unless "center" is set.
        float aside = m_view is null && !center ? 0 : Math.Max(0, Sideways ? free.Y : free.X) / 2;
        Vector2 start = Sideways ? new(margin, aside) : new(aside, margin);
        return new(
            m_room.X + start.X + (step.X * Pitch.X) - m_sample.X,
            m_room.Top - start.Y - (step.Y * Pitch.Y) - m_sample.Top,
            0);
    }

    /// <summary>Scrolls a row that isn't visible to the middle, as far as the list allows.</summary>
    public void ScrollTo(int place)
    {
        if (m_view is null) return;
        float start = margin + (place / m_across * LinePitch), end = start + LinePitch - gap;
        if (start >= Scrolled && end <= Scrolled + Seen) return;
        m_view.DisableSpring();
        m_view.MoveRelative(WayToMiddle(place));
    }

    /// <summary>Returns how far the content must move until an item is in the middle, as far as the list allows.</summary>
    Vector3 WayToMiddle(int place)
    {
        int lines = (m_listData.Count + m_across - 1) / m_across;
        float start = margin + (place / m_across * LinePitch), most = (2 * margin) + (lines * LinePitch) - gap - Seen;
        float way = Math.Clamp(start + ((LinePitch - gap - Seen) / 2), 0, Math.Max(0, most)) - Scrolled;
        return Sideways ? new(-way, 0, 0) : new(0, way, 0);
    }
}
