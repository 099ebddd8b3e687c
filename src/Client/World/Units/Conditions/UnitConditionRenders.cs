using ardo_define;

namespace Ardo.World;

/// <summary>The visible conditions of a unit. Only the one with the highest priority is shown.</summary>
public sealed class UnitConditionRenders
{
    static readonly Comparison<UnitConditionRender> m_Sorting = ComparePriority;

    readonly List<UnitConditionRender> m_conditionRenderList = [];

    /// <summary>Whether all conditions are being removed, because the unit's model is released.</summary>
    public bool IsClearing { get; private set; }

    public void add(UnitConditionRender look)
    {
        m_conditionRenderList.Add(look);
        look.Start();
        m_conditionRenderList.Sort(m_Sorting);
    }

    /// <summary>Removes a condition from the list before ending it, so that its end finds only the other conditions there.</summary>
    public void remove(UnitConditionRender look)
    {
        if (m_conditionRenderList.Remove(look)) look.End();
    }

    public UnitConditionRender? find(StatType_e type) => m_conditionRenderList.Find(look => look.p_StatType == type);

    public void update()
    {
        if (m_conditionRenderList.Count > 0) m_conditionRenderList[0].SetupMaterials();
    }

    public void clear()
    {
        IsClearing = true;
        while (m_conditionRenderList.Count > 0) remove(m_conditionRenderList[0]);
        IsClearing = false;
    }

    static int ComparePriority(UnitConditionRender l, UnitConditionRender r) => Math.Sign(l.p_Priority - r.p_Priority);
}
