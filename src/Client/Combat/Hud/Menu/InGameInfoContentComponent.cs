using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Combat;

/// <summary>Registers a part of the main screen, so that the game can hide or disable it.</summary>
public sealed class InGameInfoContentComponent : Component
{
    const int NOT_NOW = 84747;

    public InGameInfoContent.eTYPE m_eType = InGameInfoContent.eTYPE._END;

    /// <summary>Covers the part while it is disabled, and receives its clicks.</summary>
    public Button m_pDisableButton = null!;

    InGameInfoContent.eSTATE m_eState;

    public void SetState(InGameInfoContent.eSTATE eState)
    {
        m_pDisableButton.Active = eState == InGameInfoContent.eSTATE.DIABLE;
        // Other code may also have hidden this part, so its visibility changes only when the state changes to or from HIDE.
        if (eState == InGameInfoContent.eSTATE.HIDE || m_eState == InGameInfoContent.eSTATE.HIDE) Node.Active = eState != InGameInfoContent.eSTATE.HIDE;
        m_eState = eState;
        if (eState == InGameInfoContent.eSTATE.DIABLE) Node.Get<InGameInfoMenu>()?.OnOffToggle();
    }

    /// <summary>Tells the player that he can't use a disabled part now.</summary>
    public static void Refuse() => InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NOT_NOW));

    protected override void OnCreated()
    {
        m_pDisableButton.Clicked.Add(Refuse);
        InGameInfoContentManager.Instance.AddComponentRegist(this);
    }

    protected override void OnDestroyed() => InGameInfoContentManager.Instance.RemoveComponentRegist(this);
}
