/*
 * Shows the period, NPC and zone of the event that the list's first entry refers to, and keeps the
 * event in m_curEventData. The link button passes this event to EventNpcRoute, which starts the
 * walk.
 */
using Ardo.Data;
using ardo_define;
using event_meta;
using unit_meta;
using zone_meta;

namespace Ardo.Commerce;

/// <summary>The page of an event at a certain NPC, whom the player can visit each day.</summary>
public sealed class AccessEventLomaraList : CbtEventList
{
    const int VISIT = 82710;

    public Label m_lbDate = null!, m_lbWhat = null!;

    /// <summary>Lets the character walk to the NPC.</summary>
    public Button? m_btnLink;

    event_data? m_curEventData;

    /// <summary>
    /// Reads the field at the click, so the handler is added once and still follows later calls of
    /// SetData.
    /// </summary>
    public override void Initialize() => m_btnLink?.Clicked.Add(() => EventNpcRoute.Go(m_curEventData));

    public override void SetData(IReadOnlyList<AccessEventCbtLayer.EventData> listData, eventType_e eTabType)
    {
        base.SetData(listData, eTabType);
        // Set before the lookup, so it follows the tab even if the list is empty.
        m_btnLink?.Active = eTabType is eventType_e.LOMARA_Event1 or eventType_e.LOMARA_Event2;
        if (GetEvent(listData) is not { } row)
        {
            Debug.LogError("listData == null || listData.Count <= 0");
            return;
        }
        m_curEventData = row;
        m_lbDate.Text = GetPeriod(row);
        m_lbWhat.Text = LocalizeText.Translation(
            VISIT, MetaTable.Instance.Get<unit_data>(row.Npc_unit_meta_id)?.Meta_name ?? "",
            MetaTable.Instance.Get<zone_data>(row.Zone_meta_id)?.ZoneName ?? "");
    }
}
