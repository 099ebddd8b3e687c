using Ardo.Data;
using Ardo.Ui;
using static Ardo.Combat.InGameInfoContent;

namespace Ardo.Combat;

/// <summary>Knows the pieces of the screen that the game can switch off, and the buttons for what the moment offers.</summary>
public sealed partial class InGameInfoContentManager : Singleton<InGameInfoContentManager>, IZoneEntry
{
    /// <summary>Another body has no use for these.</summary>
    static readonly eTYPE[] s_BodyOnly = [eTYPE.MENU, eTYPE.CHRACTER_INFO, eTYPE.VEHICLE, eTYPE.GESTURE, eTYPE.MAP];

    readonly Dictionary<eTYPE, eSTATE> m_dicContentState = [];
    readonly Dictionary<eTYPE, InGameInfoContentComponent> m_dicContent = [];

    /// <summary>A new screen begins as the last one was left.</summary>
    public void AddComponentRegist(InGameInfoContentComponent pComponent)
    {
        m_dicContent[pComponent.m_eType] = pComponent;
        pComponent.SetState(GetContentState(pComponent.m_eType));
    }

    public void RemoveComponentRegist(InGameInfoContentComponent pComponent)
    {
        if (m_dicContent.GetValueOrDefault(pComponent.m_eType) == pComponent) m_dicContent.Remove(pComponent.m_eType);
    }

    public eSTATE GetContentState(eTYPE eType) => m_dicContentState.GetValueOrDefault(eType);

    public void SetContentState(eTYPE eType, eSTATE eState)
    {
        m_dicContentState[eType] = eState;
        m_dicContent.GetValueOrDefault(eType)?.SetState(eState);
    }

    /// <summary>The character has turned into something else.</summary>
    public void SetChangeTrasnform(bool bTransform)
    {
        if (!bTransform || DataManager.Instance.Access<Data.World>().IsMiniGame) return;
        foreach (eTYPE type in s_BodyOnly) SetContentState(type, eSTATE.DIABLE);
        UIManager.Instance?.UICloseAllMenu();
    }

    public void AllOpen()
    {
        foreach (eTYPE type in m_dicContentState.Keys.ToArray()) SetContentState(type, eSTATE.OPEN);
    }

    /// <summary>Nothing of it holds in the next zone.</summary>
    void IZoneEntry.OnZoneEnter() => m_dicContentState.Clear();
}
