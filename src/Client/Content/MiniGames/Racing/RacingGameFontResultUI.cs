/*
 * Shows either the finish or the retire sign, as chosen by the Param passed to Set, and closes
 * itself SHOWN seconds later without any input.
 */
using Ardo.Ui;

namespace Ardo.Content;

/// <summary>Shows whether the player has reached the goal.</summary>
public sealed class RacingGameFontResultUI : UIBase2D, IUIParam<RacingGameFontResultUI.Param>
{
    const float SHOWN = 1;

    public Node m_objFinish = null!, m_objRetire = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.RacingGameFontResult;

    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;

    public void Set(Param param)
    {
        (m_objFinish.Active, m_objRetire.Active) = (param.IsFinish, !param.IsFinish);
        After(SHOWN, SelfClose);
    }

    public readonly record struct Param(bool IsFinish);
}
