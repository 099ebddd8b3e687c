using ardo_define;
using event_meta;

namespace Ardo.Commerce;

/// <summary>A page that shows what belongs to one kind of event.</summary>
public abstract class CbtEventList : Component
{
    protected eventType_e m_CurTabType { get; private set; }

    public virtual void Initialize()
    {
    }

    public virtual void Release()
    {
    }

    /// <summary>Shows an event.</summary>
    public virtual void SetData(event_data row) => m_CurTabType = (eventType_e)row.Event_type;
}
