namespace Ardo.Ui;

/// <summary>Adapts the width of a mask to the fill of the progress bar on the same node.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class UIParticleBoxClippingProgress : Component
{
    public Widget? m_pStencilMask;

    Bar? m_pProgressBar;
    float m_fOringinSize;

    protected override void Start()
    {
        m_pProgressBar = Node.Get<Bar>();
        m_fOringinSize = m_pStencilMask?.Width ?? 0;
        m_pProgressBar?.Changed.Add(OnChangeValue);
        OnChangeValue();
    }

    protected override void OnDestroyed() => m_pProgressBar = null;

    void OnChangeValue()
    {
        if (m_pProgressBar.Live() is { } bar) m_pStencilMask?.Width = Math.Max(1, (int)(m_fOringinSize * bar.Value));
    }
}
