namespace Ardo.Items;

/// <summary>Base of the lists that show a line for each key of type <typeparamref name="T"/>.</summary>
public abstract class TStatList<T> : StatListBase
    where T : notnull
{
    public Node? m_statLabelPrefab;

    /// <summary>Distance between two lines in pixels.</summary>
    public float m_offsetY = 5;

    protected T[] m_classifications = [];

    // A list and no dictionary, because two steps of a set may have the same ability and thus the same key.
    readonly List<FormattedValueLabelBase> m_statLabelList = [];

    /// <summary>The lines from top to bottom.</summary>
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

    /// <summary>Creates all lines again.</summary>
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

    /// <summary>Creates the line for a key; null leaves it out.</summary>
    protected abstract FormattedValueLabelBase? CreateStatLabel(T type);

    protected override void OnCreated() => GenLabels();

    protected override void OnDestroyed() => ClearLabelList();

    /// <summary>Creates a line from the template; null if the template has no component of this class.</summary>
    protected TLabel? CopyLabel<TLabel>()
        where TLabel : FormattedValueLabelBase
    {
        if (m_statLabelPrefab?.Get<TLabel>() is null) return null;
        Node made = m_statLabelPrefab.Copy();
        made.Active = true;
        return made.Get<TLabel>();
    }
}
