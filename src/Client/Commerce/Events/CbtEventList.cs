using Ardo.Assets;
using Ardo.Data;
using ardo_define;
using event_meta;

namespace Ardo.Commerce;

/// <summary>Base of the pages for events.</summary>
public abstract class CbtEventList : Component
{
    const string IMAGES = "bundle/ui/texture/shop/";

    /// <summary>The event's image and name; null on pages without them.</summary>
    public TextureWidget? m_texBanner;
    public Label? m_lbName;

    protected eventType_e m_CurTabType { get; private set; }

    public virtual void Initialize()
    {
    }

    public virtual void Release() => m_texBanner?.mainTexture = null;

    public void SetBanner(event_data row)
    {
        m_texBanner?.mainTexture = RuntimeObjectManager.Instance?.Load<Texture>(IMAGES + row.Img);
        m_lbName?.Text = row.Name;
    }

    /// <summary>Shows an event. The list holds the event's attendance days or missions, or only the event itself.</summary>
    public virtual void SetData(IReadOnlyList<AccessEventCbtLayer.EventData> listData, eventType_e eTabType) => m_CurTabType = eTabType;

    protected static event_data? GetEvent(IReadOnlyList<AccessEventCbtLayer.EventData> listData) =>
        listData is [var first, ..] ? MetaTable.Instance.Get<event_data>(first.nMetaID) : null;

    protected static string GetPeriod(event_data row) => UiFormat.Period(Text(row.Start_date), Text(row.End_date));

    static string Text(string date) => UiFormat.DateAndHour(StringEx.GetDatetime(date));
}
