using Ardo.Data;
using transcendadd_meta;

namespace Ardo.Items;

/// <summary>Shows the failed attempts to transcend equipment as a bar and a number, with a star and the bonus wherever the bonus rises.</summary>
public sealed class PatienceGauge : Component
{
    const float COUNT_SECONDS = 1, REST_SECONDS = 0.5f;

    static readonly Color s_lit = new(1, 0xB7 / 255f, 0x4F / 255f), s_dark = new(0x55 / 255f, 0x7D / 255f, 0x73 / 255f);

    public Bar m_bar = null!;
    public List<Label> m_listStep = [];
    public List<Sprite> m_listStar = [];
    public Label m_lbCount = null!, m_lbPatience = null!;

    int m_nFailures;
    float m_fShown, m_fRest;

    /// <param name="failures">Number of failures so far.</param>
    /// <param name="counts">Whether the number counts up from 0 after a short delay.</param>
    public void Show(int failures, bool counts = false)
    {
        (m_nFailures, m_fShown, m_fRest) = (failures, counts ? 0 : failures, REST_SECONDS);
        ShowNumber();
    }

    protected override void OnCreated() =>
        SmeltingUI_Beyond.SetTranscendAddRate(m_listStep.Select(step => new SmeltingUI_Beyond.AddTranscendRateData(step.Node, step)), m_bar.Width);

    protected override void Update()
    {
        if (m_fShown >= m_nFailures || (m_fRest -= Clock.RealDelta) > 0) return;
        m_fShown = Math.Min(m_nFailures, m_fShown + (Clock.RealDelta * m_nFailures / COUNT_SECONDS));
        ShowNumber();
    }

    void ShowNumber()
    {
        int most = SmeltingUI_Beyond.MostFailures, shown = (int)m_fShown;
        // The bar is empty without failures, and otherwise ends at the mark: (failures + 1) / (most + 1).
        m_bar.Value = Math.Min(m_fShown * 2, m_fShown + 1) / (most + 1);
        m_lbCount.Text = UiFormat.Ratio(shown, most);
        int stars = MetaTable.Instance.Get<transcendadd_data>(shown)?.Star_count ?? 0;
        for (int i = 0; i < m_listStar.Count; i++) m_listStar[i].Color = i < stars ? s_lit : s_dark;
        // The bonus appears when the number has finished counting up.
        m_lbPatience.Text = shown < m_nFailures ? "" : LocalizeText.Translation(PATIENCE, Transcendence.FailureBonusOf(shown));
    }

    const int PATIENCE = 78262;
}
