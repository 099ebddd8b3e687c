using Ardo.Ui;

namespace Ardo.Content;

/// <summary>The end of a match in a word; then the stage is set.</summary>
public sealed class ColosseumWinnerLabelUI : UIBase2D, IUIParam<ColosseumWinnerLabelUI.Param>
{
    const float SHOWN = 2, DARK = 1, LIGHT = 0.3f;

    public Label m_lbTitle = null!;
    public Node m_objWin = null!, m_objLose = null!, m_objDodge = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ColosseumWinnerLabel;

    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;

    public void Set(Param param)
    {
        // Elsewhere the same words stand within a sentence.
        m_lbTitle.Text = param.ColosseumTitle is [var first, .. var rest] ? char.ToUpperInvariant(first) + rest : "";
        m_objWin.Active = param.Type == ColosseumResultUI.ResultType.Win;
        m_objLose.Active = param.Type == ColosseumResultUI.ResultType.Lose;
        m_objDodge.Active = param.Type == ColosseumResultUI.ResultType.Dodge;
        After(SHOWN, () => Keep(new ScreenFade(DARK, LIGHT)));
        After(SHOWN + DARK, () =>
        {
            SelfClose();
            PvpManager.Instance?.Processor?.FinishWinnerLabel();
        });
    }

    public readonly record struct Param(string ColosseumTitle, ColosseumResultUI.ResultType Type);
}
