using Ardo.Combat;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Quests;

/// <summary>A banner beside the fight: something will break out here, or has; a touch leads there.</summary>
public sealed class InGameQuestOutBreakNotice : Component
{
    const int SOON = 23409, NOW = 23415, LESS_THAN_A_MINUTE = 23411;

    public Node m_objRoot = null!, m_objOnEffect = null!;
    public Label m_lbTitle = null!, m_lbTimer = null!;

    readonly HudMessages m_messages = new();

    /// <summary>When it breaks out; 0 while nobody has said so.</summary>
    double m_begins;

    protected override void OnCreated()
    {
        m_objRoot.Active = false;
        m_messages
            .On<Message.OutBreakQuestWait>(message => Show(SOON, Clock.RealTime + (message.RemainTime * 0.001)))
            .On<Message.OutBreakQuestStart>(_ => { if (QuestManager.IsOutBreakQuset) Show(NOW, 0); })
            .On<Message.OutBreakQuestEnd>(_ => m_objRoot.Active = false);
        if (QuestManager.IsOutBreakQuset && QuestHandler.GetFirstQuestByType(ardo_define.QuestType_e.Outbreak) is null) Show(NOW, 0);
    }

    protected override void OnDestroyed() => m_messages.Release();

    protected override void Update()
    {
        if (!m_objRoot.Active) return;
        double left = m_begins > 0 ? m_begins - Clock.RealTime : QuestManager.Instance.OutBreakQuestRemainTime;
        if (left <= 0 || (m_begins == 0 && !QuestManager.IsOutBreakQuset))
        {
            if (m_begins == 0 && QuestManager.IsOutBreakQuset) QuestManager.Instance.ResetOutBreakQuest();
            m_objRoot.Active = false;
        }
        else m_lbTimer.Text = m_begins > 0 && left < 60 ? LocalizeText.Translation(LESS_THAN_A_MINUTE) : OutBreakQuestUI.TimeText((int)left);
    }

    void Show(int title, double begins)
    {
        (m_lbTitle.Text, m_begins, m_objOnEffect.Active, m_objRoot.Active) = (LocalizeText.Translation(title), begins, begins == 0, true);
    }

    [Bound]
    void OnClickWarp()
    {
        if (QuestManager.IsOutBreakQuset && UIManager.Instance?.HasWindow(eUI_TYPE.QuestOutBreakWarpPopup) == true) UIManager.Instance.Open(eUI_TYPE.QuestOutBreakWarpPopup);
    }
}
