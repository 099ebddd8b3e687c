using Ardo.Data;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using ardo_define;
using quest_meta;

namespace Ardo.Commerce;

/// <summary>The page of a timed event: players who are online in one of its periods get a reward.</summary>
public sealed class AccessEventOnTimeList : CbtEventList
{
    public RowPool<quest_data> m_grid = null!;
    public Button m_btnRefresh = null!;

    public override void Initialize()
    {
        m_btnRefresh.Clicked.Add(static () => NetworkManager.Instance?.cn_event_ontime_refresh());
        Watch(() => QuestProgressRow.GetStateHash(m_grid.Data), _ => m_grid.Fill(m_grid.Data), skipFirst: true);
    }

    public override void SetData(IReadOnlyList<AccessEventCbtLayer.EventData> listData, eventType_e eTabType)
    {
        base.SetData(listData, eTabType);
        m_grid.Fill(listData.Select(entry => MetaTable.Instance.Get<quest_data>(entry.nMetaID)).OfType<quest_data>()
            .Where(row => row.Ex_type == ExType_e.Ontime));
    }
}
