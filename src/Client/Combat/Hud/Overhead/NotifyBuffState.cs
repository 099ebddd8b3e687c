namespace Ardo.Combat;

/// <summary>Tells over a unit which buff it has just got, and fades.</summary>
public sealed class NotifyBuffState : Component
{
    public Label m_buffName = null!;
    public AlphaTween m_mainTween = null!;

    bool m_isEnd;

    public bool IsEnd() => m_isEnd;

    public void Set(string strName)
    {
        (m_buffName.Text, m_isEnd) = (strName, false);
        m_mainTween.Finished.Add(OnTweenFinished);
    }

    void OnTweenFinished() => m_isEnd = true;

    /// <summary>News that nobody saw are not told later.</summary>
    protected override void OnDisabled() => m_isEnd = true;
}
