using Ardo.Data;
using Ardo.Ui;
using static Ardo.Combat.InGameInfoContent;

namespace Ardo.Combat;

/// <summary>Stores which parts of the main screen are hidden or disabled, and manages the shortcut buttons.</summary>
public sealed partial class InGameInfoContentManager : Singleton<InGameInfoContentManager>, IZoneEntry
{
    /// <summary>Parts that are disabled while the character is transformed.</summary>
    static readonly eTYPE[] s_BodyOnly = [eTYPE.MENU, eTYPE.CHRACTER_INFO, eTYPE.VEHICLE, eTYPE.GESTURE, eTYPE.MAP];

    readonly Dictionary<eTYPE, eSTATE> m_dicContentState = [];
    readonly Dictionary<eTYPE, InGameInfoContentComponent> m_dicContent = [];

    /// <summary>Registers a part and applies its present state, because the screen may be created anew after a state was set.</summary>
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

    /// <summary>Disables some parts and closes all menus when the character transforms. Does nothing in mini games, which set their own states.</summary>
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

    /// <summary>Resets all states: they apply to one zone only.</summary>
    void IZoneEntry.OnZoneEnter() => m_dicContentState.Clear();
}
