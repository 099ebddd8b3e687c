namespace Ardo.Combat;

/// <summary>The name of a new buff, which rises above the unit and fades.</summary>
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

    /// <summary>Ends the notice when it is hidden, so that it doesn't appear later.</summary>
    protected override void OnDisabled() => m_isEnd = true;
}
