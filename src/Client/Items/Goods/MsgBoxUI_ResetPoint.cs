/*
 * Fills a confirmation dialog from one Param and runs one of its two callbacks. Set must come
 * first, because it stores the price and the callbacks that the click handlers use. Both buttons
 * end in Answer, which closes the dialog, but OK gets there only if the player can pay.
 */
using Ardo.Ui;
using money_meta;

namespace Ardo.Items;

/// <summary>Asks whether to reset spent points for a price.</summary>
public sealed class MsgBoxUI_ResetPoint : UIBase2D, IUIParam<MsgBoxUI_ResetPoint.Param>
{
    public const int MAX_POINTCOUNT = 3;

    public Label m_lblTitle = null!;
    public Label m_lblDesc = null!;
    public List<Sprite> m_sprPoints = [];
    public List<Label> m_lblPoints = [];
    public List<Sprite> m_sprCost = [];
    public List<Label> m_lblCost = [];
    public Button m_btnOK = null!;
    public Button m_btnCancel = null!;

    Param m_param;
    Action? m_okAction;
    Action? m_cancelAction;

    public override eUI_TYPE GetUIType() => eUI_TYPE.MsgBox_ResetPoint;

    public void Set(Param param)
    {
        (m_param, m_okAction, m_cancelAction) = (param, param.onOk, param.onCancel);
        (m_lblTitle.Text, m_lblDesc.Text) = (param.title, param.desc);
        foreach (Sprite icon in m_sprCost) icon.SpriteName = GameDataFunc.GetMoneyImgName(param.costType);
        foreach (Label cost in m_lblCost) cost.Text = UiFormat.Number(param.costVal);
        // The prefab's sprites set the limit: with three sprites and two point types, the third
        // sprite is hidden, and further types would not be shown.
        for (int i = 0; i < m_sprPoints.Count; i++)
        {
            m_sprPoints[i].Active = i < param.pointTypes.Length;
            if (i < param.pointTypes.Length) m_sprPoints[i].SpriteName = GameDataFunc.GetMoneyImgName(param.pointTypes[i]);
        }
        for (int i = 0; i < m_lblPoints.Count; i++)
            m_lblPoints[i].Text = i < param.pointValues.Length ? UiFormat.Number(param.pointValues[i]) : "";
    }

    [Bound]
    void OnClick_OK()
    {
        // If the player can't pay, the check shows the missing amount and the dialog stays open
        // with its callbacks intact.
        if (InventoryManager.CheckPriceAndShowMessage(m_param.costType, m_param.costVal)) Answer(m_okAction);
    }

    [Bound]
    void OnClick_Cancel() => Answer(m_cancelAction);

    void Answer(Action? action)
    {
        // Clears both callbacks before the call, so that another click during the callback can't
        // run either of them again.
        m_okAction = m_cancelAction = null;
        action?.Invoke();
        SelfClose();
    }

    public readonly record struct Param(
        Action? onOk, Action? onCancel, string title, string desc, money_type_e[] pointTypes, long[] pointValues,
        money_type_e costType, int costVal);
}
