using Ardo.Auto;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Quests;

/// <summary>
/// Banner on the game screen for an outbreak that is announced or in progress. A tap on it takes the player there, by teleport or by auto-play.
/// </summary>
public sealed class InGameQuestOutBreakNotice : Component
{
    const int SOON = 23409, NOW = 23415, LESS_THAN_A_MINUTE = 23411;

    /// <summary>Distance in metres between the first party member and each other one while they wait for an outbreak.</summary>
    const float APART = 1.5f;

    public Node m_objRoot = null!, m_objOnEffect = null!;
    public Label m_lbTitle = null!, m_lbName = null!, m_lbPlace = null!, m_lbTimer = null!;

    readonly MessageSubscriptions m_messages = new();

    /// <summary>The animations that slide the banner in and out.</summary>
    List<WidgetTween> m_twPosition = [];

    /// <summary>Wall-clock time in seconds at which the announced outbreak begins; 0 if none is announced.</summary>
    double m_begins;

    protected override void OnCreated()
    {
        m_objRoot.Active = false;
        m_twPosition = m_objRoot.GetAll<WidgetTween>();
        m_twPosition[0].Finished.Add(() => m_objRoot.Active = m_twPosition[0].Forward);
        m_messages
            .On<Message.OutBreakQuestWait>(message => Show(SOON, Clock.WallTime + (message.RemainTime * 0.001)))
            .On<Message.OutBreakQuestStart>(_ => { if (QuestManager.IsOutBreakQuset) Show(NOW, 0); })
            .On<Message.OutBreakQuestEnd>(_ => Hide());
        if (QuestManager.IsOutBreakQuset && QuestHandler.GetFirstQuestByType(ardo_define.QuestType_e.Outbreak) is null) Show(NOW, 0);
    }

    protected override void OnDestroyed() => m_messages.Release();

    protected override void Update()
    {
        // Hidden during boss fights, duels, countdowns and notices that need the same part of the screen.
        Node.LocalScale = WaitManager.WaitTypeCheck(eUI_TYPE.BossHp, eUI_TYPE.FieldPvpInfo, eUI_TYPE.Countdown) && !NoticeQueue.Instance.IsSpeaking
                && InGameNoticeGroup.BelowBox == 0
            ? Vector3.One : Vector3.Zero;
        if (!m_objRoot.Active || !m_twPosition[0].Forward) return;
        double left = m_begins > 0 ? m_begins - Clock.WallTime : QuestManager.Instance.OutBreakQuestRemainTime;
        if (left <= 0 || (m_begins == 0 && !QuestManager.IsOutBreakQuset))
        {
            if (m_begins == 0 && QuestManager.IsOutBreakQuset) QuestManager.Instance.ResetOutBreakQuest();
            Hide();
        }
        else m_lbTimer.Text = m_begins > 0 && left < 60 ? LocalizeText.Translation(LESS_THAN_A_MINUTE) : OutBreakQuestUI.TimeText((int)left);
    }

    void Show(int title, double begins)
    {
        quest_meta.quest_data? what = QuestManager.CurrentOutBreak;
        (m_lbTitle.Text, m_lbName.Text, m_lbPlace.Text) = (LocalizeText.Translation(title), what?.Meta_name ?? "", what?.Sname ?? "");
        (m_begins, m_objOnEffect.Active) = (begins, begins == 0);
        if (!m_objRoot.Active) m_twPosition.ForEach(tween => tween.Reset(forward: true));
        m_objRoot.Active = true;
        m_twPosition.ForEach(tween => tween.PlayForward());
    }

    void Hide()
    {
        m_objOnEffect.Active = false;
        if (m_objRoot.Active) m_twPosition.ForEach(tween => tween.PlayReverse());
    }

    [Bound]
    void OnClickWarp()
    {
        if (QuestManager.IsOutBreakQuset)
        {
            if (QuestHandler.GetFirstQuestByType(ardo_define.QuestType_e.Main) is not null) UIManager.Instance?.Open(eUI_TYPE.QuestOutBreakWarpPopup);
        }
        else if (QuestManager.CurrentOutBreak is { } coming)
            AutoPlayManager.Instance.PlayAuto(new MoveControllerData(PlaceAt(coming), coming.Zone_meta_id));
    }

    /// <summary>Returns where the player waits for an outbreak. Each member of a party has its own place, so that they don't stand inside each other.</summary>
    static Vector3 PlaceAt(quest_meta.quest_data outbreak)
    {
        Vector3 place = QuestManager.GetQuestPosition(outbreak.Meta_id).AsVector3();
        int before = DataManager.Instance.Access<Party>().Members.TakeWhile(member => !member.isMe).Count();
        (float sin, float cos) = MathF.SinCos(before * MathF.Tau / 3);
        return before == 0 ? place : place + (new Vector3(sin, 0, cos) * APART);
    }
}
