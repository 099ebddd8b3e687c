using Ardo.Ui;
using ardo_define;

namespace Ardo.Commerce;

/// <summary>Lists all hot times (periods with more rewards), including inactive ones: those of fields, and below them those of dungeons.</summary>
public sealed class AccessEventCbtHottimeList : CbtEventList
{
    public RowPool<HottimeData> m_reuseGrid = null!, m_dungeonGrid = null!;

    public override void Initialize() =>
        ((HottimeListItem)m_reuseGrid.m_row).m_bSimpleView = ((HottimeListItem)m_dungeonGrid.m_row).m_bSimpleView = false;

    public override void SetData(IReadOnlyList<AccessEventCbtLayer.EventData> listData, eventType_e eTabType)
    {
        base.SetData(listData, eTabType);
        ILookup<bool, HottimeData> hottimes = HottimeManager.Instance.GetHottimes().ToLookup(hottime => hottime.zoneType == AreaType_e.Dungeon);
        m_reuseGrid.Fill(hottimes[false]);
        m_dungeonGrid.Fill(hottimes[true]);
    }
}
