/*
 * Shows one step of a prefix effect; IsReached decides both the sign and the colour that the sign
 * and the texts share.
 */
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

public sealed class PrefixStepRow : Row<PrefixStep>
{
    const int PIECES = 78065;

    static readonly Color s_reached = new(1, 0.953f, 0.839f), s_open = new(0.494f, 0.451f, 0.349f);

    public Sprite m_sign = null!;
    public Label m_count = null!, m_name = null!, m_value = null!;

    protected override void Show(PrefixStep step)
    {
        m_sign.SpriteName = step.IsReached ? "mark_done" : GameDataFunc.GetStatMark(step.Line.Type);
        (m_count.Text, m_name.Text, m_value.Text) = (LocalizeText.Translation(PIECES, step.Count), step.Line.Title, step.Line.Text);
        // Set for both states, so a row that is filled again keeps no colour from its earlier
        // step.
        m_sign.Color = m_count.Color = m_name.Color = m_value.Color = step.IsReached ? s_reached : s_open;
    }
}
