/*
 * Tests how texts in several scripts are drawn. View loads the template of the same name, whose
 * component needs its public fields set before Start runs. Start fills the list, connects the
 * input field and calls OnGo once, which shows the first talk text.
 */
namespace Ardo.Gallery.Scenes;

/// <summary>Thai, Vietnamese and Korean texts in a list, an input field and animated labels.</summary>
[Needs(typeof(Panel))]
public sealed class Languages : Component
{
    static readonly (string Name, string About)[] s_rows =
    [
        ("English", "The beacon waits for its flame"), ("Tiếng Việt", "Ngọn hải đăng đang chờ ánh lửa"), ("ภาษาไทย", "ประภาคารรอเปลวไฟของมันอยู่"),
        ("한국어", "등대가 불꽃을 기다리고 있습니다"), ("Bahasa Indonesia", "Mercusuar menunggu nyala apinya"),
    ];

    public Grid m_grid = null!;
    public Toggle m_row = null!;
    public Label m_name = null!, m_about = null!, m_said = null!, m_talk = null!;
    public InputField m_input = null!;
    public Button m_go = null!;

    int m_clicks;

    protected override void Start()
    {
        for (int i = 0; i < 4 * s_rows.Length; i++)
        {
            (m_name.Text, m_about.Text) = s_rows[i % s_rows.Length];
            // The labels belong to the template row, so they are written before each copy is made,
            // and the copy takes the current text with it.
            m_row.Copy(m_grid.Node).Active = true;
        }
        // The grid is laid out once, after all 20 rows exist, and then the scroll view is reset to
        // match.
        m_grid.Reposition();
        m_grid.Node.GetAbove<ScrollView>()!.ResetPosition();
        m_input.Changed.Add(() => m_said.Text = Label.Escape(m_input.Value));
        OnGo();
    }

    [Bound]
    void OnGo()
    {
        // The counter rises after use, so Start shows text 0, and the sixth call starts again at
        // 0.
        m_talk.Text = s_rows[m_clicks++ % s_rows.Length].About + ".";
        m_talk.Node.Get<Typewriter>()!.Restart();
    }

    public sealed class View : Scene
    {
        public override string Name => nameof(Languages);
        public override float Seconds => 1.5f;

        public override void Build(Node ui) => Read(nameof(Languages), ui);
    }
}
