using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Progression;

/// <summary>Base of the pages in the specialization window. Plays an effect after an action.</summary>
public abstract class SpecializationBaseLayer : Component
{
    /// <summary>Blocks all touches during the effect.</summary>
    public Node m_objBlock = null!;

    public Node? m_effectObj;

    Routine? m_coPlayEffect;

    public bool IsPlaying => m_coPlayEffect is not null;

    public abstract void Initialize();

    public abstract void SetPage();

    public virtual void Show()
    {
        StopEffect();
        SetPage();
    }

    /// <summary>Whether the window can be closed now.</summary>
    public bool GetBackType() => !IsPlaying;

    protected override void OnDisabled() => StopEffect();

    protected static void ShowMessage(int nText, params object[] values) => InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(nText, values));

    /// <summary>
    /// Plays the effect, then updates the page and calls <paramref name="then"/>. Does nothing if the page is hidden, because it is updated when it opens
    /// again.
    /// </summary>
    protected void Play(float fSeconds, Action then)
    {
        StopEffect();
        if (!Node.ActiveInTree) return;
        m_objBlock.Active = true;
        m_effectObj?.Active = true;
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
        m_objBlock.Active = false;
        m_effectObj?.Active = false;
    }
}
