namespace Ardo.Ui;

/// <summary>Draws the labels of the world from the farthest to the nearest.</summary>
public sealed class CustomLabelSorter(Camera mainCamera)
{
    /// <summary>Depth of the farthest label.</summary>
    public const int MIN_DEPTH = 50;

    readonly List<UICustomLabel> m_sortLabels = [];

    public void Add(UICustomLabel label) => m_sortLabels.Add(label);

    public void Remove(UICustomLabel label) => m_sortLabels.Remove(label);

    public void Sort()
    {
        if (mainCamera.Live() is null) return;
        Vector3 eye = mainCamera.Node.Position;
        m_sortLabels.Sort((a, b) => Vector3.DistanceSquared(b.Node.Position, eye).CompareTo(Vector3.DistanceSquared(a.Node.Position, eye)));
        for (int i = 0; i < m_sortLabels.Count; i++) m_sortLabels[i].Depth = MIN_DEPTH + i;
    }
}
