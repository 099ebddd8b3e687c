using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Progression;

/// <summary>A page of the specialisation window, with the effect that follows a deed on it.</summary>
public abstract class SpecializationBaseLayer : Component
{
    /// <summary>Takes all touches while the effect runs.</summary>
    public Node m_objBlock = null!;

    public Node m_effectObj = null!;

    Routine? m_coPlayEffect;

    public bool IsPlaying => m_coPlayEffect is not null;

    public abstract void Initialize();

    /// <summary>Shows everything as it is now.</summary>
    public abstract void SetPage();

    public virtual void Show()
    {
        StopEffect();
        SetPage();
    }

    /// <summary>Whether the window may be left now.</summary>
    public bool GetBackType() => !IsPlaying;

    protected override void OnDisabled() => StopEffect();

    protected static void Tell(int nText, params object[] values) => InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(nText, values));

    /// <summary>Whoever has left the page in the meantime finds it renewed when he comes back.</summary>
    protected void Play(float fSeconds, Action then)
    {
        StopEffect();
        if (!Node.ActiveInTree) return;
        m_objBlock.Active = m_effectObj.Active = true;
        m_coPlayEffect = After(fSeconds, () =>
        {
            StopEffect();
            SetPage();
            then();
        }, realTime: true);
    }

    void StopEffect()
    {
        m_coPlayEffect?.Stop();
        m_coPlayEffect = null;
        m_objBlock.Active = m_effectObj.Active = false;
    }
}
