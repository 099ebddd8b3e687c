/*
 * Shows one window to both sides of a duel request, with buttons that depend on the player's role.
 * Set compares the player's id with the two ids and picks the role; SetInfo fills in the other
 * player and chooses what going back means. Every answer passes through End, which sends it and
 * closes the window. For the challenged player, coReject declines when the time is up.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Content;

/// <summary>
/// A request for a duel: the challenger waits for the answer, the other player accepts or declines. Without an answer the request is declined.
/// </summary>
public sealed class FieldPvpRequestUI : UIBase2D, IUIParam<FieldPvpRequestUI.FieldPvpRequestParam>
{
    const int MAX_REJECT_TIME = 15, QUESTION = 22207, WAITS = 22208;

    public Button m_btnAccept = null!, m_btnReject = null!, m_btnCancel = null!;
    public Sprite m_sprJopIcon = null!;
    public Label m_labelText = null!, m_labelRejectText = null!;
    public Node m_objBox = null!;

    int m_nChallengerNetworkId, m_nDefenderNetworkId;
    /// <summary>
    /// What Back sends: a rejection for the challenged player, a cancellation for the challenger.
    /// Null once an answer has been given.
    /// </summary>
    Action? m_actionDeny;
    Routine? m_coReject;

    public override eUI_TYPE GetUIType() => eUI_TYPE.FieldPvpRequest;

    public void Set(FieldPvpRequestParam param)
    {
        (m_nChallengerNetworkId, m_nDefenderNetworkId) = (param.ChallengeNetworkId, param.DefenderNetworkId);
        RequestBoxUI.Place(m_objBox, eUI_TYPE.RequestMsgBox);
        int own = UnitManager.Instance?.PC?.p_UnitData.InstantID ?? 0;
        if (own == m_nChallengerNetworkId) SetInfo(m_nDefenderNetworkId, bOther: false);
        else if (own == m_nDefenderNetworkId)
        {
            SetInfo(m_nChallengerNetworkId, bOther: true);
            // A repeated request doesn't restart the time limit.
            if (m_coReject is not { Done: false }) m_coReject = StartRoutine(coReject());
        }
        else SelfClose();
    }

    public override eBACK_TYPE Back()
    {
        // Cleared before the call, so that a further Back can't send a second answer.
        Action? deny = m_actionDeny;
        m_actionDeny = null;
        deny?.Invoke();
        return base.Back();
    }

    protected override void OnClose()
    {
        // Otherwise the time limit could still send a rejection after the player has accepted.
        m_coReject?.Stop();
        base.OnClose();
    }

    void SetInfo(int nNetworkId, bool bOther)
    {
        // If the other player's unit is unknown, the texts, buttons and deny action stay as they
        // were.
        if (UnitManager.Instance?.GetUnit(nNetworkId)?.p_UnitData is not { } unit) return;
        m_sprJopIcon.SpriteName = GameDataFunc.GetClassIconName(unit.JobType);
        m_labelText.Text = LocalizeText.Translation(QUESTION, unit.Level, Label.Escape(unit.UnitName));
        m_btnAccept.Active = m_btnReject.Active = bOther;
        m_btnCancel.Active = !bOther;
        m_actionDeny = bOther ? Reject : Cancel;
    }

    IEnumerator coReject()
    {
        double end = Clock.WallTime + MAX_REJECT_TIME;
        // The remaining time is taken from the clock, so late wake-ups don't add up. The label
        // runs from 14 to 0, and the rejection follows after about 15 seconds.
        for (int left = MAX_REJECT_TIME; left > 0; left = (int)Math.Round(end - Clock.WallTime))
        {
            m_labelRejectText.Text = LocalizeText.Translation(WAITS, left - 1);
            yield return Wait.RealSeconds(1);
        }
        Reject();
    }

    [Bound]
    void Accept() => End(network => network.cq_field_pvp_accept(m_nChallengerNetworkId, m_nDefenderNetworkId));

    [Bound]
    void Reject() => End(network => network.cq_field_pvp_reject(m_nChallengerNetworkId, m_nDefenderNetworkId));

    [Bound]
    void Cancel() => End(network => network.cq_field_pvp_ask_cancel(m_nChallengerNetworkId, m_nDefenderNetworkId));

    void End(Action<NetworkManager> say)
    {
        m_actionDeny = null;
        // Without a network manager nothing is sent, but the window still closes.
        if (NetworkManager.Instance is { } network) say(network);
        SelfClose();
    }

    public readonly record struct FieldPvpRequestParam(int ChallengeNetworkId, int DefenderNetworkId);
}
