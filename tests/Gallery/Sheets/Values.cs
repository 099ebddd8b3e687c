namespace Ardo.Gallery.Sheets;

/// <summary>Items and what they do for their owner.</summary>
[Needs(typeof(Panel))]
public sealed class Values : Component
{
    public List<ValuesItem> m_items = [];

    protected override void Start()
    {
        m_items[0].Show(21010401, "Worn", (_, _) => null);
        m_items[1].Show(21010403, "Better than what is worn", (_, value) => value / 2);
        m_items[2].Show(21010402, "Worse than what is worn", (_, value) => value * 2);
    }
}
