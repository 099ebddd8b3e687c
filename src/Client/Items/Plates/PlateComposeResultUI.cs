/*
 * Plays the combining of plates, then reveals the new plate. Set(Param) keeps the plate and passes
 * the attempt on to the inherited Set. Of the two overridden steps, Play fills the material slots
 * and shows the node for before, and ShowEnd swaps it for the node for after and describes the
 * kept plate.
 */
using Ardo.Ui;
using item_meta;

namespace Ardo.Items;

/// <summary>Shows how three plates are combined into a new one.</summary>
public sealed class PlateComposeResultUI : EnhanceResultUI, IUIParam<PlateComposeResultUI.Param>
{
    const float BURNS = 1.4f;

    public List<ItemSlotUI> m_textures = [];
    public Node m_before = null!, m_after = null!;
    public ItemSlotUI m_texturePlate = null!;
    public Label m_labelPosition = null!;
    public PlateUI_ItemInfo m_plateItemInfo = null!;

    item_data m_itemMeta = new();

    public override eUI_TYPE GetUIType() => eUI_TYPE.PlateComposeResult;

    public void Set(Param param)
    {
        // Must come before Set(param.run): ShowEnd reads this field, as it is handed only the
        // attempt.
        m_itemMeta = param.itemMeta;
        Set(param.run);
    }

    protected override float Play(EnhanceAttempt run)
    {
        for (int i = 0; i < m_textures.Count; i++)
        {
            // ElementAtOrDefault doesn't throw if there are fewer materials than slots. A slot
            // without a valid material is emptied, so no plate stays from an earlier showing.
            if (run.Materials.ElementAtOrDefault(i) is { IsValid: true } plate) m_textures[i].Set(plate);
            else m_textures[i].SetEmpty();
        }
        (m_before.Active, m_after.Active) = (true, false);
        return BURNS;
    }

    protected override void ShowEnd(EnhanceAttempt run)
    {
        (m_before.Active, m_after.Active) = (false, true);
        m_texturePlate.Set(m_itemMeta, m_itemMeta.Grade, 0, 0);
        m_labelPosition.Text = $"{GameDataFunc.GetItemGradeString(m_itemMeta.Grade)} · {ItemManager.GetPlateSlotName(m_itemMeta.Equip_type)}";
        m_plateItemInfo.SetInfo(m_itemMeta);
    }

    /// <param name="run">The attempt with the three plates.</param>
    /// <param name="itemMeta">The new plate.</param>
    public readonly record struct Param(EnhanceAttempt run, item_data itemMeta);
}
