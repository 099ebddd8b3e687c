using Ardo.Content;
using Ardo.Data;
using Ardo.Guilds;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using ardo_define;

namespace Ardo.Social;

// The buttons to invite the other player to the party, to the guild or to a duel.
public sealed partial class UserChoiceMenuUI
{
    const int FOUND_FIRST = 83124, LEADER_ASKS = 83125, IS_ALONG = 83126, IS_FULL = 21107, SAID_NO = 83127, HAS_GUILD = 83128, NO_DUEL_HERE = 83129,
        IS_MATCHING = 901022951;
    const int GONE = 900992484;
    const int ROW = 52, NOT_NOW = 22200;

    public Button m_btnParty = null!, m_btnGuild = null!, m_btnDuel = null!;

    /// <summary>The menu's background. It is higher if the button for the guild is shown.</summary>
    public Widget m_widget = null!;

    int m_nHeight;

    /// <summary>Whether the field PvP event is running, during which there are no parties. If it is, tells the player so.</summary>
    static bool IsHunt => PvpManager.IsPlayFieldPvpEvent(bWithNotice: true);

    void InitializeGroups() => m_nHeight = (int)m_widget.Height;

    void SetGroups(UnitData other)
    {
        m_btnParty.DisabledReason = Words(PartyInviteProblem(other), other.UnitName);
        bool master = GuildManager.IsMaster(GuildManager.GetMyMemberInfo(GuildManager.Instance?.GuildInfo)?.Grade ?? 0);
        m_btnGuild.Active = master;
        m_btnGuild.DisabledReason = Words(other.GuildDbId == 0 ? 0 : HAS_GUILD, other.UnitName);
        m_btnDuel.DisabledReason = !ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Colosseum_Duel)
            ? ContentsOpenManager.Instance.GetNotContentsOpenMessage(DisplayUIType_e.Colosseum_Duel)
            : Words(MatchingManager.Instance?.IsMatching == true ? IS_MATCHING
                : DataManager.Instance.Access<Data.World>().ZoneMetaData is { Pvp: true } ? 0 : NO_DUEL_HERE, "");
        m_widget.Height = m_nHeight + (master ? ROW : 0);
    }

    /// <summary>Returns the text id of the reason why the other player can't be invited to the party; 0 if he can. Only the leader can invite.</summary>
    static int PartyInviteProblem(UnitData other)
    {
        Party party = DataManager.Instance.Access<Party>();
        return !party.IsParty ? FOUND_FIRST
            : party.GetPartyMember(DataManager.Instance.Player?.PcDbId ?? 0)?.IsLeader != true ? LEADER_ASKS
            : party.IsMyPartyMember(other.PcDbId) ? IS_ALONG
            : party.IsFullParty ? IS_FULL
            : PartyManager.Instance?.GetRefuseUsers().Any(refusal => refusal.nInstantId == other.InstantID) == true ? SAID_NO : 0;
    }

    static string Words(int text, string name) => text == 0 ? "" : LocalizeText.Translation(text, Label.Escape(name));

    [Bound]
    void OnClickParty()
    {
        if (IsHunt) return;
        SelfClose();
        PartyManager.Instance?.Invite(0, m_nOtherInstantId, m_strOtherInstantName);
    }

    [Bound]
    void OnClickPvp()
    {
        if (IsHunt) return;
        SelfClose();
        if (UnitManager.Instance?.GetUnit(m_nOtherInstantId) is not { } unit || unit.p_UnitState.IsDead() || PvpManager.IsPvpPC())
            MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.OneButton, "", LocalizeText.Translation(NOT_NOW)));
        else PvpManager.SetRequest(m_nOtherInstantId);
    }

    [Bound]
    void OnClcikGuild()
    {
        SelfClose();
        if (UnitManager.Instance?.GetUnit(m_nOtherInstantId) is not null) NetworkManager.Instance?.cq_guild_join_invite(m_nOtherInstantId, 0);
        else InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(GONE));
    }
}
