/*
 * Opening the window clears the list and requests parties from the server. Rows appear only when a
 * PartySearchRefresh message reaches the handler registered in Initialize, and the refresh button
 * just repeats the request.
 */
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Social;

/// <summary>Lists parties that can be joined.</summary>
public sealed class PartySearchUI : UIBase2D, IUIParam<UIEmptyParam>
{
    const int SHOWN = 12;

    public Label m_lbPartyMemberCount = null!, m_lbPartyEffect = null!;
    public Node m_objEffect = null!;
    public RowPool<PartySearchUI_Item.Data> m_Grid = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.PartySearch;

    public override void Initialize() => On<Message.PartySearchRefresh>(message => m_Grid.Fill(message.listData));

    public void Set(UIEmptyParam param)
    {
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        m_objEffect.Active = false;
        PartyEffect.ShowPresent(m_lbPartyMemberCount, m_lbPartyEffect);
        m_Grid.Fill([]);
        // Hidden after the list is emptied, since an empty list here only means that no result has
        // arrived yet.
        m_Grid.m_empty?.Active = false;
        OnClickRefresh();
    }

    [Bound]
    void OnClickRefresh() => NetworkManager.Instance?.cq_party_list(0, SHOWN);

    [Bound]
    void OnClickEffect() => m_objEffect.Active = true;
}
