using Ardo.Content;
using Ardo.Data;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_define;
using zone_meta;

namespace Ardo.Social;

// The button to leave the party, and the menu of actions for a selected member.
public sealed partial class GameBoardParty
{
    const int WAITS = 900981354, LEAVE_TITLE = 21134, LEAVE_QUEST = 21135, YES = 57104, NO = 56030, SHAPE = 84747, TO_CHANNEL = 83137, NOT_THERE = 900979972,
        ENTRY = 46, MARGIN = 16;

    public Node m_objMenu = null!;

    /// <summary>The menu's background, which is as high as its buttons need.</summary>
    public Sprite m_sprMenu = null!;

    /// <summary>Travels to a member's zone. Never shown, because the map offers the same.</summary>
    public Button m_btnMove = null!;

    /// <summary>Switches to the channel of a member who is in the same zone but on another channel.</summary>
    public Button m_btnChannel = null!;

    public Label m_lbChannel = null!;
    public Button m_btnApplyFriend = null!, m_btnDelegate = null!, m_btnKickMember = null!;
    public Grid m_buttonGrid = null!;

    long m_lSelectedMemberDbId;

    /// <summary>Closes the menu. Returns whether it was open.</summary>
    public bool Close()
    {
        if (!m_objMenu.Active) return false;
        HideMenu();
        return true;
    }

    /// <param name="lCharcterDbId">Database id of the member; 0 closes the menu.</param>
    void SetMenu(long lCharcterDbId)
    {
        HideMenu();
        if (lCharcterDbId == 0 || Own is not { } own) return;
        m_lSelectedMemberDbId = lCharcterDbId;
        foreach (GameBoardPartyItem item in m_arrPartyItem) item.SetSelect(item.CharacterDbId == lCharcterDbId);
        m_btnMove.Active = false;
        m_btnDelegate.Active = m_btnKickMember.Active = own.IsLeader;
        PartyMember? member = Party.GetPartyMember(lCharcterDbId);
        m_btnChannel.Active = member?.IsOnOtherChannel == true;
        m_lbChannel.Text = LocalizeText.Translation(TO_CHANNEL, member?.ZoneChannelId);
        m_btnApplyFriend.DisabledReason = CommunityManager.FriendRequestProblem(lCharcterDbId);
        m_objMenu.Active = true;
        m_buttonGrid.Reposition();
        m_sprMenu.SetSize((int)m_sprMenu.Width, MARGIN + (m_buttonGrid.Node.Children.Count(button => button.Active) * ENTRY));
    }

    void HideMenu()
    {
        m_lSelectedMemberDbId = 0;
        foreach (GameBoardPartyItem item in m_arrPartyItem) item.SetSelect(false);
        m_objMenu.Active = false;
    }

    [Bound]
    void OnCreate()
    {
        if (IsInShape()) NetworkManager.Instance?.cq_party_create();
    }

    [Bound]
    void OnSearch()
    {
        if (IsInShape()) UIManager.Instance?.Open<PartySearchUI, UIEmptyParam>(eUI_TYPE.PartySearch, default);
    }

    /// <summary>Leaves the party. If a party quest is active, asks first, because the player loses the quest when he leaves.</summary>
    [Bound]
    void OnLeave()
    {
        if (MatchingManager.Instance?.IsWating == true) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(WAITS));
        else if (PartyManager.RunningPartyQuest is { } quest)
            MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.TwoButton, LocalizeText.Translation(LEAVE_TITLE), LocalizeText.Translation(LEAVE_QUEST, quest.Meta_name),
                () => NetworkManager.Instance?.cq_party_leave())
            {
                text1 = LocalizeText.Translation(YES), text2 = LocalizeText.Translation(NO),
            });
        else NetworkManager.Instance?.cq_party_leave();
    }

    [Bound]
    void OnShowDetail() => Do(id => NetworkManager.Instance?.cq_zone_other_character_info(0, id));

    [Bound]
    void OnFollow() => Do(id =>
    {
        if (Party.GetPartyMember(id) is { IsOnOtherChannel: true } member) NetworkManager.Instance?.cq_local_channel_enter((int)member.ZoneChannelId);
    });

    [Bound]
    void OnMove() => Do(id =>
    {
        if (MatchingManager.Instance is null || Party.GetPartyMember(id) is not { IsConnected: true } member) return;
        if (!IsEnableCondition() || MetaTable.Instance.Get<zone_data>(member.ZoneMetaId) is not { } zone
            || !IsEnableZone(zone, DataManager.Instance.Player?.Level ?? 0, zone.Restraint_quest_id == 0 || QuestManager.IsComplete(zone.Restraint_quest_id)))
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NOT_THERE, Label.Escape(member.Nickname)));
        else if (QuestManager.IsPhaseQuest) QuestManager.CheckExitQuestAsk(() => MoveToPartyMemberZone(zone));
        else MoveToPartyMemberZone(zone);
    });

    /// <summary>Whether the player isn't waiting for a match. If he is, shows a warning.</summary>
    static bool IsEnableCondition()
    {
        bool waits = MatchingManager.Instance is { IsWating: true } or { IsMatching: true };
        if (waits) MatchingMenuGuard.WarningMatchingCancel();
        return !waits;
    }

    /// <summary>Whether a player can travel to the zone of a party member.</summary>
    internal static bool IsEnableZone(zone_data zone, int level, bool questDone) =>
        zone is { Type: AreaType_e.Town or AreaType_e.TownUnder or AreaType_e.Field, Hard_limit_usercount: > 1 } && level >= zone.Restraint_level && questDone;

    static void MoveToPartyMemberZone(zone_data zone)
    {
        if (zone.WarpPointLists is [var first, ..]) NetworkManager.Instance?.cq_move_warppoint(first, zone.Meta_id);
    }

    [Bound]
    void OnApplyFriend() => Do(id =>
    {
        if (Party.GetPartyMember(id) is { } member) CommunityManager.Instance.SendRequestFriend(id, 0, member.Nickname);
    });

    [Bound]
    void OnDelegateMaster() => Do(id => NetworkManager.Instance?.cq_party_change_member_grade(id));

    [Bound]
    void OnKickMember() => Do(PartyManager.KickMember);

    /// <summary>Whether the player isn't transformed into another unit. If he is, tells him that the action isn't possible.</summary>
    static bool IsInShape()
    {
        bool can = !(UnitManager.Instance?.PC?.p_UnitData[SyncVar.UNIT_META_ID_DISPLAY] > 0);
        if (!can) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(SHAPE));
        return can;
    }

    void Do(Action<long> deed)
    {
        long id = m_lSelectedMemberDbId;
        HideMenu();
        deed(id);
    }
}
