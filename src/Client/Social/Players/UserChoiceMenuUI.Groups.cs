using Ardo.Content;
using Ardo.Data;
using Ardo.Guilds;
using Ardo.Net;
using Ardo.Progression;
using Ardo.Ui;
using Ardo.World;
using ardo_define;

namespace Ardo.Social;

// To ask him into the party, and a guild's master into the guild.
public sealed partial class UserChoiceMenuUI
{
    const int ASKED_ALONG = 23585, ASKED_INTO_GUILD = 900992486, GONE = 900992484;
    const int ROW = 52, NOT_NOW = 22200;

    public Button m_btnParty = null!, m_btnGuild = null!, m_btnDuel = null!;

    /// <summary>It grows for the button that only a guild's master has.</summary>
    public Widget m_widget = null!;

    int m_nHeight;

    /// <summary>While the field is open to everybody's blade there is no company; the player is told so.</summary>
    static bool IsHunt => PvpManager.Instance?.IsPlayFieldPvpEvent(bWithNotice: true) == true;

    void InitializeGroups() => m_nHeight = (int)m_widget.Height;

    void SetGroups(UnitData other)
    {
        Party party = DataManager.Instance.Access<Party>();
        m_btnParty.isEnabled = party.GetPartyMember(DataManager.Instance.Player?.PcDbId ?? 0)?.IsLeader == true && !party.IsFullParty && !party.IsMyPartyMember(other.PcDbId)
            && PartyManager.Instance?.GetRefuseUsers().Any(refusal => refusal.nInstantId == other.InstantID) != true;
        bool master = GuildManager.IsMaster(GuildManager.GetMyMemberInfo(GuildManager.Instance?.GuildInfo)?.Grade ?? 0);
        m_btnGuild.Active = master;
        m_btnGuild.isEnabled = other.GuildDbId == 0;
        m_btnDuel.isEnabled = MatchingManager.Instance?.IsMatching != true && DataManager.Instance.Access<Data.World>().ZoneMetaData is { Pvp: true } && ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Colosseum_Duel);
        m_widget.Height = m_nHeight + (master ? ROW : 0);
    }

    [Bound]
    void OnClickParty()
    {
        if (IsHunt) return;
        SelfClose();
        NetworkManager.Instance?.cq_party_invite(0, m_nOtherInstantId);
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(ASKED_ALONG, Label.Escape(m_strOtherInstantName)));
    }

    [Bound]
    void OnClickPvp()
    {
        if (IsHunt) return;
        SelfClose();
        if (UnitManager.Instance?.GetUnit(m_nOtherInstantId) is not { } unit || unit.p_UnitState.IsDead() || PvpManager.IsPvpPC()) MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.OneButton, "", LocalizeText.Translation(NOT_NOW)));
        else PvpManager.SetRequest(m_nOtherInstantId);
    }

    [Bound]
    void OnClcikGuild()
    {
        SelfClose();
        bool there = UnitManager.Instance?.GetUnit(m_nOtherInstantId) is not null;
        if (there) NetworkManager.Instance?.cq_guild_join_invite(m_nOtherInstantId, 0);
        InGameNoticeUI.ShowFeedbackMessage(there ? LocalizeText.Translation(ASKED_INTO_GUILD, Label.Escape(m_strOtherInstantName)) : LocalizeText.Translation(GONE));
    }
}
