/*
 * Keeps the looks of a unit's conditions sorted by priority, starts and ends each one, and has
 * update set up only the first.
 */
using ardo_define;

namespace Ardo.World;

/// <summary>The conditions that lie on a unit; only the strongest is seen.</summary>
public sealed class UnitConditionRenders
{
    readonly List<UnitConditionRender> m_conditionRenderList = [];

    public void add(UnitConditionRender look)
    {
        m_conditionRenderList.Add(look);
        look.Start();
        // Ascending order puts the look with the lowest p_Priority first, where update takes it.
        m_conditionRenderList.Sort((a, b) => a.p_Priority.CompareTo(b.p_Priority));
    }

    public void remove(UnitConditionRender look)
    {
        // Taken out before the check below, so that look isn't counted as another one of its type.
        m_conditionRenderList.Remove(look);
        look.End(m_conditionRenderList.Exists(other => other.p_StatType == look.p_StatType));
    }

    public UnitConditionRender? find(StatType_e type) => m_conditionRenderList.Find(look => look.p_StatType == type);

    public void update()
    {
        if (m_conditionRenderList.Count > 0) m_conditionRenderList[0].SetupMaterials();
    }

    public void clear()
    {
        while (m_conditionRenderList.Count > 0) remove(m_conditionRenderList[^1]);
    }
}
