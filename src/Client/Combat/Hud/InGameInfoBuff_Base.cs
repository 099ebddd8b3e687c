using Ardo.World;

namespace Ardo.Combat;

/// <summary>The row of buffs on one unit: first what helps, then what harms.</summary>
public class InGameInfoBuff_Base : Component
{
    const float LOOK_TIME = 0.2f;

    public Grid m_grid = null!;
    public IngameBuffItemInfo m_objSlot = null!;

    readonly List<IngameBuffItemInfo> m_itemList = [];

    BuffInfo.BuffItem[] m_buffList = [];
    float m_fLook;

    /// <summary>0 while the row belongs to nobody.</summary>
    public int UnitInstanceId { get; private set; }

    public void SetUnitInstanceId(int nInstanceId)
    {
        UnitInstanceId = nInstanceId;
        MakeUnitBuffList();
    }

    public void Reset() => SetUnitInstanceId(0);

    /// <summary>Shows what lies on the unit now.</summary>
    public void MakeUnitBuffList()
    {
        BuffInfo.BuffItem[] now = [.. Buffs()];
        if (now.SequenceEqual(m_buffList)) return;
        m_buffList = now;
        while (m_itemList.Count < now.Length) m_itemList.Add(m_objSlot.Node.Copy(m_grid.Node).Get<IngameBuffItemInfo>()!);
        for (int i = 0; i < m_itemList.Count; i++)
        {
            if (i < now.Length) m_itemList[i].SetBuff(now[i]);
            else m_itemList[i].SetEmpty();
        }
        m_grid.Reposition();
    }

    protected virtual IEnumerable<BuffInfo.BuffItem> Buffs() => UnitManager.Instance?.GetUnit(UnitInstanceId) is { } unit
        ? unit.p_UnitData.p_BuffInfo.p_dicBuffData.Values.Where(item => !item.bPassive && item.GetRemainTS() > TimeSpan.Zero).OrderBy(item => item.bDebuff) : [];

    protected override void OnCreated() => m_objSlot.Node.Active = false;

    protected override void Update()
    {
        m_fLook -= Clock.Delta;
        if (m_fLook > 0 || UnitInstanceId == 0) return;
        m_fLook = LOOK_TIME;
        MakeUnitBuffList();
    }
}
