using ardo_define;
using Ardo.Data;
using Ardo.World;

namespace Ardo.Quests;

// Who walks with the player, or is guarded by him, for a quest.
public sealed partial class QuestHandler
{
    /// <summary>The quest is over, and the player's bond with its person too.</summary>
    static void ReleaseCompanion(Quest.QuestElement quest)
    {
        if (quest.MetaData is not { } row || UnitManager.Instance?.PC is not { } pc) return;
        switch (row.Objective_type1)
        {
            case QuestCategory_e.With:
                pc.WithNpcController = null;
                break;
            case QuestCategory_e.Guardian or QuestCategory_e.ActiveStack:
            case QuestCategory_e.Protect or QuestCategory_e.Active
                when pc.MoveNpcController?.p_UnitData.UnitMetaData.Meta_id == row.Protect_target_unit_meta_id:
                pc.MoveNpcController = null;
                break;
        }
    }
}
