using Ardo.Data;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Auto;

/// <summary>Fights all monsters nearby, then moves on to the next spawn point. While the character has to guard a position, it stays there.</summary>
public sealed class AutoBattleController : AutoBaseController
{
    const float NEAR = 3;
    const int NOBODY = 84941;

    readonly AutoHuntingGrounds m_haunts = new();

    /// <summary>
    /// The opponent in a duel, or null. In a duel the opponent is the only target, and the character stays, because leaving would lose the duel.
    /// </summary>
    static UnitController? Rival => DataManager.Instance.Access<FieldPvp>().GetPvpInfoPC() is { } duel
        ? UnitManager.Instance?.GetUnit(duel.OtherInstantId) : null;

    /// <summary>Whether there can be monsters here. In a town the player gets a message that there are none.</summary>
    internal static bool HasFoes()
    {
        if (World.IsTown) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NOBODY));
        return !World.IsTown;
    }

    protected override bool OnBegin(PCController pc, IAutoControllerData pAutoData)
    {
        m_haunts.Clear();
        return Rival is not null || HasFoes();
    }

    protected override bool OnUpdate(PCController pc)
    {
        if (Rival is { } rival) return Fight(pc, rival);
        if (Listen(pc)) return true;
        if (QuestManager.DefendedQuest() is { } quest)
        {
            Vector4 post = QuestManager.GetAutoQuestLocation(quest.MetaId);
            if (!FightAt(pc, post) && post != default) GoHunting(pc, post.AsVector3(), Math.Max(NEAR, post.W / 2));
            return true;
        }
        if (Fight(pc) || !Actions.IsFree) return true;
        Vector3 here = pc.p_Transform.Position;
        if (m_haunts.Next(here, []) is var (place, _)) GoHunting(pc, place, NEAR);
        else if (MapAttributeHandler.Instance?.GetNearGuidePosition(MapAttributeInfo.eGUIDE_TYPE.Unit, here) is { } guide && guide != default)
            GoHunting(pc, guide, NEAR);
        return true;
    }

    bool Fight(PCController pc, UnitController rival)
    {
        // During the countdown of a duel no attacks are possible.
        if (Actions.GetCurrentState<AutoActionBattle>() is not null || !pc.p_UnitState.canAttackTarget(rival, bTarget: true)) return true;
        pc.p_TargetProcessor.SetTarget(rival, 0);
        Actions.ChangeAction(new AutoActionBattle());
        return true;
    }
}
