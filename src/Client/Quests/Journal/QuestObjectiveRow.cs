/*
 * Draws one objective as sign, description and count, choosing the look from IsDone alone and
 * never from the count's text.
 */
using Ardo.Ui;

namespace Ardo.Quests;

/// <summary>Shows an objective of a quest, with a tick if it is complete.</summary>
public sealed class QuestObjectiveRow : Row<QuestObjectiveLine>
{
    static readonly Color s_Done = new(126 / 255f, 195 / 255f, 6 / 255f), s_Open = new(1, 183 / 255f, 79 / 255f), s_Soft = new(205 / 255f,
        186 / 255f, 142 / 255f);

    public Sprite m_sign = null!;
    public Label m_lbWhat = null!, m_lbCount = null!;

    /// <summary>
    /// Both outcomes set the same properties, so showing another objective leaves nothing of the
    /// previous one. Count may be empty, for example once the whole quest is done.
    /// </summary>
    protected override void Show(QuestObjectiveLine aim)
    {
        (m_sign.SpriteName, m_sign.Color) = aim.IsDone ? ("mark_check", s_Done) : ("mark_story", s_Open);
        (m_lbWhat.Text, m_lbCount.Text) = (Label.Escape(aim.What), aim.Count);
        m_lbWhat.Color = m_lbCount.Color = aim.IsDone ? s_Soft : Color.White;
    }
}
