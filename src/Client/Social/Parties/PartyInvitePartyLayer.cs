using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Social;

/// <summary>Below the people to ask: how many the party is, and what that gives.</summary>
public sealed class PartyInvitePartyLayer : Component
{
    public Button m_btnDisband = null!;
    public Label m_lbPartyMemberCount = null!, m_lbPartyEffect = null!;
    public Node m_objEffect = null!;

    public void SetCurrentEffect()
    {
        m_btnDisband.isEnabled = GameBoardParty.Own is { IsLeader: true } && !DataManager.Instance.Access<Party>().IsFullParty;
        PartyEffect.ShowPresent(m_lbPartyMemberCount, m_lbPartyEffect);
    }

    [Bound]
    void OnDisband()
    {
        UIManager.Instance?.Close(eUI_TYPE.PartyInvite);
        NetworkManager.Instance?.cq_party_disband();
    }

    [Bound]
    void OnEffect() => m_objEffect.Active = true;
}
