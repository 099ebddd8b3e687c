using Ardo.Data;

namespace Ardo.CutScenes;

/// <summary>Counts down until a film may be skipped, then shows the skip button for a few seconds each time this component is shown.</summary>
public sealed class SkipComponent : Component
{
    const int SKIP_IN = 51703;

    public Label m_LabelCount = null!;
    public Button m_SkipButton = null!;
    public int m_SkipCountMax = 20, m_SkipAway = 3;

    /// <summary>Real time in seconds from which the film may be skipped. The countdown goes on while this component is hidden.</summary>
    double m_possibleAt;

    Action? m_SkipAction;

    public void Init(Action skip)
    {
        m_SkipAction = skip;
        m_SkipButton.Active = m_LabelCount.Active = false;
    }

    /// <param name="count">Seconds to wait; a negative number keeps <c>m_SkipCountMax</c>.</param>
    public void StartSkip(int count)
    {
        if (count >= 0) m_SkipCountMax = count;
        m_possibleAt = Clock.RealTime + m_SkipCountMax;
        OnCounter();
    }

    public void Show()
    {
        if (Node.Active) return;
        Node.Active = true;
        OnCounter();
    }

    protected override void Update()
    {
        if (!m_SkipButton.Active) OnCounter();
    }

    void OnCounter()
    {
        int left = Math.Max(0, (int)Math.Ceiling(m_possibleAt - Clock.RealTime));
        m_LabelCount.Text = LocalizeText.Translation(SKIP_IN, left);
        (m_LabelCount.Active, m_SkipButton.Active) = (left > 0, left == 0);
        if (left == 0 && Node.ActiveInTree) After(m_SkipAway, () => Node.Active = false, realTime: true);
    }

    [Bound]
    void OnSkip()
    {
        m_SkipButton.Active = false;
        m_SkipAction?.Invoke();
    }
}
