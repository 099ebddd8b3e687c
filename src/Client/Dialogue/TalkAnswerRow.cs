/*
 * Shows one talk answer and hands it to DialogManager when chosen.
 */
using Ardo.Ui;

namespace Ardo.Dialogue;

public sealed class TalkAnswerRow : Row<TalkAnswer>
{
    public Label m_lbText = null!;

    protected override void Show(TalkAnswer answer) => m_lbText.Text = answer.Text;

    /// <summary>
    /// Does nothing if there is no DialogManager instance.
    /// </summary>
    [Bound]
    void OnAnswer() => DialogManager.Instance?.Answer(Data);
}
