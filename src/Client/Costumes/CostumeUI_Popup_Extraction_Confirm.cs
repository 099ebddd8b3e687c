using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using costume_extraction_meta;
using costume_meta;
using money_meta;

namespace Ardo.Costumes;

/// <summary>Asks whether the player wants to pay for an extraction. The costume is removed only when the player keeps an extracted stat.</summary>
public sealed class CostumeUI_Popup_Extraction_Confirm : UIBase2D, IUIParam<CostumeUI_Popup_Extraction_Confirm.Param>
{
    const int QUESTION = 80081;

    public Label m_labelQuestion = null!;

    /// <summary>The required powder, and how much of it the player has.</summary>
    public Label m_labelPowder = null!;

    public Button m_btnConfirm = null!;

    costume_data? m_costumeMeta;

    int Price => MetaTable.Instance.Get<costume_extraction_data>(m_costumeMeta?.Extraction_meta_id ?? 0)?.Need_powder_value ?? 0;

    public override eUI_TYPE GetUIType() => eUI_TYPE.CostumeExtraction_Confirm;

    public void Set(Param param)
    {
        m_costumeMeta = param.costumeMeta;
        m_labelQuestion.Text = LocalizeText.Translation(QUESTION, param.costumeMeta.Meta_name);
        m_labelPowder.Text = $"{UiFormat.Number(Price)} / {UiFormat.Number(GameDataFunc.GetMoneyValue(money_type_e.powder))}";
        m_btnConfirm.DisabledReason = GameDataFunc.GetShortagePriceMsg(money_type_e.powder, Price);
    }

    [Bound]
    void OnClickConfirm()
    {
        if (m_costumeMeta is { } costume && InventoryManager.CheckEnoughPrice(money_type_e.powder, Price))
            NetworkManager.Instance?.cq_costume_extraction(costume.Meta_id);
        SelfClose();
    }

    public readonly record struct Param(costume_data costumeMeta);
}
