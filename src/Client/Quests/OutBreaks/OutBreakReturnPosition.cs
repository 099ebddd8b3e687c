using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Quests;

/// <summary>Asks whether to teleport back to where the player was before he joined an outbreak or a similar fight.</summary>
public sealed class OutBreakReturnPosition : UIBase2D, IUIParam<OutBreakReturnPosition.Param>
{
    const int STAY = 52665;

    public Button m_btnConfirm = null!, m_btnCancel = null!;
    public Label m_lbCancel = null!;

    Action? m_onAction;

    /// <param name="OnAction">Called when the player agrees. If null, he returns to where he was before the outbreak.</param>
    public sealed record Param(Action? OnAction);

    public override eUI_TYPE GetUIType() => eUI_TYPE.QuestOutBreakReturnPosition;

    public override void Initialize()
    {
        m_lbCancel.Text = LocalizeText.Translation(STAY);
    }

    public override void Destroy() => m_onAction = null;

    public void Set(Param param) => m_onAction = param.OnAction;

    [Bound]
    void OnClickOpenReturnPosition()
    {
        if (!QuestManager.CanWarp()) return;
        if (m_onAction is not null) m_onAction();
        else NetworkManager.Instance?.cq_outbreak_return();
        SelfClose();
    }
}
