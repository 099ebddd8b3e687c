/*
 * Displays an item's name and icon through Set, while OnOpen schedules the popup's own closing.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Ui;
using item_meta;
using skill_meta;

namespace Ardo.Items;

/// <summary>Shows an item, and closes after the cool-down time of the fishing skill.</summary>
public sealed class UI_EquipAutoPopup : UIBase2D
{
    public ItemIcon m_ItemIcon = null!;
    public Label m_ItemName = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.EquipAutoPopup;

    public void Set(int metaID)
    {
        if (MetaTable.Instance.Get<item_data>(metaID) is not { } item) return;
        m_ItemName.Text = item.ItemName;
        m_ItemIcon.Set(item);
    }

    protected override void OnOpen()
    {
        StopRoutines();
        base.OnOpen();
        // A CoolTime of 2500 gives 2.5, as the float divisor keeps fractions; without a fishing
        // skill no closing is scheduled here.
        if (SkillManager.Instance.GetExtraSkill(SkillType_e.Fishing) is { } skill) After(skill.CoolTime / 1000f, SelfClose);
    }
}
