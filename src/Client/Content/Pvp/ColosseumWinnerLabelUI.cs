using Ardo.Ui;

namespace Ardo.Content;

/// <summary>Shows victory, defeat or draw at the end of a match, and then darkens the match before the winners appear.</summary>
public sealed class ColosseumWinnerLabelUI : UIBase2D, IUIParam<ColosseumWinnerLabelUI.Param>
{
    const float SHOWN = 2, DARK = 1, LIGHT = 0.3f;

    public Label m_lbTitle = null!;
    public Node m_objWin = null!, m_objLose = null!, m_objDodge = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ColosseumWinnerLabel;

    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;

    public void Set(Param param)
    {
        // The same text is used within sentences elsewhere, so its first letter has to be changed to upper case.
        m_lbTitle.Text = param.ColosseumTitle is [var first, .. var rest] ? char.ToUpperInvariant(first) + rest : "";
        m_objWin.Active = param.Type == ColosseumResultUI.ResultType.Win;
        m_objLose.Active = param.Type == ColosseumResultUI.ResultType.Lose;
        m_objDodge.Active = param.Type == ColosseumResultUI.ResultType.Dodge;
        After(SHOWN, () =>
        {
            MessageSender.Instance.ColosseumFade(ColosseumBoardFade.eState.FadeIn, DARK);
            // Brightens the board again when this window closes, even if that happens before the winners are shown.
            Keep(new Subscription(() => MessageSender.Instance.ColosseumFade(ColosseumBoardFade.eState.FadeOut, LIGHT)));
        });
        After(SHOWN + DARK, () =>
        {
            SelfClose();
            PvpManager.Instance?.Processor?.FinishWinnerLabel();
        });
    }

    public readonly record struct Param(string ColosseumTitle, ColosseumResultUI.ResultType Type);
}
