using Ardo.Ui;
using static Ardo.Quests.QuestJournalUI;

namespace Ardo.Quests;

/// <summary>A row of the quest journal. A quest's state is shown by a lamp on the line that connects the chapter's quests; headings have no lamp.</summary>
public sealed class QuestJournalLocalItem : Row<JournalEntry>
{
    static readonly Color s_Warm = new(1, 183 / 255f, 79 / 255f), s_Soft = new(205 / 255f, 186 / 255f, 142 / 255f), s_Dim = new(145 / 255f,
        127 / 255f, 83 / 255f);

    public Label m_lbHeading = null!, m_lbName = null!, m_lbProgress = null!;
    public Node m_objQuest = null!, m_warm = null!;

    /// <summary>Shown at a heading whose group has a reward to take.</summary>
    public Node m_gift = null!;
    public Sprite m_wire = null!, m_lamp = null!, m_sign = null!;

    /// <summary>Shown at the heading of a chapter that is complete.</summary>
    public Node m_done = null!;

    /// <summary>Shown at a heading that opens and closes the list of its quests; a lock if something else has to be finished first.</summary>
    public Sprite m_sprArrow = null!;

    protected override void Show(JournalEntry entry)
    {
        (m_lbHeading.Node.Active, m_objQuest.Active) = (!entry.IsQuest, entry.IsQuest);
        m_gift.Active = !entry.IsQuest && entry.HasReward;
        m_done.Active = entry is { IsQuest: false, State: QuestJournalUI.eQuestState.Complete };
        bool locked = entry.Description.Length > 0;
        m_sprArrow.Active = entry is { IsQuest: false, Group: not 0 };
        m_sprArrow.SpriteName = locked ? "icon_lock" : "sign_right";
        m_sprArrow.Node.LocalAngles = new(0, 0, entry.IsOpen && !locked ? -90 : 0);
        m_lbProgress.Text = entry.Count;
        m_lbProgress.Color = entry.State == eQuestState.InProgress ? s_Warm : entry.State == eQuestState.Disable ? s_Dim : s_Soft;
        if (!entry.IsQuest)
        {
            m_lbHeading.Text = entry.Name;
            m_lbHeading.Color = entry.State == eQuestState.Disable ? s_Dim : Color.White;
            return;
        }
        bool runs = entry.State == eQuestState.InProgress;
        m_lbName.Text = entry.Name;
        m_lbName.Color = runs ? Color.White : entry.State == eQuestState.Disable ? s_Dim : s_Soft;
        m_warm.Active = runs;
        m_wire.Node.Active = !entry.IsLast;
        m_wire.SpriteName = entry.State == eQuestState.Complete ? "wire_on" : "wire";
        (m_lamp.SpriteName, m_lamp.Width, m_lamp.Height) = runs ? ("disc_ember", 44, 44) : ("disc_night", 32, 32);
        (m_sign.SpriteName, m_sign.Color) = entry.State switch
        {
            eQuestState.Disable => ("icon_lock", s_Dim),
            eQuestState.Acceptable => ("mark_story", s_Soft),
            _ => (entry.HasReward ? "sign_gift" : "mark_fire", runs ? Color.White : s_Warm),
        };
    }

    protected override void ShowChosen(bool chosen)
    {
        base.ShowChosen(chosen && Data.IsQuest);
        if (Data.State == eQuestState.Disable) m_lbName.Color = chosen ? s_Soft : s_Dim;
    }
}
