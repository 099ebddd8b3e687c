using Ardo.Data;
using Ardo.Ui;
using unit_meta;

namespace Ardo.People;

/// <summary>Shows another player's invitation with the time left to answer. Without an answer it is rejected.</summary>
public sealed partial class RequestBoxUI : UIBase2D, IUIParam<RequestBoxUI.ParamBase>
{
    const int ASKS_INTO_PARTY = 21122, ASKS_ALONG = 21120, ASKS_INTO_GARDEN = 900977428, ASKS_FOR_TERRITORY_ALLY = 52000494, ASKS_FOR_COMPANY = 900992489;
    const int REJECT = 22208, PARTY = 21102, TOGETHER = 21123, GARDEN = 900977427, TERRITORY_ALLY = 52000490, GUILD = 900992479, NAME_AND_LEVEL = 21121;
    const float ABOVE = 120, BELOW = -137;

    public Label m_lbTitle = null!, m_lbSender = null!, m_lbMessage = null!, m_lbRejectName = null!, m_lbGuildName = null!;
    public Sprite m_sprSenderJobIcon = null!, m_sprGuildIcon = null!;
    public Bar m_sprTimerGauge = null!;
    public Button m_btnAccept = null!, m_btnReject = null!;
    public Node m_objBox = null!;

    ParamBase? m_param;
    Routine? m_coUpdateTime;

    /// <summary>The type of the open invitation; _BEGIN if there is none.</summary>
    public eRequestType PendingRequest => m_param?.eType ?? eRequestType._BEGIN;

    /// <summary>Who has sent the open invitation; empty if there is none.</summary>
    public string Sender => m_param?.strSenderNickname ?? "";

    public bool IsTimeSpaceRequest => PendingRequest == eRequestType.PartyTimeSpace;

    public override eUI_TYPE GetUIType() => eUI_TYPE.RequestMsgBox;

    public void Set(ParamBase param)
    {
        ReleaseTime();
        m_param = param;
        Place(m_objBox, eUI_TYPE.FieldPvpRequest);
        SetTypeData(param);
        m_coUpdateTime = StartRoutine(coUpdateTime(param.fTime));
    }

    public override eBACK_TYPE Back()
    {
        OnClickReject();
        return eBACK_TYPE.TRUE;
    }

    /// <summary>Rejects the invitation however the window is closed, because the sender waits for an answer.</summary>
    protected override void OnClose()
    {
        base.OnClose();
        Action? reject = m_param?.onRejectCallback;
        ReleaseTime();
        m_param = null;
        reject?.Invoke();
    }

    /// <summary>Accepts the invitation for a player who has agreed in another window.</summary>
    public void Accept() => OnClickAccept();

    /// <summary>Rejects the open invitation, for callers that need to show another one.</summary>
    public void RejectFromOut() => OnClickReject();

    /// <summary>Closes an invitation of this type without an answer; other invitations stay open.</summary>
    public void Withdraw(eRequestType type)
    {
        if (PendingRequest != type) return;
        m_param = null;
        SelfClose();
    }

    public void ReleaseTime()
    {
        m_coUpdateTime?.Stop();
        m_coUpdateTime = null;
    }

    /// <summary>Shows an invitation and rejects one that is still open.</summary>
    public static void OpenRequestWindow(ParamBase param)
    {
        UIManager.Instance?.Get<RequestBoxUI>(eUI_TYPE.RequestMsgBox)?.RejectFromOut();
        UIManager.Instance?.Open<RequestBoxUI, ParamBase>(eUI_TYPE.RequestMsgBox, param);
    }

    /// <summary>Positions an invitation below the other window if that is open, so that they don't overlap.</summary>
    public static void Place(Node question, eUI_TYPE other) => question.LocalPosition = new(0, UIManager.Instance?.IsOpenUI(other) == true ? BELOW : ABOVE, 0);

    void SetTypeData(ParamBase param)
    {
        unit_data? unit = MetaTable.Instance.Get<unit_data>(param.nSenderUnitMetaId);
        m_sprSenderJobIcon.SpriteName = unit is null ? "" : GameDataFunc.GetClassIconName(unit.JobType);
        bool guild = param is GuildParam;
        m_lbSender.Active = m_sprSenderJobIcon.Active = !guild;
        m_lbGuildName.Active = m_sprGuildIcon.Active = guild;
        (int title, int sender, string message) = param switch
        {
            PartyInvite => (PARTY, NAME_AND_LEVEL, LocalizeText.Translation(ASKS_INTO_PARTY)),
            PartyDungeon dungeon => (TOGETHER, NAME_AND_LEVEL, LocalizeText.Translation(ASKS_ALONG, dungeon.strDungeonName)),
            PartyTimeSpace => (GARDEN, NAME_AND_LEVEL, LocalizeText.Translation(ASKS_INTO_GARDEN)),
            GuildTerritoryAlly => (TERRITORY_ALLY, 0, LocalizeText.Translation(ASKS_FOR_TERRITORY_ALLY)),
            _ => (GUILD, 0, LocalizeText.Translation(ASKS_FOR_COMPANY, Label.Escape(param.strSenderNickname))),
        };
        m_lbTitle.Text = LocalizeText.Translation(title);
        m_lbSender.Text = sender == 0 ? "" : LocalizeText.Translation(sender, param.nSenderLevel, Label.Escape(param.strSenderNickname));
        m_lbMessage.Text = message;
        if (param is not GuildParam invitation) return;
        m_lbGuildName.Text = Label.Escape(invitation.strGuildName);
        GuildMarks.SetGuildMark(m_sprGuildIcon, invitation.nGuildEmblem);
    }

    IEnumerator coUpdateTime(float startTime)
    {
        double end = Clock.WallTime + startTime;
        for (double left = startTime; left > 0; left = end - Clock.WallTime)
        {
            m_sprTimerGauge.Value = (float)left / startTime;
            m_lbRejectName.Text = LocalizeText.Translation(REJECT, (int)left);
            yield return null;
        }
        OnClickReject();
    }

    [Bound]
    void OnClickAccept() => Answer(m_param?.onAcceptCallback);

    [Bound]
    void OnClickReject() => Answer(m_param?.onRejectCallback);

    /// <summary>Runs the action for the player's answer. Further answers to the same invitation do nothing.</summary>
    void Answer(Action? action)
    {
        ReleaseTime();
        m_param = null;
        action?.Invoke();
        SelfClose();
    }
}
