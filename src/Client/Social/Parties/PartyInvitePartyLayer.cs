using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Social;

/// <summary>Beside the people to ask: how many the party is, and what that gives.</summary>
public sealed class PartyInvitePartyLayer : PartyInviteBaseLayer
{
    public Button m_btnDisband = null!;
    public Label m_lbPartyMemberCount = null!, m_lbPartyEffect = null!;
    public Node m_objEffect = null!;

    static Party Party => DataManager.Instance.Access<Party>();

    public override void Open(Label none, bool room)
    {
        base.Open(none, room);
        m_objEffect.Active = false;
        SetCurrentEffect();
    }

    public void SetCurrentEffect()
    {
        m_btnDisband.isEnabled = Party.GetPartyMember(DataManager.Instance.Access<Data.Account>().CharacterDbID) is { IsLeader: true };
        PartyEffect.ShowPresent(m_lbPartyMemberCount, m_lbPartyEffect);
    }

    [Bound]
    void OnDisband()
    {
        Node.GetAbove<UIBase2D>()?.SelfClose();
        NetworkManager.Instance?.cq_party_disband();
    }

    [Bound]
    void OnEffect() => m_objEffect.Active = true;
}
