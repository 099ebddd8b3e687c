namespace Ardo.Engine;

/// <summary>Fades out the last image of a window that has already been closed.</summary>
sealed class WindowFadeOut : IUiAnimation
{
    const float Time = 0.12f;

    readonly List<UiBatch> m_batches = [];
    readonly List<UiVertex[]> m_full = [];
    float m_age;

    /// <param name="panels">The window's panels in drawing order.</param>
    public WindowFadeOut(IReadOnlyList<Panel> panels)
    {
        Depth = panels[0].DrawDepth;
        foreach (Panel panel in panels)
            panel.Content.CopyBatches(m_batches);
        foreach (UiBatch batch in m_batches)
            m_full.Add([.. batch.Vertices.AsSpan(0, batch.Count)]);
    }

    /// <summary>Drawing depth. The image is drawn below panels of the same depth, so that it doesn't cover the next window.</summary>
    public int Depth { get; }

    public bool Gone => m_age >= Time;

    public bool Move(float seconds)
    {
        m_age += seconds;
        float alpha = 1 - Ease.At(EaseType.easeInQuad, Math.Min(1, m_age / Time));
        for (int i = 0; i < m_batches.Count; i++)
        {
            UiBatch batch = m_batches[i];
            batch.Version++;
            for (int corner = 0; corner < batch.Count; corner++)
            {
                uint rgba = m_full[i][corner].Rgba;
                batch.Vertices[corner].Rgba = rgba & 0xFFFFFF | (uint)((rgba >> 24) * alpha) << 24;
            }
        }
        return !Gone;
    }

    public void AddBatches(int layers, List<UiBatch> batches)
    {
        foreach (UiBatch batch in m_batches)
            if ((layers >> batch.Layer & 1) != 0 && batch.Texture is not { Destroyed: true } && batch.Material is not { Destroyed: true })
                batches.Add(batch);
    }
}
