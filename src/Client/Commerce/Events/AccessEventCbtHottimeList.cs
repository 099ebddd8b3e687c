using Ardo.Ui;
using ardo_define;

namespace Ardo.Commerce;

/// <summary>Lists all hot times (periods with more rewards), including inactive ones: those of fields, and below them those of dungeons.</summary>
public sealed class AccessEventCbtHottimeList : CbtEventList
{
    public RowPool<HottimeData> m_reuseGrid = null!;

    public override void Initialize() => ((HottimeListItem)m_reuseGrid.m_row).m_bSimpleView = false;

    public override void SetData(IReadOnlyList<AccessEventCbtLayer.EventData> listData, eventType_e eTabType)
    {
        base.SetData(listData, eTabType);
        m_reuseGrid.Fill(HottimeManager.Instance.GetHottimes().OrderBy(hottime => hottime.zoneType == AreaType_e.Dungeon));
    }
}
