/*
 * Builds a column of labels under m_pivot, one for each entry of m_classifications. OnCreated runs
 * GenLabels, which clears the old lines and asks the subclass for each new one through
 * CreateStatLabel. The lines are kept by kind in the order they were made, and Refresh,
 * CalculateSize and Labels all read that one collection.
 */
namespace Ardo.Ui;

/// <summary>A line for each kind of value, one below the other.</summary>
public abstract class TStatList<T> : StatListBase
    where T : notnull
{
    public Node? m_statLabelPrefab;

    /// <summary>The room between two lines.</summary>
    public float m_offsetY = 5;

    /// <summary>
    /// A subclass has to fill this before OnCreated runs, or call GenLabels again afterwards.
    /// </summary>
    protected T[] m_classifications = [];

    readonly OrderedDictionary<T, TStatLabel<T>> m_statLabelList = [];

    /// <summary>The lines from the top.</summary>
    protected IEnumerable<TStatLabel<T>> Labels => m_statLabelList.Values;

    public override bool IsActive() => m_statLabelList.Count > 0;

    public override void CalculateSize()
    {
        if (!Verification()) return;
        // The last line marks the lower end. With two lines of height 20, an offset of 5 and the
        // pivot at -10, it lies at -25, so the height is 25 + 20 + 10 = 55.
        if (m_classifications.Length == 0) m_size = default;
        else if (m_statLabelList.TryGetValue(m_classifications[^1], out TStatLabel<T>? last))
            m_size = new(last.Width, MathF.Abs(last.Node.LocalPosition.Y) + last.Height + MathF.Abs(m_pivot.LocalPosition.Y));
    }

    public override void Refresh()
    {
        foreach (TStatLabel<T> label in m_statLabelList.Values) label.Refresh();
    }

    public void ClearLabelList()
    {
        foreach (TStatLabel<T> label in m_statLabelList.Values) label.Node.Destroy(now: true);
        m_statLabelList.Clear();
    }

    /// <summary>Makes all lines anew.</summary>
    public void GenLabels()
    {
        if (!Verification()) return;
        ClearLabelList();
        float y = 0;
        foreach (T type in m_classifications)
        {
            if (CreateStatLabel(type) is not { } label) continue;
            m_statLabelList[type] = label;
            label.Node.SetParent(m_pivot, keepWorld: false);
            label.Node.LocalPosition = new(0, y, 0);
            // Refreshed before Height is read, because the next line is placed by it.
            label.Refresh();
            y -= label.Height + m_offsetY;
        }
    }

    /// <summary>The line of a kind; none leaves no gap.</summary>
    protected abstract TStatLabel<T>? CreateStatLabel(T type);

    protected override void OnCreated() => GenLabels();

    protected override void OnDestroyed() => ClearLabelList();

    bool Verification()
    {
        if (m_statLabelPrefab is null) Debug.LogWarning("invalid inspector setting");
        return m_statLabelPrefab is not null;
    }
}
