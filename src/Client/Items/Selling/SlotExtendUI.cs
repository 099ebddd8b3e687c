using Ardo.Data;
using Ardo.Ui;
using money_meta;

namespace Ardo.Items;

/// <summary>Sells additional slots for the inventory or another storage.</summary>
public sealed class SlotExtendUI : UIBase2D, IUIParam<SlotExtendUI.SlotExtendInfo>
{
    const int FULL_SIZE = 22543;

    public Label m_lbTitle = null!, m_labelName = null!, m_labelCondition = null!, m_before = null!, m_after = null!, m_labelCost = null!;
    public Slider m_slider = null!;
    public Button m_btnConfirm = null!, m_btnLess = null!, m_btnMore = null!;

    SlotExtendInfo m_info = new();
    int m_nExtendNumber, m_nHoldingAmount;

    public override eUI_TYPE GetUIType() => eUI_TYPE.SlotExtend;

    public override void Initialize() => On(m_slider.Changed, OnChangeSlider);

    public void Set(SlotExtendInfo param)
    {
        m_info = param;
        (m_lbTitle.Text, m_labelName.Text, m_labelCondition.Text) = (param.strTitle, param.strName, param.strCondition);
        m_nHoldingAmount = param.nExtendNumberPerCost == 0 ? 0 : Math.Max(0, (param.nMaxNumber - param.nNowNumber) / param.nExtendNumberPerCost);
        m_slider.Steps = m_nHoldingAmount + 1;
        Choose(1);
    }

    /// <summary>Returns fixed and bought slots, such as "60 + 45", or a single number if there are no fixed ones.</summary>
    public static string GetStrNumbers(int nFixedNumber, int nValue) =>
        nFixedNumber > 0 ? $"{UiFormat.Number(nFixedNumber)} + {UiFormat.Number(nValue)}" : UiFormat.Number(nValue);

    /// <summary>
    /// Selects the number of extensions, at least one. If the storage can't be extended any more, the number is 0 and the button is disabled.
    /// </summary>
    void Choose(int steps)
    {
        m_nExtendNumber = Math.Min(Math.Max(steps, 1), m_nHoldingAmount);
        m_slider.SetValue(m_nHoldingAmount == 0 ? 1 : (float)m_nExtendNumber / m_nHoldingAmount, notify: false);
        m_before.Text = GetStrNumbers(m_info.nFixedNumber, m_info.nNowNumber);
        m_after.Text = GetStrNumbers(m_info.nFixedNumber, m_info.nNowNumber + (m_info.nExtendNumberPerCost * m_nExtendNumber));
        m_labelCost.Text = UiFormat.Number(m_info.nCost * m_nExtendNumber);
        m_btnConfirm.DisabledReason = m_nExtendNumber > 0 ? "" : LocalizeText.Translation(FULL_SIZE);
        StepButtons.Show(m_btnLess, m_btnMore, m_nExtendNumber, 1, m_nHoldingAmount);
    }

    void OnChangeSlider() => Choose((int)MathF.Round(m_slider.Value * m_nHoldingAmount));

    [Bound]
    void OnMore() => Choose(m_nExtendNumber + 1);

    [Bound]
    void OnLess() => Choose(m_nExtendNumber - 1);

    [Bound]
    void OnClickConfirm()
    {
        if (m_nExtendNumber < 1 || !InventoryManager.CheckPriceAndShowMessage(m_info.eMoney, (long)m_nExtendNumber * m_info.nCost)) return;
        SelfClose();
        m_info.confirmAction?.Invoke(m_nExtendNumber);
    }

    /// <summary>The storage to extend, with its current and maximum size and the price of an extension.</summary>
    public sealed record SlotExtendInfo
    {
        public string strTitle { get; init; } = "";

        public string strName { get; init; } = "";

        public string strCondition { get; init; } = "";

        public string strFailString { get; init; } = "";

        /// <summary>Number of slots that didn't have to be bought; 0 if they aren't counted separately.</summary>
        public int nFixedNumber { get; init; }

        public int nExtendNumberPerCost { get; init; }

        public int nNowNumber { get; init; }

        public int nMaxNumber { get; init; }

        public int nCost { get; init; }

        public money_type_e eMoney { get; init; } = money_type_e.gold;

        public Action<int>? confirmAction { get; init; }
    }
}
