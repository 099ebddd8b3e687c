using ardo_define;
using Ardo.Data;
using item_meta;
using plateslotoption_meta;

namespace Ardo.Items;

/// <summary>Shows a plate slot with its plate and its slot option.</summary>
public sealed class PlateUI_Slot : Component
{
    const int NOT_SEEN = -1;

    /// <summary>The slot's icon, despite the field's name.</summary>
    public Sprite m_spriteBaseBg = null!;

    /// <summary>Border and icon for the grade of the slot option.</summary>
    public Sprite m_spriteSlotGrade = null!, m_spriteSlotGradeIcon = null!;
    public Label m_labelSlotName = null!, m_labelSpecialRate = null!;

    /// <summary>Shows the plate's name; null if the template doesn't show it.</summary>
    public Label? m_labelItemName;
    public ItemSlotUI m_itemSlotUI = null!;
    public Node m_objSelect = null!, m_objEffect = null!;

    EquipType_e m_eEquipPositionType = EquipType_e.PlateSlot1;
    Action<EquipType_e>? m_clickAction;
    long m_lEquipPlateItemDbID = NOT_SEEN;

    public void Initialize(EquipType_e place, Action<EquipType_e>? click = null)
    {
        (m_eEquipPositionType, m_clickAction) = (place, click);
        m_spriteBaseBg.SpriteName = ItemManager.GetSlotBaseBg(place);
        m_labelSlotName.Text = ItemManager.GetPlateSlotName(place);
        // The slot itself handles clicks, so the item needs no tooltip.
        m_itemSlotUI.m_tooltip?.Enabled = false;
    }

    /// <summary>Updates the slot; it flashes if it contains another plate than before.</summary>
    public void SetSlotInfo()
    {
        SetSlot(PlateValues.CarvingAt(m_eEquipPositionType));
        Item.Element plate = PlateValues.EquippedAt(m_eEquipPositionType);
        SetItem(plate);
        bool isNew = plate.IsValid && m_lEquipPlateItemDbID != NOT_SEEN && plate.DbId != m_lEquipPlateItemDbID;
        // The slot is often updated several times in a frame, so the flash isn't switched off here: it fades by itself.
        if (isNew || !plate.IsValid) m_objEffect.Active = isNew;
        if (isNew) WidgetTween.Replay(m_objEffect);
        m_lEquipPlateItemDbID = plate.DbId;
    }

    public void SetSlot(plateslotoption_data? carving)
    {
        ItemGrade_e grade = carving?.Slot_grade ?? 0;
        m_spriteSlotGrade.Active = grade != 0;
        m_spriteSlotGrade.SpriteName = GameDataFunc.GetGradeBackIcon(grade);
        m_spriteSlotGradeIcon.SpriteName = GameDataFunc.GetGradeIconName(grade);
    }

    /// <summary>Shows a plate, or an empty slot if the plate is invalid.</summary>
    public void SetItem(Item.Element plate)
    {
        if (plate.IsValid) m_itemSlotUI.Set(plate);
        else m_itemSlotUI.SetEmpty();
        m_itemSlotUI.SetEquipped(false);
        m_labelItemName?.Text = plate.IsValid ? plate.Name : "";
        m_labelItemName?.Color = GameDataFunc.GetItemGradeColor((ItemGrade_e)plate.Grade);
        m_labelSpecialRate.Text = $"{PlateValues.SpecialRateOf(plate.IsValid ? plate.AbilityMeta : null)}%";
    }

    public void SetSelect(bool selected) => m_objSelect.Active = selected;

    [Bound]
    void OnClick() => m_clickAction?.Invoke(m_eEquipPositionType);
}
