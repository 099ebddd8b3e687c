using Ardo.Badges;
using Ardo.Data;
using Ardo.Ui;
using quest_meta;
using reputation_meta;
using zone_meta;

namespace Ardo.Progression;

/// <summary>Tab for a town. It can be selected once the town's quest is completed.</summary>
public sealed class ReputationTownTab : Row<reputation_data>
{
    const int GRADE = 85700, QUEST = 52572;

    public Label m_lbName = null!, m_lbGrade = null!;
    public Node m_objLock = null!;

    /// <summary>Covers the tab of a locked town; a click shows the quest that unlocks it.</summary>
    public Button m_btnClosed = null!;

    public BadgeComponent m_badge = null!;

    protected override void Show(reputation_data town)
    {
        Quest quests = DataManager.Instance.Access<Quest>();
        bool open = town.Quest_meta_open == 0 || quests.IsComplete(town.Quest_meta_open);
        m_lbName.Text = MetaTable.Instance.Get<zone_data>(town.Zone_meta_id)?.ZoneName ?? "";
        m_lbGrade.Text = open
            ? LocalizeText.Translation(GRADE, ReputationUI.GetStand(town, quests.GetReputationInfo(town.Meta_id)?.ReputeStep ?? 0, 0).Grade + 1) : "";
        m_objLock.Active = !open;
        Node.Get<TouchArea>()?.Enabled = open;
        m_btnClosed.Active = !open;
        m_btnClosed.DisabledReason = open ? "" : LocalizeText.Translation(QUEST, MetaTable.Instance.Get<quest_data>(town.Quest_meta_open)?.Meta_name ?? "");
        m_badge.Set(town.Zone_meta_id);
    }
}
