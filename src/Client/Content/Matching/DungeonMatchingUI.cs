/*
 * Shows the search in one of two layouts, chosen by the zone's type: dungeons get member icons
 * with vote and recruit buttons, other zones a time bar and a countdown in the title. Opening the
 * window clears the cancel flag, fills the window and starts the coroutine that cancels when the
 * time is up. The state is read from Party and Matching at each update, while votes and cancels go
 * through MatchingManager, whose End later sends the request to enter alone.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_chatting;
using ardo_msg_matching;
using zone_meta;

namespace Ardo.Content;

/// <summary>Shows the running search for other players. If nobody is found, the player may enter some dungeons alone.</summary>
public sealed class DungeonMatchingUI : UIBase2D, IUIParam<UIEmptyParam>
{
    const int MAX_MATCHING_COUNT = 4;
    const float MAX_PROGRESS_TIME = 600;
    const int READY = 52004, ALONE = 83131, ALONE_SOON = 83132, COMING = 21126, JUST_US = 86124;

    public Label m_lbTitle = null!, m_lbVote = null!, m_MatchingText = null!;
    public Button m_btnVote = null!, m_btnCancel = null!, m_btnCenterCancel = null!, m_btnRecruit = null!;
    public Bar m_pbTime = null!;
    public RowPool<TeamMember?> m_listMatchingIcon = null!;

    string m_MatchingName = "";
    bool m_IsDungeon, m_reqMatchingCancel;

    static RunRequest? Search => DataManager.Instance.Access<Party>().Search;

    static zone_data? Zone => MetaTable.Instance.Get<zone_data>(Search?.ZoneMetaId ?? 0);

    /// <summary>
    /// True only for a nest while the search is marked single and isn't recruited, so it can change
    /// whenever the server reports the team.
    /// </summary>
    static bool CanGoAlone => MatchingManager.StepForSinglePlay is not null;

    /// <summary>Whether all members found so far belong to the player's party, which may then enter without others.</summary>
    static bool IsJustUs => Search is { IsSingle: false } && DataManager.Instance.Access<Matching>() is var team
        && Enumerable.Range(0, team.GetMatchingMemberCount())
            .All(i => DataManager.Instance.Access<Party>().Members.Any(member => member.Nickname == team.GetMatchingMember(i)?.Name));

    /// <summary>Seconds until the player may enter alone.</summary>
    static double Wait => (Search?.AloneFrom ?? 0) - Clock.WallTime;

    public override eUI_TYPE GetUIType() => eUI_TYPE.DungeonMatching;

    public void Set(UIEmptyParam param)
    {
    }

    public override eBACK_TYPE Back()
    {
        OnClickCancel();
        return eBACK_TYPE.TRUE;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        // The window opens hidden if a menu or popup is open.
        if (PlayerAttention.IsWindowOpen) Hide(true);
        m_reqMatchingCancel = false;
        UpdateInfo();
        StartRoutine(coUpdateTime());
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        UpdateInfo();
    }

    void UpdateInfo()
    {
        // Without a zone this is false, which selects the layout with the time bar.
        m_IsDungeon = Zone?.Type == AreaType_e.Dungeon;
        // Keeps the last title if the zone can no longer be found.
        m_lbTitle.Text = m_MatchingName = Zone is { } zone ? MatchingManager.TitleOf(zone) : m_MatchingName;
        m_btnVote.Active = m_btnCancel.Active = m_btnRecruit.Active = m_listMatchingIcon.Node.Active = m_IsDungeon;
        m_btnCenterCancel.Active = m_MatchingText.Active = m_pbTime.Active = !m_IsDungeon;
        m_listMatchingIcon.Fill(Enumerable.Range(0, MAX_MATCHING_COUNT).Select(DataManager.Instance.Access<Matching>().GetMatchingMember));
        ShowVote();
    }

    void ShowVote()
    {
        Matching team = DataManager.Instance.Access<Matching>();
        TeamMember? own = Enumerable.Range(0, team.GetMatchingMemberCount()).Select(team.GetMatchingMember)
            .FirstOrDefault(member => member?.Name == DataManager.Instance.Player?.UnitName);
        // One button, two uses: for entering alone it unlocks when the wait is over, otherwise it
        // stays enabled until the player's own vote is known. A player not found in the team
        // counts as not having voted.
        m_btnVote.isEnabled = CanGoAlone ? Wait <= 0 : own?.Vote is null or MatchingTeamMemberVote_e.Wait;
        // The cast cuts off the fraction, so 1 is added: 4.2 seconds left reads 5, and 0 is never
        // shown while the button is locked.
        m_lbVote.Text = !CanGoAlone ? LocalizeText.Translation(IsJustUs ? JUST_US : READY) : Wait > 0 ? LocalizeText.Translation(ALONE_SOON, (int)Wait + 1)
            : LocalizeText.Translation(ALONE);
    }

    /// <summary>Cancels the search after <see cref="MAX_PROGRESS_TIME"/> seconds.</summary>
    IEnumerator coUpdateTime()
    {
        for (float left = MAX_PROGRESS_TIME; left > 0; left -= Clock.RealDelta)
        {
            m_pbTime.Value = left / MAX_PROGRESS_TIME;
            if (!m_IsDungeon) m_lbTitle.Text = $"{m_MatchingName} ({UiFormat.Clock(left)})";
            // The wait runs out without a message from the server, so button and seconds are
            // updated every frame.
            if (CanGoAlone) ShowVote();
            yield return null;
        }
        RequestCancel(RunRequest.eEnd.TooLong);
    }

    void RequestCancel(RunRequest.eEnd end)
    {
        // Only the first cancel counts. Otherwise a later timeout could replace GoesAlone as the
        // reason, and MatchingManager.End would not request the entry alone.
        if (m_reqMatchingCancel) return;
        m_reqMatchingCancel = true;
        MatchingManager.Cancel(end);
    }

    [Bound]
    void OnClickVote()
    {
        if (CanGoAlone)
        {
            // The running search has to end first; the entry is requested only in
            // MatchingManager.End.
            RequestCancel(RunRequest.eEnd.GoesAlone);
            return;
        }
        MatchingManager.MatchingVote(true);
        // Blocks a second vote until the next update sets the button from the stored vote.
        m_btnVote.isEnabled = false;
        if (Zone is { } zone) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(COMING, MatchingManager.TitleOf(zone)));
    }

    [Bound]
    void OnClickCancel()
    {
        // The vote isn't covered by the cancel flag, so it is sent even if a cancel is already
        // under way.
        MatchingManager.MatchingVote(false);
        RequestCancel(RunRequest.eEnd.GivenUp);
    }

    /// <summary>Posts a recruitment message in the chat.</summary>
    [Bound]
    void OnClickRecruit() => NetworkManager.Instance?.cq_chatting("", "", ChattingType_e.Recruit, LocalizeText.GetLanguage(LocalizeText.ms_Language),
        Zone?.Meta_id ?? 0, 0, 0, DataManager.Instance.Access<Matching>().GetMatchingMemberCount());
}
