using Ardo.Auto;

namespace Ardo.World;

/// <summary>Shows the route of auto-play as a dotted line on a map, with a mark at its end.</summary>
public sealed class RouteLine(WorldMapIcon layer, float redrawTime)
{
    static readonly eAUTO_TYPE[] s_Walks = [eAUTO_TYPE.Move, eAUTO_TYPE.NpcQuestShortCut, eAUTO_TYPE.SpawnerMove, eAUTO_TYPE.RepeatBattle, eAUTO_TYPE.Quest];

    readonly DottedLine m_dots = new(layer.SetRoute);

    List<Vector3> m_listPath = [];
    float m_fUpdateLineTime;

    /// <summary>The destination of auto-play, also while it is paused; null for none.</summary>
    static Vector3? Goal
    {
        get
        {
            foreach (eAUTO_TYPE type in s_Walks)
                if (AutoPlayManager.Instance.GetGoalPosition(type) is var goal && goal != default) return goal;
            return null;
        }
    }

    /// <summary>Shows or hides the line after auto-play has started or stopped, or after the map has changed.</summary>
    public void SetAutoMove()
    {
        if (Goal is { } goal) CheckDrwaLine(goal);
        else Hide();
    }

    public void CheckDrwaLine(Vector3 vPosition)
    {
        if (vPosition == default || UnitManager.Instance?.PC is not { } pc || layer.Map is not { } map) return;
        m_fUpdateLineTime = 0;
        // If no route is found for a moment, the last one stays.
        if ((AutoPCLogic.GetPathList() ?? AutoPCLogic.GetFindPath(pc.p_Transform, vPosition, Vector3.Distance(vPosition, pc.p_Transform.Position)))
            is not { Count: > 0 } path) return;
        m_listPath = path;
        layer.m_objGoalPositionMark.Active = true;
        layer.m_objGoalPositionMark.LocalPosition = new(map.ToMap(vPosition), 0);
        SetListPath(map, pc.p_Transform.Position);
    }

    /// <summary>
    /// Called in each frame. Calculates the route again from time to time, so that the line shows where the character really goes, and hides it when the walk
    /// ends.
    /// </summary>
    public void UpdateLine()
    {
        if (layer.m_objGoalPositionMark.Active && Goal is null) Hide();
        m_fUpdateLineTime += Clock.Delta;
        if (m_fUpdateLineTime < redrawTime) return;
        m_fUpdateLineTime = 0;
        SetAutoMove();
    }

    public void ClearLine() => layer.DeactiveRouteIcon();

    /// <summary>
    /// Hides the line and the mark at its end. Also necessary when the map or its zoom changes, because the old line stays while no route is found.
    /// </summary>
    public void Hide()
    {
        layer.m_objGoalPositionMark.Active = false;
        ClearLine();
    }

    /// <summary>Draws the line from its end, so that the dots don't move while the character comes nearer.</summary>
    void SetListPath(MapProjection map, Vector3 here)
    {
        ClearLine();
        m_dots.Begin();
        for (int i = m_listPath.Count - 1; i >= 0; i--)
            m_dots.DrawLine(map.ToMap(m_listPath[i]), map.ToMap(i > 0 ? m_listPath[i - 1] : here));
    }
}
