using Ardo.World;

namespace Ardo.Auto;

/// <summary>
/// Repeatedly fights one kind of monster at one place. Until these monsters respawn, the character fights other monsters there, or goes to the other spawn
/// points of this kind. For a boss it waits.
/// </summary>
public sealed class AutoRepeatBattleController : AutoBaseController
{
    /// <summary>Distance in metres from the place within which other monsters are fought, too.</summary>
    const float STAYS = 15;

    const float ARRIVED = 1;

    readonly AutoHuntingGrounds m_haunts = new();

    RepeatBattleControllerData m_data;

    public override Vector3 GetGoalPosition => m_data.GoalPosition;

    public spawner_meta.spawner_data? SpawnerData => m_data.SpawnerData;

    protected override bool OnBegin(PCController pc, IAutoControllerData pAutoData)
    {
        m_haunts.Clear();
        m_data = (RepeatBattleControllerData)pAutoData;
        pc.p_TargetProcessor.ClearTarget();
        return m_data.ZoneMetaId == World.ZoneMetaID ? m_data.GoalPosition != default && GoHunting(pc, m_data.GoalPosition, ARRIVED)
            : ProcessWarp(m_data.ZoneMetaId);
    }

    protected override bool OnUpdate(PCController pc)
    {
        if (m_data.ZoneMetaId != World.ZoneMetaID) return ProcessWarp(m_data.ZoneMetaId);
        if (AutoPlayManager.Instance.IsWatchedOnMap) return Defend(pc) || GoNear(pc);
        if (Listen(pc) || Defend(pc) || Fight(pc, [m_data.TargetMetaId])) return true;
        if (m_data.Roams) return Fight(pc, distance: STAYS) || !Actions.IsFree
            || m_haunts.Next(pc.p_Transform.Position, [m_data.TargetMetaId]) is not var (next, radius) || GoHunting(pc, next, radius);
        if (WalkPath.Distance(pc.p_Transform.Position, m_data.GoalPosition) > STAYS)
            return !Actions.IsFree || GoHunting(pc, m_data.GoalPosition, Math.Max(ARRIVED, m_data.Radius));
        // With nothing to fight, the character waits where it is. It returns to the place only if a monster of the wanted kind is back but too far away.
        return Fight(pc, distance: STAYS) || !Actions.IsFree
            || UnitManager.Instance?.GetUnitByConditionUnitMetaId(m_data.TargetMetaId, static _ => true, m_data.GoalPosition) is null
            || GoHunting(pc, m_data.GoalPosition, ARRIVED);
    }

    protected override void OnEnd() => m_data = default;

    /// <summary>Goes near the boss. The fight, and dialogues on the way, wait until the player has closed the map.</summary>
    bool GoNear(PCController pc)
    {
        if (WalkPath.Distance(pc.p_Transform.Position, m_data.GoalPosition) > STAYS) return GoHunting(pc, m_data.GoalPosition, ARRIVED);
        AutoPlayManager.Instance.WaitForPlayer();
        return true;
    }
}
