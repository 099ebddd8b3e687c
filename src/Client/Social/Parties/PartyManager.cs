using Ardo.Combat;
using Ardo.Data;
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;
using Ardo.World;
using ability_meta;
using ardo_msg;
using ardo_msg_party;
using buff_meta;
using result_code;

namespace Ardo.Social;

/// <summary>Keeps the party up to date with the server, and tells the player the results of his requests.</summary>
public sealed partial class PartyManager : SingletonMB<PartyManager>
{
    const int FOUNDED = 57229, LEAD_GIVEN = 21105, SENT_AWAY = 21106, IS_FULL = 21107, DISBANDED = 21116, SEND_AWAY = 21104, TITLE = 50057;
    const int YOU_JOIN = 83140, HAS_JOINED = 83141, HAS_LEFT = 83142, NO_ANSWER = 83143, YOU_LEFT = 83144, WENT_ON = 83147;

    /// <summary>Whether the next update is about a party that the player has created.</summary>
    bool m_bCreate;

    static Party Model => DataManager.Instance.Access<Party>();

    /// <summary>Handles the result of a party command.</summary>
    public void ProcessCommand(Id_e ePacketId, ResultCode_e eResult)
    {
        UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
        if (eResult != ResultCode_e.SUCCESS)
        {
            ShowNoticeBox(eResult == ResultCode_e.PARTY_MEMBER_FULL ? LocalizeText.Translation(IS_FULL) : $"Error - Code : {eResult}");
            return;
        }
        switch (ePacketId)
        {
            case Id_e.cq_party_create:
                ShowNoticeBox(LocalizeText.Translation(FOUNDED));
                m_bCreate = true;
                break;
            case Id_e.cq_party_invite:
                ShowNoticeBox(m_strInvited);
                break;
            case Id_e.cq_party_apply:
                SayJoined();
                break;
            case Id_e.cq_party_disband or Id_e.cq_party_leave:
                if (ePacketId == Id_e.cq_party_leave) ShowNoticeBox(LocalizeText.Translation(YOU_LEFT));
                CancleDailyPartyQuest();
                MessageSender.Instance.QuestGameBoardShow(0);
                break;
            case Id_e.cq_party_change_member_grade:
                ShowNoticeBox(LocalizeText.Translation(LEAD_GIVEN));
                break;
        }
    }

    /// <summary>Forgets a refused request to create or join a party, so that the next update of the party isn't taken for its result.</summary>
    public void ClearPendingRequest() => m_bAccepted = m_bCreate = false;

    public void UpdatePartyInfo(long lPartyId, List<party_member_info> listMember, party_remove_member_reason eReason, int nPartyQuestMetaId)
    {
        TellNews(lPartyId, listMember);
        // Members of a party can't accept other invitations, so an open one is withdrawn.
        if (lPartyId > 0 && lPartyId != Model.PartyId)
            UIManager.Instance?.Get<RequestBoxUI>(eUI_TYPE.RequestMsgBox)?.Withdraw(RequestBoxUI.eRequestType.PartyInvite);
        Model.SetPartyId(lPartyId);
        Model.SetPartyMembers(listMember);
        Model.PartyQuestMetaId = nPartyQuestMetaId;
        UIManager.Instance?.Refresh(eUI_TYPE.PartyInvite);
        UIManager.Instance?.Refresh(eUI_TYPE.UserChoiceMenu);
        if (m_bCreate) MessageSender.Instance.PartyGameBoardShow();
        m_bCreate = false;
        // In a dungeon or match the list shows the player's team, so the message that he has joined a party waits until he is back.
        bool sayNow = m_bAccepted && Model.IsParty && DataManager.Instance.Access<Data.World>().IsFieldOrTown;
        m_bAccepted &= !sayNow && eReason == 0;
        if (sayNow) SayJoined();
        SayWhy(eReason);
        // If the player has left at his own request, the answer to that request has already switched the panel to the quest list.
        if (listMember.Count > 0 || eReason != party_remove_member_reason.leave) MessageSender.Instance.PartyGameBoardUpdate();
        UIManager.Instance?.Refresh(eUI_TYPE.WorldMap);
        MessageSender.Instance.GameUpdateMinimapIcon();
        MessageSender.Instance.GameUpdateUnitNameColor();
        MessageSender.Instance.PartyGameBoardCount();
        MessageSender.Instance.PartyInviteEffect();
        AskAlong(nPartyQuestMetaId);
        foreach (party_member_info member in listMember) BuffManager.UpdateBuffInfoUI(member.Instant_id);
        if (UnitManager.Instance?.PC is { } player) BuffManager.UpdateBuffInfoUI(player.p_UnitData.InstantID);
    }

    /// <summary>
    /// Tells the player who has joined or left, and who hasn't answered an invitation. Not in dungeons and matches, where the list of members changes with each
    /// run.
    /// </summary>
    void TellNews(long party, List<party_member_info> now)
    {
        if (party <= 0 || party != Model.PartyId || !DataManager.Instance.Access<Data.World>().IsFieldOrTown) return;
        foreach (party_member_info member in now)
            if (member.Grade != party_member_grade_e.Invited && Model.GetPartyMemberState(member.Pc_db_id) != Party.eMEMBER_STATE.Joined)
                Tell(HAS_JOINED, member.Name ?? "");
        foreach (PartyMember member in Model.Members.Where(member => !now.Exists(other => other.Pc_db_id == member.CharacterDbId)))
            if (member.Grade != party_member_grade_e.Invited) Tell(HAS_LEFT, member.Nickname);
            else if (GameBoardParty.Own?.IsLeader == true && !m_RefuseCharacters.Exists(refusal => refusal.lCharacterDbId == member.CharacterDbId))
                Tell(NO_ANSWER, member.Nickname);
    }

    /// <summary>Tells the player whose party he has joined. If he is the leader himself, as in a party of bots, the text names another member.</summary>
    static void SayJoined() => Tell(YOU_JOIN,
        Model.Members.Where(member => member != GameBoardParty.Own).OrderByDescending(member => member.IsLeader).FirstOrDefault()?.Nickname ?? "");

    static void Tell(int text, string name) => ShowNoticeBox(LocalizeText.Translation(text, Label.Escape(name)));

    /// <summary>Removes a member after a confirmation.</summary>
    public static void KickMember(long lMemberDbId)
    {
        if (Model.GetPartyMember(lMemberDbId) is { } member)
            MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(TITLE), LocalizeText.Translation(SEND_AWAY, Label.Escape(member.Nickname)),
                () => NetworkManager.Instance?.cq_party_remove_member(lMemberDbId));
    }

    /// <summary>Returns the party buff in hundredths of a percent. It grows with the number of members.</summary>
    public static int GetPartyBuffEffect()
    {
        int others = Model.GetLoginPartyUserCount(exceptMe: false) - 1;
        return others < 1 || PartyBuffLevels is not { Count: > 0 } levels ? 0 : EffectOf(levels[Math.Min(others, levels.Count) - 1]);
    }

    internal static List<BuffLevelData> PartyBuffLevels => MetaTable.Instance.Get<buff_data>(ConfigManager.Instance.config.party_buff)?.Level_data_list ?? [];

    internal static int EffectOf(BuffLevelData level) => MetaTable.Instance.Get<ability_data>(level.Ability_meta_id)?.Value01 ?? 0;

    public static void ShowNoticeBox(string strMessage) => InGameNoticeUI.ShowFeedbackMessage(strMessage);

    /// <summary>Clears the party and the list of refusals. If the server is looking for other players, the search continues in the next zone.</summary>
    public void Release()
    {
        m_RefuseCharacters.Clear();
        Model.ResetParty();
        if (Model.Search is not { Step: RunRequest.eStep.Runs }) Model.Search = null;
    }

    protected override void OnDestroyed()
    {
        Debug.Log("========== PartyManager Destroy Start ==========");
        Release();
        Debug.Log("========== PartyManager Destroy End ==========");
    }

    static void SayWhy(party_remove_member_reason eReason)
    {
        if (eReason == party_remove_member_reason.remove) ShowNoticeBox(LocalizeText.Translation(SENT_AWAY));
        if (eReason == party_remove_member_reason.timeout) ShowNoticeBox(LocalizeText.Translation(WENT_ON));
        if (eReason != party_remove_member_reason.disband) return;
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.Loading) != true) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(DISBANDED));
        CancleDailyPartyQuest();
    }
}
