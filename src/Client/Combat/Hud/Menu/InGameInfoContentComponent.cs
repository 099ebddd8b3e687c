using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Combat;

/// <summary>Makes a piece of the screen one that the game can switch off.</summary>
public sealed class InGameInfoContentComponent : Component
{
    const int NOT_NOW = 84747;

    public InGameInfoContent.eTYPE m_eType = InGameInfoContent.eTYPE._END;

    /// <summary>Lies over the piece while it can't be used, and takes its touches.</summary>
    public Button m_pDisableButton = null!;

    InGameInfoContent.eSTATE m_eState;

    public void SetState(InGameInfoContent.eSTATE eState)
    {
        m_pDisableButton.Active = eState == InGameInfoContent.eSTATE.DIABLE;
        // Others hide the piece too, for reasons of their own.
        if (eState == InGameInfoContent.eSTATE.HIDE || m_eState == InGameInfoContent.eSTATE.HIDE) Node.Active = eState != InGameInfoContent.eSTATE.HIDE;
        m_eState = eState;
        if (eState == InGameInfoContent.eSTATE.DIABLE) Node.Get<InGameInfoMenu>()?.OnOffToggle();
    }

    protected override void OnCreated()
    {
        m_pDisableButton.Clicked.Add(static () => InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NOT_NOW)));
        InGameInfoContentManager.Instance.AddComponentRegist(this);
    }

    protected override void OnDestroyed() => InGameInfoContentManager.Instance.RemoveComponentRegist(this);
}
