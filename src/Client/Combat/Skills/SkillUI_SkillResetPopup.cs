/*
 * Shows the cost of a skill reset and sends the request once the player can pay. Set stores the
 * parameter and fills the labels, and the click handler reads the price from that parameter, so
 * Set must come before a click. The popup isn't closed by the click but by the SkillReset message.
 */
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using money_meta;

namespace Ardo.Combat;

/// <summary>Asks whether to reset all skills. Shows the price and the points that the player gets back.</summary>
public sealed class SkillUI_SkillResetPopup : UIBase2D, IUIParam<SkillUI_SkillResetPopup.ResetSkillParam>
{
    public Button m_btnReset = null!;
    public Label m_lbMineDiamond = null!, m_lbRequiredDiamond = null!, m_lbBasicPoint = null!, m_lbFirstPoint = null!, m_lbSeconPoint = null!;
    public Sprite m_sprFirstIcon = null!, m_sprSecondIcon = null!;

    ResetSkillParam m_pParam = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.SkillResetPopup;

    public override void Initialize()
    {
        On<Message.SkillReset>(SelfClose);
    }

    public void Set(ResetSkillParam param)
    {
        m_pParam = param;
        long mine = GameDataFunc.GetMoneyValue(money_type_e.diamond);
        (m_lbMineDiamond.Text, m_lbRequiredDiamond.Text) = (UiFormat.Number(mine), UiFormat.Number(param.requireValue));
        (m_lbBasicPoint.Text, m_lbFirstPoint.Text, m_lbSeconPoint.Text) = (UiFormat.Number(param.basicSPCount), UiFormat.Number(param.firstSPCount),
            UiFormat.Number(param.secondSPCount));
        (m_sprFirstIcon.SpriteName, m_sprSecondIcon.SpriteName) = (GameDataFunc.GetMoneyImgName(param.first_type),
            GameDataFunc.GetMoneyImgName(param.second_type));
        // This reason is worked out once per Set and doesn't follow later changes in the balance.
        m_btnReset.DisabledReason = GameDataFunc.GetShortagePriceMsg(money_type_e.diamond, param.requireValue);
    }

    [Bound]
    void OnClickResetSkill()
    {
        // Checks the price again at the moment of the click, and sends no request if the check
        // fails.
        if (InventoryManager.CheckPriceAndShowMessage(money_type_e.diamond, m_pParam.requireValue)) NetworkManager.Instance?.cq_skill_reset();
    }

    public sealed record ResetSkillParam(money_type_e first_type, money_type_e second_type, int requireValue, int basicSPCount,
        int firstSPCount, int secondSPCount);
}
