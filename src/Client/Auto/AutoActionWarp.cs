using Ardo.Quests;
using Ardo.World;

namespace Ardo.Auto;

/// <summary>Leaves for another zone: through the gate when that one is next door, else from travel point to travel point.</summary>
public sealed class AutoActionWarp(int zoneMetaId, Vector3 vGoal, eAUTO_TYPE eType) : AutoBaseAction
{
    const float REACH = 0.3f;

    /// <summary>Seconds that the server gets to lead on.</summary>
    const float LEAD_WAIT = 8;

    readonly ZoneRoute m_way = ZoneRoute.To(zoneMetaId);

    float m_fWaits;
    bool m_bTold, m_bAsked, m_bLeaves;

    public override eACTION Action => eACTION.Move;

    /// <summary>The character is still here.</summary>
    public bool Failed { get; private set; }

    public static bool IsOpen(int zoneMetaId) => ZoneRoute.To(zoneMetaId).Gates > 0 || QuestManager.GetWarpZone(zoneMetaId, default) != 0;

    public override bool Update(PCController pc)
    {
        int point = m_way.Gates == 1 ? 0 : QuestManager.GetWarpZone(zoneMetaId, vGoal);
        if (point == 0 && !Walked(pc)) return !Failed;
        if (point != 0 && !m_bAsked) AutoPlayManager.Instance.Travel(point, zoneMetaId, leaves => (m_bLeaves, Failed) = (leaves, !leaves));
        m_bAsked = true;
        // Whoever is asked what he gives up for it may think about that.
        if (point == 0 || m_bLeaves) m_fWaits += Clock.Delta;
        Failed |= m_fWaits > LEAD_WAIT;
        return !Failed;
    }

    /// <summary>Goes as far into the gate as one can; whether the character stands there.</summary>
    bool Walked(PCController pc)
    {
        if (!m_bTold) MessageSender.Instance.MenuAutoDir(eType, m_way.Exit);
        m_bTold = true;
        WalkPath.eRESULT result = Walk.Step(pc, m_way.Exit, REACH);
        Failed = result == WalkPath.eRESULT.NoWay;
        return result == WalkPath.eRESULT.Arrived;
    }
}
