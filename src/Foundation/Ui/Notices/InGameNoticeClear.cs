/*
 * Picks one icon from the notice's type and ids and switches the others off, then leaves text,
 * tweens and sound to the base class's Open.
 */
using Ardo.Data;
using ardo_define;
using reward_meta;
using static Ardo.Ui.InGameNoticeUI;

namespace Ardo.Ui;

/// <summary>Shows what the player has completed, with an icon for its type.</summary>
public sealed class InGameNoticeClear : InGameNoticeBase
{
    public Node m_objQuestIcon = null!, m_objNormalMissionIcon = null!, m_objMaribelIcon = null!, m_objBookIcon = null!, m_objHotSpot = null!,
        m_objBath = null!, m_objTitleIcon = null!;

    public override void Open(NoticeParam notice)
    {
        // The first match wins, so a Mission notice that also has an ItemMetaId gets the mission
        // icon.
        Node? sign = notice switch
        {
            { NoticeType: eNOTICE_TYPE.HotSpot } => notice.IsHotSpot ? m_objHotSpot : m_objBath,
            { QuestType: (int)QuestType_e.Mission } => m_objNormalMissionIcon,
            { QuestType: (int)QuestType_e.Maribel } => m_objMaribelIcon,
            { QuestType: not 0 } => m_objQuestIcon,
            { RecipeType: not 0 } or { ItemMetaId: not 0 } => m_objBookIcon,
            { RewardMetaId: not 0 } when HoldsTitle(notice.RewardMetaId) => m_objTitleIcon,
            _ => null,
        };
        ReadOnlySpan<Node> signs = [m_objQuestIcon, m_objNormalMissionIcon, m_objMaribelIcon, m_objBookIcon, m_objHotSpot, m_objBath, m_objTitleIcon];
        // The view is reused, so icons left from the previous notice must be switched off. Without
        // a match, the quest icon is shown.
        foreach (Node other in signs)
            other.Active = other == (sign ?? m_objQuestIcon);
        base.Open(notice);
    }

    /// <summary>
    /// An unknown reward or a missing list gives null, which the comparison turns into false.
    /// </summary>
    static bool HoldsTitle(int reward) =>
        MetaTable.Instance.Get<reward_data>(reward)?.Reward_type_value_list?.Exists(static entry => entry.Type == RewardType_e.title) == true;
}
