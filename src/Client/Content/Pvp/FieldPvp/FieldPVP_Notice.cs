using Ardo.Combat;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using money_meta;

namespace Ardo.Content;

/// <summary>Shows the time until the PK zone at the player's location opens or closes, and the currency and points that he has gained there.</summary>
public sealed class FieldPVP_Notice : Component
{
    const int OPENING = 0, OPEN = 1;

    public Node m_objRoot = null!;

    /// <summary>The layouts before the opening and while the zone is open.</summary>
    public List<Node> m_twRoots = [];

    public Label m_lblCost = null!, m_lblWantedPoint = null!, m_lblRemainOpenTime = null!, m_lblRemainCloseTime = null!;

    readonly MessageSubscriptions m_messages = new();

    int m_prevWantedPoint;

    protected override void OnCreated()
    {
        Hide();
        m_messages.On<Message.FieldPVPAreaNotice>(OnMessageNotice).On<Message.FieldPVPGetPoint>(OnGetPoint);
        // The timer of a duel and the boss gauge use the same place, so the notice is moved off the screen while either is visible.
        Watch(() => !WaitManager.WaitTypeCheck(eUI_TYPE.FieldPvpInfo, eUI_TYPE.BossHp), taken =>
            m_objRoot.LocalPosition = taken ? UIManager.HIDE_POS : default);
    }

    protected override void OnDestroyed() => m_messages.Release();

    [Bound]
    void OnClick_ShowPopup() => UIManager.Instance?.Open(eUI_TYPE.FieldPVPListPopup);

    void OnMessageNotice(Message.FieldPVPAreaNotice message)
    {
        if (message.itemData is { getNearestActiveInfo: not null } item) Show(item);
        else Hide();
    }

    void Show(FieldPvpItemData item)
    {
        if (item.getNearestActiveInfo is not { } info)
        {
            Hide();
            return;
        }
        bool open = info.Open_time <= TimeManager.ServerTicks;
        // After login the player's currencies may arrive later than the first notice, so the amount is updated here, too.
        if (m_prevWantedPoint == 0) m_lblCost.Text = Coins;
        Node face = m_twRoots[open ? OPEN : OPENING];
        if (!face.ActiveInTree) WidgetTween.Replay(face);
        foreach (Node one in m_twRoots) one.Active = one == face;
        m_objRoot.Active = true;
        if (open) Count(m_lblRemainCloseTime, info.Close_time, Hide);
        else Count(m_lblRemainOpenTime, info.Open_time, () => After(1, () => Show(item), realTime: true));
    }

    static void Count(Label label, long until, Action over) =>
        TimeManager.Instance.PlayFlowTime(TimeTickTypes.Seconds, label, until, left => label.Text = UiFormat.Clock(left), over);

    void Hide()
    {
        ResetPKPoint();
        TimeManager.Instance.StopFlowTime(m_lblRemainOpenTime);
        TimeManager.Instance.StopFlowTime(m_lblRemainCloseTime);
        m_objRoot.Active = false;
    }

    void ResetPKPoint()
    {
        m_prevWantedPoint = 0;
        m_lblCost.Text = Coins;
        m_lblWantedPoint.Text = "0";
    }

    void OnGetPoint(Message.FieldPVPGetPoint message)
    {
        int more = message.wanted_reward_point - m_prevWantedPoint;
        m_prevWantedPoint = message.wanted_reward_point;
        if (message.reward_point != 0) m_lblCost.Text = Coins + Change(message.reward_point);
        if (more != 0) m_lblWantedPoint.Text = $"{UiFormat.Number(message.wanted_reward_point)}{Change(more)}";
    }

    static string Coins => UiFormat.Number(GameDataFunc.GetMoneyValue(money_type_e.honor_coin));

    static string Change(int by) => $"({StatArrow.GetArrowStateColorTag(by, bPlus: true)}{UiFormat.Number(by)}[-])";
}
