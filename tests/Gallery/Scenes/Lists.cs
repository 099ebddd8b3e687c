
/*
 * Fills the list, the tabs and the drop-down with sample data and reports each choice in one
 * shared label. Start does all the work, and View loads the template that holds the component.
 */
namespace Ardo.Gallery.Scenes;

/// <summary>The client's list, tab and drop-down widgets with sample data.</summary>
[Needs(typeof(Panel))]
public sealed class Lists : Component
{
    const int Rows = 10_000, Locked = 3;

    static readonly string[] s_languages = ["English", "Tiếng Việt", "ภาษาไทย", "한국어", "Bahasa Indonesia", "Français", "Deutsch", "Español"];

    public UIReuseScrollView m_scroll = null!;
    public UIReuseGrid m_grid = null!;
    public UIToggleGroup m_tabs = null!;
    public CustomDropBox m_drop = null!;
    public Label m_told = null!;

    protected override void Start()
    {
        m_grid.Initialize();
        // The languages repeat after eight rows, so row 9 gets the second one.
        for (int i = 0; i < Rows; i++) m_grid.AddItem(new ListsRow.Item($"Row {i:n0}", s_languages[i % s_languages.Length]));
        // One update after the loop covers all 10,000 items.
        m_grid.UpdateAllCellData();
        m_tabs.SetLock(Locked, true);
        // When a tab closes, the label keeps its text.
        m_tabs.SetEvent((i, on) => m_told.Text = on ? $"Tab {i} is open" : m_told.Text, (i, _) => m_told.Text = $"That one is locked; {i} stays");
        m_drop.Initialize(s_languages, 3, null, i => m_told.Text = s_languages[i]);
        m_drop.m_btnOpen.OnClick();
    }

    public sealed class View : Scene
    {
        public override string Name => nameof(Lists);

        public override void Build(Node ui) => Read(nameof(Lists), ui);
    }
}
