using ardo_define;
using static Ardo.Ui.InGameNoticeUI;

namespace Ardo.Ui;

/// <summary>Shows what the player has completed, with an icon for its type.</summary>
public sealed class InGameNoticeClear : InGameNoticeBase
{
    public Node m_objQuestIcon = null!, m_objNormalMissionIcon = null!, m_objMaribelIcon = null!, m_objBookIcon = null!, m_objHotSpot = null!,
        m_objBath = null!;

    public override void Open(NoticeParam notice)
    {
        Node? sign = notice switch
        {
            { NoticeType: eNOTICE_TYPE.HotSpot } => notice.IsHotSpot ? m_objHotSpot : m_objBath,
            { QuestType: (int)QuestType_e.Mission } => m_objNormalMissionIcon,
            { QuestType: (int)QuestType_e.Maribel } => m_objMaribelIcon,
            { QuestType: not 0 } => m_objQuestIcon,
            { RecipeType: not 0 } or { ItemMetaId: not 0 } => m_objBookIcon,
            _ => null,
        };
        foreach (Node other in (ReadOnlySpan<Node>)[m_objQuestIcon, m_objNormalMissionIcon, m_objMaribelIcon, m_objBookIcon, m_objHotSpot, m_objBath])
            other.Active = other == (sign ?? m_objQuestIcon);
        base.Open(notice);
    }
}
