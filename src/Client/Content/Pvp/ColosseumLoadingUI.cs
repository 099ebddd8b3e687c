/*
 * Fills two columns with the players when the window opens, and closes it once the match is past
 * the Wait step. OnOpen combines the members from Matching with the zone's guildwar_data row,
 * which gives the type, title and description. Both subscriptions in Initialize end in CloseAt.
 */
using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using ardo_define_guild;
using ardo_msg_define;
using guildwar_meta;

namespace Ardo.Content;

/// <summary>The loading screen of a match, with all players. It stays until the countdown.</summary>
public class ColosseumLoadingUI : UIBase2D
{
    public RowPool<match_member_info> m_SlotsA = null!, m_SlotsB = null!;
    public Label m_lbTitle = null!, m_lbText = null!;

    /// <summary>The background for matches with two teams, and the one for practice and for matches without teams.</summary>
    public Node m_objTeams = null!, m_objPracticeInfo = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ColosseumLoading;

    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;

    public override void Initialize()
    {
        SetIgnoreHide(true);
        On<Message.ColosseumUpdateStep>(message => CloseAt(message.eStep));
        // Checks the step again when loading ends, because the match may already be running, for
        // example after a reconnect.
        On<Message.SystemLoadingEnd>(_ => CloseAt(PvpManager.Instance?.Processor?.ProcessStep ?? default));
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        Matching members = DataManager.Instance.Access<Matching>();
        guildwar_data? row = MetaTable.Instance.Get<guildwar_data>(DataManager.Instance.Access<Data.World>().ZoneMetaData?.Zone_ex_meta_id ?? 0);
        // OfType drops the null entries, so that only existing members get a slot.
        match_member_info[] blue = [.. Enumerable.Range(0, members.GetColossumBlueMemberCount()).Select(members.GetColossumBlueMember)
            .OfType<match_member_info>()];
        match_member_info[] red = [.. Enumerable.Range(0, members.GetColossumRedMemberCount()).Select(members.GetColossumRedMember)
            .OfType<match_member_info>()];
        // A missing row counts as a match with teams, because null differs from
        // ColosseumFreeForAll.
        bool teams = row?.Guild_war_type != GuildWarType_e.ColosseumFreeForAll;
        m_objTeams.Active = teams && row?.Guild_war_type != GuildWarType_e.Bot_Dualmatch;
        m_objPracticeInfo.Active = !m_objTeams.Active;
        // Without teams, the players are spread over both columns.
        m_SlotsA.Fill(teams ? blue : [.. blue.Where((_, i) => i % 2 == 0)]);
        // Here all players come from the blue list: of eight, indexes 0, 2, 4 and 6 go to the
        // first column and 1, 3, 5 and 7 to the second.
        m_SlotsB.Fill(teams ? red : [.. blue.Where((_, i) => i % 2 == 1)]);
        (m_lbTitle.Text, m_lbText.Text) = (row?.Title ?? "", row?.Description ?? "");
    }

    void CloseAt(Event_Zone_Step_e step)
    {
        if (step > Event_Zone_Step_e.Wait) SelfClose();
    }
}
