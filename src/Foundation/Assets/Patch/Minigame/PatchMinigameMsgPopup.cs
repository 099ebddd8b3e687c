using Ardo.Ui;

namespace Ardo.Assets;

/// <summary>Message box of the patch minigame, for the result of a game and for the end of the download.</summary>
public sealed class PatchMinigameMsgPopup : UIBase2D, IUIParam<PatchMinigameMsgPopup.Param>
{
    /// <summary>Position of the main button if there is another one on its left.</summary>
    const float BESIDE = 20;

    public Label m_lblDesc = null!, m_lblGetGold = null!, m_lblOkBtn = null!;
    public Node m_objGold = null!;
    public Button m_btnCancel = null!, m_btnOk = null!;

    Param m_param;

    /// <param name="ResultGold">The best score; below 0 it isn't shown.</param>
    public readonly record struct Param(string Desc, long ResultGold, string OkBtnText, Action OkAction, Action? CancelAction = null);

    public static void Show(Param param) => UIManager.Instance?.Open<PatchMinigameMsgPopup, Param>(eUI_TYPE.PatchMinigameMsgBox, param);

    public override eUI_TYPE GetUIType() => eUI_TYPE.PatchMinigameMsgBox;

    public void Set(Param param)
    {
        m_param = param;
        (m_lblDesc.Text, m_lblGetGold.Text, m_lblOkBtn.Text) = (param.Desc, UiFormat.Number(param.ResultGold), param.OkBtnText);
        m_objGold.Active = param.ResultGold >= 0;
        m_btnCancel.Active = param.CancelAction is not null;
        m_btnOk.Node.LocalPosition = m_btnOk.Node.LocalPosition with { X = m_btnCancel.Active ? BESIDE : 0 };
    }

    public override eBACK_TYPE Back()
    {
        End(m_param.CancelAction ?? m_param.OkAction);
        return eBACK_TYPE.TRUE;
    }

    [Bound]
    void OnClick_OK() => End(m_param.OkAction);

    [Bound]
    void OnClick_Cancel() => End(m_param.CancelAction);

    void End(Action? answer)
    {
        SelfClose();
        answer?.Invoke();
    }
}
