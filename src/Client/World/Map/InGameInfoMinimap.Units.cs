/*
 * Keeps unit markers current in two ways. Callers report changes through UpdateUnit, UpdateFlag or
 * UpdateHideAndSeekUnit, which look the unit up by its instance id and pass a marker type to
 * m_mgrIcon. Monster dots keep no link to their unit: UpdateMinimap calls UpdateFoes, which lays
 * them out again from the live units. Initialize must have created the dot pool before that.
 */
using Ardo.Data;
using Ardo.Runs;
using unit_meta;
using static Ardo.World.InGameInfoMinimapIcon;
using static Ardo.World.InGameInfoMinimapUnit;
using static Ardo.World.UnitController;

namespace Ardo.World;

// The units on the minimap: monsters nearby, the teams of a war, and players in hide-and-seek.
public sealed partial class InGameInfoMinimap
{
    /// <summary>The template of a monster's dot.</summary>
    public Sprite m_objFoe = null!;

    MapPool<Sprite> m_listFoe = null!;

    static Guild War => DataManager.Instance.Access<Guild>();

    public void UpdateUnit(int nInstantId, eSTATE eUnitState)
    {
        // Done before the lookup, so that the marker goes even when the unit itself no longer
        // exists.
        if (eUnitState == eSTATE.Remove) m_mgrIcon.FindUnit(nInstantId)?.SetUse(false);
        if (UnitManager.Instance?.GetUnit(nInstantId) is not { } unit) return;
        switch (eUnitState)
        {
            // Has to stand before the general spawn case, which would give a flag the marker of a
            // fighter.
            case eSTATE.Spawn or eSTATE.Respawn when unit.p_UnitData.UnitMetaData.UnitType == UnitType_e.Flag:
                UpdateFlag(nInstantId, unit.p_UnitData.TeamId.Value);
                break;
            case eSTATE.Spawn or eSTATE.Respawn:
                m_mgrIcon.SetUnit(nInstantId, FighterType(unit.p_UnitData));
                break;
            case eSTATE.Dead:
                m_mgrIcon.SetUnit(nInstantId, eTYPE.Dead);
                SetIcon(nInstantId, unit.p_Transform.Position, EVENT_RADIUS, eICON_TYPE.GuildWarDead, bAlways: false);
                break;
            // The type is worked out anew from the guild data, so War must already name the new
            // leader.
            case eSTATE.ChangeLeader when FighterType(unit.p_UnitData) is (eTYPE.BlueLeader or eTYPE.RedLeader) and var leader:
                m_mgrIcon.FindUnit(nInstantId)?.Set(nInstantId, leader);
                break;
        }
    }

    public void UpdateFlag(int nInstantId, long teamId)
    {
        if (UnitManager.Instance?.GetUnit(nInstantId) is null) return;
        eTYPE type = teamId == 0 ? eTYPE.NoneFlag : War.IsBlueHolder(teamId) ? eTYPE.BlueFlag : eTYPE.RedFlag;
        // InGameInfoMinimapUnit.Set draws index 0, so the image is changed once more with the
        // flag's own index.
        m_mgrIcon.SetUnit(nInstantId, type).ChangeImage(type, War.GetFlagIndex(nInstantId));
    }

    /// <summary>Shows or hides a unit whose trace the seeker has found or lost.</summary>
    public void UpdateHideAndSeekUnit(int nInstanceId, eControllerType type, bool bShow)
    {
        if (!World.IsMiniGame || UnitManager.Instance?.GetUnit(nInstanceId) is null) return;
        if (!bShow) m_mgrIcon.FindUnit(nInstanceId)?.SetUse(false);
        else if (type == eControllerType.GIMMICK) SetHideAndSeekGimmicks();
        else if (type == eControllerType.PLAYER) m_mgrIcon.SetUnit(nInstanceId, eTYPE.HideAndSeekRunner);
    }

    /// <summary>
    /// Knows two sides only: whoever isn't in the blue team counts as red.
    /// </summary>
    static eTYPE FighterType(UnitData data) => War.IsBlueTeam(data.GuildDbId)
        ? data.InstantID == War.BlueTeamLeaderUnitId ? eTYPE.BlueLeader : eTYPE.Blue
        : data.InstantID == War.RedTeamLeaderUnitId ? eTYPE.RedLeader : eTYPE.Red;

    void SetHideAndSeekGimmicks()
    {
        if (RunProcessor.Current is not { } game) return;
        if (!game.CanUseObjects) m_mgrIcon.AllOffUnit();
        else
            foreach (int id in game.MarkedObjects) m_mgrIcon.SetUnit(id, eTYPE.HideAndSeekGimmick);
    }

    void UpdateFoes(MapProjection map, Vector2 here)
    {
        // Twice the square of half the width is the squared distance to a corner of a square map,
        // which spares a root per unit. With a width of 160, reach is 80 and sight 12800, so a
        // monster 100 across and 50 up (12500) still gets a dot.
        float reach = m_mapRoot.Width / 2f, sight = 2 * reach * reach;
        m_listFoe.Begin();
        foreach (UnitController unit in UnitManager.Instance!.Everybody)
        {
            if (unit.p_UnitData.UnitMetaData.UnitType is not (UnitType_e.Monster or UnitType_e.Boss) || unit.p_UnitState.IsDead()) continue;
            Vector2 way = map.ToMap(unit.p_Transform.Position) - here;
            if (way.LengthSquared() < sight) m_listFoe.Take().Node.LocalPosition = new(way, 0);
        }
        m_listFoe.End();
    }
}
