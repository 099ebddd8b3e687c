using Ardo.Assets;
using Ardo.Data;
using ardo_define;
using event_meta;

namespace Ardo.Commerce;

/// <summary>A page that shows what belongs to one kind of event.</summary>
public abstract class CbtEventList : Component
{
    const string IMAGES = "bundle/ui/texture/shop/";

    /// <summary>The event's picture and name, where the page has a place for them.</summary>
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

    /// <summary>Shows what belongs to an event: its days, its quests, or the event itself.</summary>
    public virtual void SetData(IReadOnlyList<AccessEventCbtLayer.EventData> listData, eventType_e eTabType) => m_CurTabType = eTabType;

    protected static event_data? GetEvent(IReadOnlyList<AccessEventCbtLayer.EventData> listData) =>
        listData is [var first, ..] ? MetaTable.Instance.Get<event_data>(first.nMetaID) : null;

    /// <summary>From when until when it runs.</summary>
    protected static string GetPeriod(event_data row) => UiFormat.Period(Text(row.Start_date), Text(row.End_date));

    static string Text(string date) => UiFormat.DateAndHour(StringEx.GetDatetime(date));
}
