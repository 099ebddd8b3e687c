using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Social;

/// <summary>The lower part of the invitation window: the size of the party, its buff, and the button to disband it.</summary>
public sealed class PartyInvitePartyLayer : Component
{
    const int LEADER_PARTS = 83146, IS_FULL = 83136, PART_WAYS = 83115, ENDS_FOR_ALL = 21143;

    public Button m_btnDisband = null!;
    public Label m_lbPartyMemberCount = null!, m_lbPartyEffect = null!;
    public Node m_objEffect = null!;

    public void SetCurrentEffect()
    {
        m_btnDisband.DisabledReason = GameBoardParty.Own is not { IsLeader: true } ? LocalizeText.Translation(LEADER_PARTS)
            : DataManager.Instance.Access<Party>().IsFullParty ? LocalizeText.Translation(IS_FULL) : "";
        PartyEffect.ShowPresent(m_lbPartyMemberCount, m_lbPartyEffect);
    }

    /// <summary>Disbands the party. If a party quest is active, asks first, because all members lose the quest.</summary>
    [Bound]
    void OnDisband()
    {
        if (PartyManager.RunningPartyQuest is not { } quest) Disband();
        else MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(PART_WAYS), LocalizeText.Translation(ENDS_FOR_ALL, quest.Meta_name), Disband);
    }

    static void Disband()
    {
        UIManager.Instance?.Close(eUI_TYPE.PartyInvite);
        NetworkManager.Instance?.cq_party_disband();
    }

    [Bound]
    void OnEffect() => m_objEffect.Active = true;
}
