namespace Ardo.Ui;

/// <summary>Sorts world labels by distance, so that near ones are drawn over far ones.</summary>
public sealed class CustomLabelSorter
{
    /// <summary>The drawing depth of the farthest label.</summary>
    public const int MIN_DEPTH = 50;

    readonly List<UICustomLabel> m_sortLabels = [];
    readonly Camera m_mainCamera;
    readonly Comparison<UICustomLabel> m_CompareDepth;

    public CustomLabelSorter(Camera mainCamera)
    {
        m_mainCamera = mainCamera;
        m_CompareDepth = (a, b) => Distance(b).CompareTo(Distance(a));
    }

    public void Add(UICustomLabel label) => m_sortLabels.Add(label);

    public void Remove(UICustomLabel label) => m_sortLabels.Remove(label);

    public void Sort()
    {
        if (m_sortLabels.Count == 0 || m_mainCamera.Live() is null) return;
        m_sortLabels.Sort(m_CompareDepth);
        for (int i = 0; i < m_sortLabels.Count; i++) m_sortLabels[i].Depth = MIN_DEPTH + i;
    }

    float Distance(UICustomLabel label) => Vector3.DistanceSquared(label.Node.Position, m_mainCamera.Node.Position);
}
