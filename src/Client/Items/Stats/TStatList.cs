namespace Ardo.Items;

/// <summary>A line for each kind of value, one below the other.</summary>
public abstract class TStatList<T> : StatListBase
    where T : notnull
{
    public Node? m_statLabelPrefab;

    /// <summary>The room between two lines.</summary>
    public float m_offsetY = 5;

    protected T[] m_classifications = [];

    // A set may have the same ability at two of its steps, so the kinds are no keys.
    readonly List<FormattedValueLabelBase> m_statLabelList = [];

    /// <summary>The lines from the top.</summary>
    protected IReadOnlyList<FormattedValueLabelBase> Labels => m_statLabelList;

    public override bool IsActive() => m_statLabelList.Count > 0;

    public override void CalculateSize()
    {
        if (!Verification()) return;
        if (m_classifications.Length == 0) m_size = default;
        else if (m_statLabelList is [.., var last])
            m_size = new(last.Width, MathF.Abs(last.Node.LocalPosition.Y) + last.Height + MathF.Abs(m_pivot.LocalPosition.Y));
    }

    public override void Refresh()
    {
        foreach (FormattedValueLabelBase label in Labels) label.Refresh();
    }

    public virtual bool Verification(bool condition, string warningMsg)
    {
        if (!condition) Debug.LogWarning(warningMsg);
        return condition;
    }

    public virtual bool Verification() => Verification(m_statLabelPrefab is not null, FormattedValueLabelBase.INVALID);

    public virtual void ClearLabelList()
    {
        foreach (FormattedValueLabelBase label in Labels) label.Node.Destroy(now: true);
        m_statLabelList.Clear();
    }

    /// <summary>Makes all lines anew.</summary>
    public virtual void GenLabels()
    {
        if (!Verification()) return;
        ClearLabelList();
        float y = 0;
        foreach (T type in m_classifications)
        {
            if (CreateStatLabel(type) is not { } label) continue;
            m_statLabelList.Add(label);
            label.Node.SetParent(m_pivot, keepWorld: false);
            label.Node.LocalPosition = new(0, y, 0);
            label.Refresh();
            y -= label.Height + m_offsetY;
        }
    }

    /// <summary>The line of a kind; none leaves no gap.</summary>
    protected abstract FormattedValueLabelBase? CreateStatLabel(T type);

    protected override void OnCreated() => GenLabels();

    protected override void OnDestroyed() => ClearLabelList();

    /// <summary>A new line from the template; none when the template has no line of this class.</summary>
    protected TLabel? CopyLabel<TLabel>()
        where TLabel : FormattedValueLabelBase
    {
        if (m_statLabelPrefab?.Get<TLabel>() is null) return null;
        Node made = m_statLabelPrefab.Copy();
        made.Active = true;
        return made.Get<TLabel>();
    }
}
