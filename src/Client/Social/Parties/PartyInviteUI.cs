/*
 * Joins the player list and the party panel in one window. Set prepares both for a party or a
 * room, while messages and refreshes that arrive later are passed on to the layer concerned.
 */
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Social;

/// <summary>The window to invite players to the party, or to a waiting room of the time-space garden.</summary>
public sealed class PartyInviteUI : UIBase2D, IUIParam<PartyInviteParam>
{
    const int TITLE = 50567, NOBODY = 50571, ROOM_TITLE = 900977425, NOBODY_FOR_ROOM = 900977426;

    public PartyInviteBaseLayer m_currentLayer = null!;
    public PartyInvitePartyLayer m_partyLayer = null!;
    public Label m_lbTitle = null!, m_lbNone = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.PartyInvite;

    public override void Initialize()
    {
        On<Message.PartyInviteRefresh>(message => m_currentLayer.SetData(message.eCategory, message.listData));
        // No list is passed because SetData reads the guild's members itself; it ignores the call
        // while another tab is open.
        On<Message.GuildOwnChange>(() => m_currentLayer.SetData(PartyInviteBaseLayer.eCATEGORY.Guild, null));
        On<Message.PartyInviteEffect>(m_partyLayer.SetCurrentEffect);
    }

    public void Set(PartyInviteParam param)
    {
        m_partyLayer.Node.Active = !param.IsTimeSpace;
        m_partyLayer.m_objEffect.Active = false;
        m_partyLayer.SetCurrentEffect();
        m_lbTitle.Text = LocalizeText.Translation(param.IsTimeSpace ? ROOM_TITLE : TITLE);
        m_lbNone.Text = LocalizeText.Translation(param.IsTimeSpace ? NOBODY_FOR_ROOM : NOBODY);
        // Must follow the line above: Open stores the label's current text and uses it again
        // whenever a list is empty.
        m_currentLayer.Open(m_lbNone, param.IsTimeSpace);
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        m_currentLayer.RefreshList();
    }

    [Bound]
    void OnRefreshList() => m_currentLayer.RequestData();
}
