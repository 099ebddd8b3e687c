using Ardo.Auto;
using Ardo.Data;
using Ardo.Ui;
using quest_meta;

namespace Ardo.Quests;

/// <summary>Asks whether to teleport to an outbreak. Closes when the outbreak is over.</summary>
public sealed class OutBreakWarpPopupUI : UIBase2D
{
    public Label m_lbTimer = null!, m_lbQuestTitle = null!, m_lbQuestDesc = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.QuestOutBreakWarpPopup;

    /// <summary>Ignores the back key, because the player has to choose an answer.</summary>
    public override eBACK_TYPE Back() => eBACK_TYPE.TRUE;

    protected override void OnOpen()
    {
        base.OnOpen();
        if (MetaTable.Instance.Get<quest_data>(QuestManager.OutBreakQuestMetaId) is { } row)
            (m_lbQuestTitle.Text, m_lbQuestDesc.Text) = (row.Meta_name ?? "",
                string.Join('\n', new[] { row.Sname, row.Objective_string1, row.Objective_string2 }.Where(line => !string.IsNullOrEmpty(line))));
        Repeat(0.5f, ShowTime);
        ShowTime();
    }

    void ShowTime()
    {
        if (QuestManager.IsOutBreakQuset && QuestManager.Instance.OutBreakQuestRemainTime >= 0)
            m_lbTimer.Text = OutBreakQuestUI.TimeText(QuestManager.Instance.OutBreakQuestRemainTime);
        else SelfClose();
    }

    [Bound]
    void OnConfirm()
    {
        if (!QuestManager.CanWarp()) return;
        // If the outbreak is already over, the main quest must not be given up for it.
        if (QuestManager.IsOutBreakQuset)
        {
            QuestManager.LeavePhase();
            QuestManager.Instance.OutBreakZoneWarp();
            AutoPlayManager.Instance.BeginTravel();
            // Auto-play takes up the outbreak quest after the teleport.
            AutoPlayManager.Instance.AutoStartOutbreak = true;
        }
        SelfClose();
    }
}
