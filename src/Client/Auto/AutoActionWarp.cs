using Ardo.Data;
using Ardo.Quests;
using Ardo.World;

namespace Ardo.Auto;

/// <summary>
/// Moves the character to another zone by travel point, or through the exit if a quest leads to an adjacent zone or no travel point is unlocked.
/// </summary>
public sealed class AutoActionWarp(int zoneMetaId, Vector3 vGoal, eAUTO_TYPE eType) : AutoBaseAction
{
    const float REACH = 0.3f;

    /// <summary>How far in metres the character steps out of an exit on which it stands already.</summary>
    const float STEP_BACK = 2;

    /// <summary>Seconds without a zone change after which the action counts as failed.</summary>
    const float LEAD_WAIT = 8;

    readonly ZoneRoute m_way = ZoneRoute.To(zoneMetaId);

    float m_fWaits;
    bool m_bTold, m_bAsked, m_bLeaves, m_bStepsBack;

    public override eACTION Action => eACTION.Move;

    /// <summary>Whether the zone change has failed.</summary>
    public bool Failed { get; private set; }

    public static bool IsOpen(int zoneMetaId) => ZoneRoute.To(zoneMetaId).Gates > 0 || QuestManager.GetWarpZone(zoneMetaId, default) != 0;

    public override bool Update(PCController pc)
    {
        int point = m_way.Gates == 1 && eType == eAUTO_TYPE.Quest ? 0 : QuestManager.GetWarpZone(zoneMetaId, vGoal);
        if (point == 0 && !Walked(pc)) return !Failed;
        if (point != 0 && !m_bAsked) AutoPlayManager.Instance.Travel(point, zoneMetaId, leaves => (m_bLeaves, Failed) = (leaves, !leaves));
        m_bAsked = true;
        // The time doesn't run while the player is asked whether to leave the current quest.
        if (point == 0 || m_bLeaves) m_fWaits += Clock.Delta;
        Failed |= m_fWaits > LEAD_WAIT;
        return !Failed;
    }

    static Vector3 ZoneStart => DataManager.Instance.Access<Data.World>().ZoneMetaData?.StartPosition is { } start
        ? new((float)start.X, (float)start.Y, (float)start.Z) : default;

    /// <summary>Goes into the exit as far as possible. Returns whether the character has arrived there.</summary>
    bool Walked(PCController pc)
    {
        float away = WalkPath.Distance(pc.p_Transform.Position, m_way.Exit);
        if (!m_bTold)
        {
            MessageSender.Instance.MenuAutoDir(eType, m_way.Exit);
            m_bStepsBack = away <= m_way.Gate.W;
        }
        m_bTold = true;
        // An exit on which the character stands already, for example after guarding somebody there, opens only after it has been left.
        m_bStepsBack = m_bStepsBack && away < m_way.Gate.W + STEP_BACK && Walk.Step(pc, ZoneStart, REACH) == WalkPath.eRESULT.Walking;
        if (m_bStepsBack) return false;
        if (IsMounting(pc, m_way.Exit)) return false;
        WalkPath.eRESULT result = Walk.Step(pc, m_way.Exit, REACH);
        Failed = result == WalkPath.eRESULT.NoWay;
        return result == WalkPath.eRESULT.Arrived;
    }
}
