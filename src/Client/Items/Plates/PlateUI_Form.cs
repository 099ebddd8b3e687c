using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Base of the pages in the plate window. A page decides which plates the list shows and what a click on them does.</summary>
public abstract class PlateUI_Form : Component
{
    const int OTHER_PLACE = 78447;

    protected PlateUI Window => field ??= Node.GetAbove<PlateUI>()!;

    protected static string Text(int id, params object[] args) => LocalizeText.Translation(id, args);

    public abstract void Show();

    public virtual void Clear()
    {
    }

    /// <summary>Whether the list shows this plate. By default, worn plates are shown only if the check box for them is on.</summary>
    public virtual bool Shows(Item.Element plate) => PlateValues.IsPlate(plate.AbilityMeta)
        && (Window.AllView || PlateValues.EquippedAt(plate.AbilityMeta.Equip_type).DbId != plate.DbId);

    public virtual void Mark(SlotCell cell, Item.Element plate)
    {
        cell.m_slot.SetEquipped(PlateValues.EquippedAt(plate.AbilityMeta.Equip_type).DbId == plate.DbId);
        cell.m_slot.SetSelect(plate.DbId == Window.Selected);
        cell.m_slot.SetCheck(plate.DbId == Window.Selected);
        cell.SetBlock(IsBlocked(plate));
    }

    public virtual void Press(Item.Element plate)
    {
        if (IsBlocked(plate)) InGameNoticeUI.ShowFeedbackMessage(Text(OTHER_PLACE));
        else Window.Select(plate.DbId == Window.Selected ? 0 : plate.DbId);
    }

    /// <summary>Whether the plate can't be selected now.</summary>
    protected virtual bool IsBlocked(Item.Element plate) => false;
}
