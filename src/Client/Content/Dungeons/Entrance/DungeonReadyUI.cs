/*
 * Shows the confirmation window for a found team and turns the player's answer into a vote or a
 * cancellation. Opening it resets the buttons and starts a routine that fills the time bar.
 * Confirming sends the vote but leaves the window open with both buttons hidden, while declining
 * sends the cancel request and closes it. The back key and the timeout both decline through the
 * same method as the cancel button.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Options;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_matching;

namespace Ardo.Content;

/// <summary>Asks the player to confirm after a successful matching. He has 15 seconds.</summary>
public sealed class DungeonReadyUI : UIBase2D
{
    const int COMING = 21914, WAITING = 21915, FULL = 4;
    const float TIME = 15;

    public Label m_lbMessage = null!;
    public RowPool<TeamMember?> m_listMatchingIcon = null!;
    public Node m_objRewardNotice = null!;
    public Bar m_progressTime = null!;
    public Button m_btnOk = null!, m_btnCancel = null!;

    /// <summary>
    /// Set once the vote is sent, so that neither the back key nor the timeout cancels a confirmed
    /// matching. OnOpen clears it for the next matching.
    /// </summary>
    bool onAccept;

    public override eUI_TYPE GetUIType() => eUI_TYPE.DungeonReady;

    /// <summary>The back key closes an open menu or popup first. Then it declines, unless the player has confirmed.</summary>
    public override eBACK_TYPE Back()
    {
        if (PlayerAttention.IsWindowOpen) return eBACK_TYPE.SKIP;
        if (onAccept) return eBACK_TYPE.FALSE;
        OnClickCancel();
        return eBACK_TYPE.TRUE;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        onAccept = false;
        m_lbMessage.Text = LocalizeText.Translation(COMING);
        m_btnOk.Active = m_btnCancel.Active = true;
        UpdateInfo();
        StartRoutine(coUpdateTimer());
        SoundManager.Instance?.PlayShotUI(SoundManager.eSOUND_TYPE_UI.DungeonReady);
        if (DataManager.Instance.Access<SystemOption>().NestVibration) NativeManager.PlayVibration();
    }

    protected override void OnRefresh() => UpdateInfo();

    void UpdateInfo()
    {
        Matching team = DataManager.Instance.Access<Matching>();
        // The pool gets four entries whatever the team size, because the row type allows null for
        // a slot.
        m_listMatchingIcon.Fill(Enumerable.Range(0, FULL).Select(team.GetMatchingMember));
        m_objRewardNotice.Active = team.GetMatchingMemberCount() < FULL;
    }

    /// <summary>Shows the remaining time, and declines if the player doesn't answer in time.</summary>
    IEnumerator coUpdateTimer()
    {
        // The bar runs from 0 to 1 in wall-clock time: 6 seconds after opening, it stands at 6 /
        // 15 = 0.4.
        for (double begun = Clock.WallTime; Clock.WallTime - begun <= TIME;)
        {
            m_progressTime.Value = (float)((Clock.WallTime - begun) / TIME);
            yield return null;
        }
        if (!onAccept) OnClickCancel();
    }

    [Bound]
    void OnClickOk()
    {
        m_lbMessage.Text = LocalizeText.Translation(WAITING);
        m_btnOk.Active = m_btnCancel.Active = false;
        MatchingManager.MatchingVote(true);
        onAccept = true;
    }

    [Bound]
    void OnClickCancel()
    {
        NetworkManager.Instance?.cq_matching_cancel(0);
        SelfClose();
    }
}
